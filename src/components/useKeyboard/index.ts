import { Keyboard } from 'react-native';

import { useAppSelector } from '@/core/hooks';

const dismiss = () => Keyboard.dismiss();

/** The on-screen keyboard: `indent` is the height it covers. */
export function useKeyboard() {
  const indent = useAppSelector((state) => state.appSettingsReducer.keyboardIndent);
  return { isVisible: indent > 0, indent, dismiss };
}
