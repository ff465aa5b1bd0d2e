/*
 * Raises a sample toast in the colours of the current theme. The host is mounted beside the button
 * because it is what draws the toast.
 */
import { Button } from '@/components/Button';
import type { GalleryEntry } from '@/components/Gallery/types';
import { useThemeColors } from '@/components/theme';
import { ToastService } from '@/core/services';

import { ToastHost } from '.';

function Toasts() {
  const { colors } = useThemeColors();
  return (
    <>
      <Button
        isBordered
        text="Show a toast"
        onPress={() => void ToastService.show('Your hours are on their way to your manager.', 'LONG', colors)}
      />
      <ToastHost />
    </>
  );
}

export default { title: 'Toast', render: Toasts } satisfies GalleryEntry;
