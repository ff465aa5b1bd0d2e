/*
 * Lays out the looks and states of Button, together with the underlined link button, for the
 * component gallery. The samples that react share one counter, which appears in the title of the
 * slow sample. There you can see whether a press was taken or ignored.
 */
import { useState } from 'react';

import { Sample } from '@/components/Gallery/Sample';
import type { GalleryEntry } from '@/components/Gallery/types';
import { Icon } from '@/components/Icon';
import { UnderlinedLinkButton } from '@/components/UnderlinedLinkButton';
import { useLoginTexts } from '@/localisation/t';

import { Button } from '.';

function Buttons() {
  const { Common } = useLoginTexts();
  const [presses, setPresses] = useState(0);
  const press = () => setPresses(presses + 1);
  // Returns its promise, so the button can tell when the work is over; a handler that returned
  // nothing would seem finished at once. The counter rises only after the 2 s have passed.
  const slow = () => new Promise<void>((resolve) => setTimeout(resolve, 2000)).then(press);
  // The loading and disabled samples get no onPress, as they are there for their looks and have no
  // part in the counter.
  return (
    <>
      <Sample name="Main">
        <Button text={Common.btn_Ok} onPress={press} />
      </Sample>
      <Sample name="Secondary">
        <Button isBordered text="Cancel" onPress={press} />
      </Sample>
      <Sample name={`Answers after 2 s: further presses don't count (${presses})`}>
        <Button text="Save" onPress={slow} />
      </Sample>
      <Sample name="With icons">
        <Button
          text="Upload"
          onPress={press}
          leftIcon={() => <Icon name={Icon.kw.upload} size={20} />}
          rightIcon={() => <Icon name={Icon.ion.iosArrowForward} size={16} />}
        />
      </Sample>
      <Sample name="Loading">
        <Button isLoading text="Save" />
      </Sample>
      <Sample name="Disabled">
        <Button isDisabled text="Save" />
        <Button isDisabled isBordered text="Cancel" />
      </Sample>
      <Sample name="Long text">
        <Button text="Confirm your hours of last week and send them to your manager" onPress={press} />
      </Sample>
      <Sample name="Link">
        <UnderlinedLinkButton label="Forgot your password?" onPress={press} />
      </Sample>
    </>
  );
}

export default { title: 'Button', render: Buttons } satisfies GalleryEntry;
