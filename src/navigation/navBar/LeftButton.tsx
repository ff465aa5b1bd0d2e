/*
 * Turns the bar's description of its left control into the matching button, with the same
 * `onPress` whichever kind it is.
 */
import type { IconName } from '@/components/Icon';
import { useScreenTexts } from '@/localisation/l';

import { BackArrowButton, GlyphButton, MenuIconButton, TextButton } from './buttons';
import type { NavBarLeft } from './content';

export function LeftButton({ control, icon, onPress }: NavBarLeft & { onPress: () => void }) {
  const { Common } = useScreenTexts();
  switch (control) {
    case 'back':
      return <BackArrowButton onPress={onPress} />;
    case 'menu':
      return <MenuIconButton onPress={onPress} />;
    case 'backText':
      return <TextButton text={Common.btn_Back} onPress={onPress} />;
    case 'cancelText':
      return <TextButton text={Common.btn_Cancel} onPress={onPress} />;
    case 'glyph':
      // Only the close icon gets a label in the person's language here; for other icons
      // `GlyphButton` receives undefined.
      return (
        <GlyphButton
          name={icon as IconName}
          accessibilityLabel={icon === 'ion/md-close' ? Common.btn_Close : undefined}
          onPress={onPress}
        />
      );
  }
}
