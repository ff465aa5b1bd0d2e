import { Platform, type TextInputProps } from 'react-native';

type Autofill = Pick<TextInputProps, 'autoComplete' | 'textContentType'>;

/** Browsers know more kinds than the toolkit names. */
const byPlatform = (
  web: string,
  android: TextInputProps['autoComplete'],
  ios: TextInputProps['textContentType'],
): Autofill =>
  Platform.select({
    web: { autoComplete: web as TextInputProps['autoComplete'] },
    android: { autoComplete: android },
    default: { textContentType: ios },
  });

/** What the phone may offer to fill in, by kind of field. */
export const autofill = {
  givenName: { autoComplete: 'given-name' },
  familyName: { autoComplete: 'family-name' },
  street: byPlatform('address-line1', 'address-line1', 'streetAddressLine1'),
  suburb: byPlatform('address-level2', 'postal-address-locality', 'addressCity'),
  state: byPlatform('address-level1', 'postal-address-region', 'addressState'),
  postCode: { autoComplete: 'postal-code' },
  /** Numbers that nobody keeps in their address book, and what belongs to other people. */
  none: byPlatform('off', 'off', 'none'),
} satisfies Record<string, Autofill>;
