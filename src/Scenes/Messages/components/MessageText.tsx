/*
 * Splits a message into pieces and draws each as nested text, so that searched words and addresses
 * get their own style within one flowing text. A piece can be pressed only if it is a link and
 * links is "open". The press dispatches openLink, which sends the app's own confirmation address
 * to a screen and other addresses to the platform.
 */
import { StyleSheet, Text as Piece, type TextStyle } from 'react-native';

import { Text, type TextProps } from '@/components/Text';
import { config } from '@/core/config';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { UrlExt } from '@/core/helpers/UrlExt';
import { useAppDispatch } from '@/core/hooks';
import type { AppThunk } from '@/core/store';
import { FontFamily } from '@/core/theme';
import { navigator } from '@/navigation/navigator';
import { _navPages } from '@/navigation/pages';
import { linking } from '@/platform/linking';

import { splitMessage } from '../messageParts';

interface MessageTextProps extends TextProps {
  message?: string | null;
  searchingText?: string;
  highlightTextStyle?: TextStyle;
  /** Addresses are underlined, and with "open" they can be pressed. */
  links?: 'show' | 'open';
}

/** A message with the searched text marked in it. */
export function MessageText({
  message,
  searchingText,
  highlightTextStyle,
  links,
  ...text
}: MessageTextProps) {
  const dispatch = useAppDispatch();
  return (
    <Text {...text}>
      {splitMessage(message || '', searchingText, !!links).map(
        ({ text: piece, isHighlighted, link }, index) => (
          <Piece
            key={index}
            {...(link &&
              links === 'open' && {
                accessibilityRole: 'link' as const,
                onPress: () => dispatch(openLink(link)),
              })}
            style={[link ? styles.link : null, isHighlighted && highlightTextStyle]}
          >
            {piece}
          </Piece>
        ),
      )}
    </Text>
  );
}

/** Asks the employee to confirm the hours of an annualised wage. */
const CONFIRMATION = `app://${config.universalLinkHost}/annualWage`;

/**
 * It is a thunk because the choice depends on state: a confirmation address opens its screen only
 * when annualWageSupported is set, and otherwise the press does nothing.
 */
const openLink =
  (link: string): AppThunk =>
  (_dispatch, getState) => {
    if (!link.startsWith(CONFIRMATION)) {
      // A failed opening ends in the log, so no rejection is left unhandled.
      linking.open(link).catch(ErrorExt.log);
    } else if (getState().userReducer.annualWageSupported) {
      const { confirmationGuidKey } = UrlExt.getSearchParams(link);
      navigator.push({ ..._navPages.AnnualWageConfirmHours, data: { confirmationGuidKey } });
    }
  };

const styles = StyleSheet.create({
  link: { fontFamily: FontFamily.bold, textDecorationLine: 'underline' },
});
