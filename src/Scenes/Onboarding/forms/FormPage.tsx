import { useLayoutEffect, type ReactNode } from 'react';
import { Platform, ScrollView, StyleSheet, View } from 'react-native';

import { KeyboardInsetView } from '@/components/KeyboardInsetView';
import { Color, Space } from '@/core/theme';

import { FormProvider, type FormFields } from './formFields';

interface FormPageProps {
  /** Of `useFormFields`. */
  fields: FormFields;
  /** Over the upper edge of what scrolls. */
  header?: ReactNode;
  /** Below what scrolls. */
  footer?: ReactNode;
  onScroll?: (offset: number) => void;
  children: ReactNode;
}

/** A page of fields, which finds and shows each of them. */
export function FormPage({ fields, header, footer, onScroll, children }: FormPageProps) {
  const { place } = fields;
  useLayoutEffect(() => {
    place.offset = 0;
  }, [place]);
  return (
    <FormProvider value={fields}>
      <KeyboardInsetView style={styles.page}>
        <View
          ref={(frame) => {
            place.frame = frame;
          }}
          collapsable={false}
          style={styles.page}
        >
          <ScrollView
            ref={(scroll) => {
              place.scroll = scroll;
            }}
            keyboardShouldPersistTaps="handled"
            // Number pads have no key to put them away. A browser would take any scrolling for a drag.
            keyboardDismissMode={Platform.OS === 'web' ? 'none' : 'on-drag'}
            scrollEventThrottle={16}
            onScroll={({ nativeEvent }) => {
              place.offset = nativeEvent.contentOffset.y;
              onScroll?.(place.offset);
            }}
            contentContainerStyle={styles.content}
          >
            {children}
          </ScrollView>
          {header}
        </View>
        {footer}
      </KeyboardInsetView>
    </FormProvider>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  content: { flexGrow: 1, paddingHorizontal: Space.size2x, paddingBottom: Space.size3x },
});
