/*
 * On iOS, makes room below the content as high as the keyboard, scrolls the focused field to just
 * above it, and returns to the former offset when the keyboard goes. Layout, scroll and content
 * events keep a set of measurements up to date, and the keyboard listeners compute their targets
 * from it. While the keyboard is open, growth of the content is compared with growth of the field,
 * to keep up with a text being written.
 */
import { useImperativeHandle, useRef, useState, type Ref } from 'react';
import { Keyboard, ScrollView, TextInput, type ScrollViewProps } from 'react-native';

import { c } from '@/core/constants';
import { DimensionsExt } from '@/core/helpers/DimensionsExt';
import { useVisit } from '@/core/hooks';

/** Between the field being edited and the keyboard. */
const GAP = 8;

/** Keeps the field being edited in sight above the keyboard; Android does that by itself. */
export function KeyboardAwareScroll(props: KeyboardAwareScrollProps) {
  return c.IS_IOS ? <KeyboardAwareView {...props} /> : <ScrollView testID="root" {...props} />;
}

type KeyboardAwareScrollProps = ScrollViewProps & { ref?: Ref<ScrollView> };

function KeyboardAwareView({ ref, ...props }: KeyboardAwareScrollProps) {
  const view = useRef<ScrollView>(null);
  // The component needs the ref for itself, so the caller's ref is given the same ScrollView this
  // way.
  useImperativeHandle(ref, () => view.current!);
  const [room, setRoom] = useState(0);
  // Kept outside of state, so that scrolling does not draw the view again and the listeners read
  // current numbers. The room is held here as well, because the state would reach them only after
  // the next render.
  const measured = useRef({
    offset: 0,
    offsetBefore: 0,
    contentHeight: 0,
    height: 0,
    room: 0,
    fieldHeight: 0,
  }).current;

  // The platform would also take an offset outside of what can be scrolled, and stay there.
  const scrollTo = (offset: number) => {
    // Content of 1000 with a room of 300 in a view of 600 can be scrolled to 700. Content shorter
    // than the view gives a negative number, which the clamp turns into 0.
    const last = measured.contentHeight + measured.room - measured.height;
    view.current?.scrollTo({ y: Math.max(0, Math.min(offset, last)), animated: true });
  };

  /** Follows a text that grows by a line while it is written, and nothing else that opens or closes on the page. */
  const followText = (growth: number) => {
    TextInput.State.currentlyFocusedInput()?.measure((_x, _y, _width, height) => {
      // A field that goes from 40 to 60 while the content grows by 20 leaves a difference of 0 and
      // is followed. A section that opens by 500 leaves the field as it was, so the difference is
      // 500. The tolerance allows for fractions of a unit.
      const isText = Math.abs(height - measured.fieldHeight - growth) < 1;
      measured.fieldHeight = height;
      if (isText) scrollTo(measured.offset + growth);
    });
  };

  useVisit(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;

    const showField = (keyboardHeight: number) => {
      TextInput.State.currentlyFocusedInput()?.measure((_x, _y, _width, height, _pageX, pageY) => {
        measured.fieldHeight = height;
        const below = DimensionsExt.height - pageY;
        // With a keyboard of 300, a field of 40 that begins 100 above the window's edge and an
        // offset of 50, this gives 300 + 40 + 8 - 100 + 50 = 298.
        scrollTo(keyboardHeight + height + GAP - below + measured.offset);
      });
    };
    const openRoom = (height: number) => {
      measured.room = height;
      setRoom(height);
    };

    const subscriptions = [
      Keyboard.addListener('keyboardWillShow', ({ endCoordinates: { height } }) => {
        measured.offsetBefore = measured.offset;
        openRoom(height);
        // Should the event come again within the delay, only the last height is used.
        clearTimeout(timer);
        timer = setTimeout(() => showField(height), 100);
      }),
      Keyboard.addListener('keyboardWillHide', () => {
        clearTimeout(timer);
        // The room has to go before the scroll, as the furthest offset allowed is computed from
        // it.
        openRoom(0);
        scrollTo(measured.offsetBefore);
      }),
    ];
    return () => {
      clearTimeout(timer);
      subscriptions.forEach((subscription) => subscription.remove());
    };
  });

  return (
    <ScrollView
      testID="root"
      ref={view}
      contentInset={{ bottom: room }}
      scrollEventThrottle={16}
      onLayout={({ nativeEvent }) => {
        measured.height = nativeEvent.layout.height;
      }}
      onScroll={({ nativeEvent }) => {
        measured.offset = nativeEvent.contentOffset.y;
      }}
      onContentSizeChange={(_width, height) => {
        const growth = height - measured.contentHeight;
        measured.contentHeight = height;
        // The height above is recorded even with the keyboard closed; otherwise the first growth
        // after it opens would include all earlier ones.
        if (measured.room > 0) followText(growth);
      }}
      {...props}
    />
  );
}
