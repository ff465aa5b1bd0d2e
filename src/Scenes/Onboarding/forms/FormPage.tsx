import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { KeyboardAwareScroll } from '@/components/KeyboardAwareScroll';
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
  return (
    <FormProvider value={fields}>
      <View style={styles.page}>
        <View
          ref={(frame) => {
            place.frame = frame;
          }}
          collapsable={false}
          style={styles.page}
        >
          <KeyboardAwareScroll
            ref={(scroll) => {
              place.scroll = scroll;
            }}
            keyboardShouldPersistTaps="handled"
            keyboardDismissMode="none"
            scrollEventThrottle={16}
            onScroll={({ nativeEvent }) => {
              place.offset = nativeEvent.contentOffset.y;
              onScroll?.(place.offset);
            }}
            contentContainerStyle={styles.content}
          >
            {children}
          </KeyboardAwareScroll>
          {header}
        </View>
        {footer}
      </View>
    </FormProvider>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  content: { flexGrow: 1, paddingHorizontal: Space.size2x, paddingBottom: Space.size3x },
});
