/*
 * Gallery page that shows a sample line in each listed text variant, then a bold text from the
 * login translations and a link.
 */
import type { GalleryEntry } from '@/components/Gallery/types';
import { LinkText } from '@/components/LinkText';
import { useLoginTexts } from '@/localisation/t';

import { Text, type TextVariant } from '.';

/**
 * The type rejects a misspelt name but doesn't ask for completeness: a new variant must be added
 * here to be shown.
 */
const variants: TextVariant[] = ['display', 'heading', 'title', 'body', 'small', 'caption'];

function Texts() {
  const { Common } = useLoginTexts();
  return (
    <>
      {variants.map((variant) => (
        <Text key={variant} variant={variant}>{`${variant}: your shift starts at 6:00`}</Text>
      ))}
      <Text isBold>{Common.dlg_Error}</Text>
      <LinkText text="Privacy policy" />
    </>
  );
}

export default { title: 'Text', render: Texts } satisfies GalleryEntry;
