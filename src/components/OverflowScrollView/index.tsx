import { useState } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';

/** Scrolls only when its content is larger than itself; short content neither moves nor bounces. */
export function OverflowScrollView({ horizontal = false, children, ...rest }: ScrollViewProps) {
  const [content, setContent] = useState<number>();
  const [visible, setVisible] = useState<number>();
  const isContentScrollable = content === undefined || visible === undefined || content > visible;
  return (
    <ScrollView
      scrollEnabled={isContentScrollable}
      {...rest}
      horizontal={horizontal}
      onContentSizeChange={(width, height) => {
        setContent(horizontal ? width : height);
        rest.onContentSizeChange?.(width, height);
      }}
      // Its own size counts too: the keyboard or a turned phone can leave less room than the content needs.
      onLayout={(event) => {
        const { width, height } = event.nativeEvent.layout;
        setVisible(horizontal ? width : height);
        rest.onLayout?.(event);
      }}
    >
      {children}
    </ScrollView>
  );
}
