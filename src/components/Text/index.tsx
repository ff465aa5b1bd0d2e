import React from 'react';
import { StyleSheet, Text as NativeText, type TextProps as NativeTextProps } from 'react-native';

import { Color, FontFamily, FontSize, LineHeight } from '@/core/theme';
import { installFonts } from '@/platform/fonts';

installFonts();

export type TextVariant = 'caption' | 'small' | 'body' | 'title' | 'heading' | 'display';

export interface TextProps extends NativeTextProps {
  /** Step of the type scale; `title` and larger are bold. */
  variant?: TextVariant;
  isBold?: boolean;
  color?: string;
}

/** Text in the app's font; use it in place of the toolkit's own. */
export function Text({ variant = 'body', isBold = false, color, style, ...rest }: TextProps) {
  return (
    <NativeText
      allowFontScaling={false}
      {...rest}
      style={[
        styles[variant],
        isBold && styles.bold,
        color !== undefined && { color },
        style,
        fittingLineHeight(style),
      ]}
    />
  );
}

/** A caller's own size without a line height would be cut by the variant's. */
function fittingLineHeight(style: TextProps['style']) {
  const { fontSize, lineHeight } = StyleSheet.flatten(style) ?? {};
  return fontSize === undefined || lineHeight !== undefined
    ? undefined
    : { lineHeight: Math.round(fontSize * 1.35) };
}

const base = { fontFamily: FontFamily.regular, color: Color.black } as const;
const strong = { fontFamily: FontFamily.bold, color: Color.black } as const;

const styles = StyleSheet.create({
  caption: { ...base, fontSize: FontSize.caption, lineHeight: LineHeight.caption },
  small: { ...base, fontSize: FontSize.small, lineHeight: LineHeight.small },
  body: { ...base, fontSize: FontSize.body, lineHeight: LineHeight.body },
  title: { ...strong, fontSize: FontSize.title, lineHeight: LineHeight.title },
  heading: { ...strong, fontSize: FontSize.heading, lineHeight: LineHeight.heading },
  display: { ...strong, fontSize: FontSize.display, lineHeight: LineHeight.display },
  bold: { fontFamily: FontFamily.bold },
});
