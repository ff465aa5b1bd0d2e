/*
 * Renders one accordion section closed and enabled, then open and disabled, and checks what shows
 * and whether a press reaches `onItemPress`.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { AccordionItem } from '.';

test('a section shows its content while open, and a disabled one takes no press', () => {
  const onItemPress = jest.fn();
  const item = (props: object) => (
    <AccordionItem title="Breaks" onItemPress={onItemPress} {...props}>
      <Text>30 minutes</Text>
    </AccordionItem>
  );
  render(item({}));
  fireEvent.press(screen.getByRole('button', { name: 'Breaks', expanded: false }));
  expect(onItemPress).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('30 minutes')).toBeNull();
  // The press above was only reported, not acted on, so the section has to be opened by new props.
  screen.rerender(item({ isExpanded: true, isDisabled: true }));
  fireEvent.press(screen.getByRole('button', { name: 'Breaks', expanded: true }));
  expect(onItemPress).toHaveBeenCalledTimes(1);
  expect(screen.getByText('30 minutes')).toBeTruthy();
});
