import { memo, useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { DateTimeHelper } from '@/core/dates';
import { viewFile } from '@/core/files';
import { DimensionsExt } from '@/core/helpers/DimensionsExt';
import { isSame } from '@/core/helpers/records';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { useParts, type LeaveDialog } from '@/core/parts';
import { responsiveFont, testProps } from '@/core/sharedFunctions';
import type { RootState } from '@/core/state';
import { Color, FontFamily } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

import type { Route } from '../pages';
import { getNavBarContent, type NavBarTitle } from './content';
import { LeftButton } from './LeftButton';
import { NavBarFrame, type TitleConfig } from './NavBarFrame';
import { RightButton } from './RightButton';
import { TitleField } from './TitleField';
import { useLeftPress } from './useLeftPress';

interface NavBarProps extends Pick<Route, 'style'> {
  openDrawer: () => void;
}

const selectContent = (state: RootState) => {
  const { route } = state.routerReducer;
  return route ? getNavBarContent(route, state) : null;
};

/**
 * The bar above the pages. What it shows follows from `getNavBarContent` alone, and it draws again only when
 * that changes.
 */
export const NavBar = memo(function NavBar({ openDrawer, style }: NavBarProps) {
  const content = useAppSelector(selectContent, isSame);
  const title = useAppSelector((state) => state.routerReducer.route?.title ?? '');
  const visit = useAppSelector((state) => state.routerReducer.route?.visit);
  const isSteady = useSteady([visit, title, content?.left?.press].join());
  const { OnboardingQuitModals } = useParts();
  const [dialogs, setDialogs] = useState({
    modalCloseWithoutChanges: false,
    modalCloseWithoutConfirmation: false,
  });
  const toggleModal = useCallback(
    (name: LeaveDialog) => setDialogs((shown) => ({ ...shown, [name]: !shown[name] })),
    [],
  );
  const press = useLeftPress(openDrawer, toggleModal);
  useFileOpener();
  // A change of language redraws the day in the title, and a turned screen its size.
  useScreenTexts();
  useWindowDimensions();

  if (!content) {
    return null;
  }
  const { left, right } = content;
  return (
    <View style={[styles.container, style]} pointerEvents={isSteady ? 'auto' : 'none'}>
      <NavBarFrame
        route={{ style }}
        titleConfig={toTitleConfig(content.title)}
        leftButton={left ? <LeftButton {...left} onPress={() => press(left.press)} /> : null}
        rightButton={right ? <RightButton content={right} /> : null}
      />
      {OnboardingQuitModals ? (
        <OnboardingQuitModals title={title} toggleModal={toggleModal} {...dialogs} />
      ) : null}
    </View>
  );
});

const SECOND_TAP_MS = 350;

/**
 * False for a moment after the buttons have got another meaning: the second of two quick taps was meant for what
 * stood there before, and would close the next page too.
 */
function useSteady(meaning: string): boolean {
  const [steady, setSteady] = useState(meaning);
  useEffect(() => {
    const timer = setTimeout(() => setSteady(meaning), SECOND_TAP_MS);
    return () => clearTimeout(timer);
  }, [meaning]);
  return steady === meaning;
}

function toTitleConfig(title: NavBarTitle) {
  switch (title.kind) {
    case 'text':
      return getDefaultTitleConfig(title.text);
    case 'day':
      return getDefaultTitleConfig(DateTimeHelper.formatDay(title.day, 'D MMMM YYYY'));
    default:
      return <TitleField title={title} />;
  }
}

function getTitleSize(text: string) {
  // Between a menu and two buttons a narrow phone has room for little more than twenty letters.
  const longest = DimensionsExt.isSmallWidth && text.length > 20 ? 2.1 : 2.3;
  return responsiveFont(text.length > 15 ? longest : 2.6);
}

const getDefaultTitleConfig = (title = ''): TitleConfig => ({
  title,
  style: {
    fontFamily: FontFamily.bold,
    fontSize: getTitleSize(title),
  },
  customProps: { numberOfLines: 1, ellipsizeMode: 'tail', ...testProps('nav-title') },
});

/** Shows each onboarding document as soon as it has been downloaded, whichever page asked for it. */
function useFileOpener() {
  const dispatch = useAppDispatch();
  const pathToPdf = useAppSelector((state) => state.authorizationReducer.pathToPdf);
  const previous = useRef(pathToPdf);
  useEffect(() => {
    if (pathToPdf && pathToPdf !== previous.current) {
      void dispatch(viewFile({ pathToFile: pathToPdf, mime: 'application/pdf' }));
    }
    previous.current = pathToPdf;
  }, [dispatch, pathToPdf]);
}

const styles = StyleSheet.create({ container: { backgroundColor: Color.lightestGrey } });
