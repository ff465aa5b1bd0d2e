/*
 * Lets one sign on a pad and passes the exported image to a read-only pad below. Signing is
 * possible only after a finished stroke.
 */
import { useRef, useState } from 'react';

import { Button } from '@/components/Button';
import { Sample } from '@/components/Gallery/Sample';
import type { GalleryEntry } from '@/components/Gallery/types';

import { SignaturePad, type SignaturePadHandle } from '.';

function Pads() {
  const pad = useRef<SignaturePadHandle>(null);
  const [isSigned, setIsSigned] = useState(false);
  const [signature, setSignature] = useState('');
  // The pad doesn't report that it was cleared, so the flag that enables the button has to be
  // reset here as well.
  const clear = () => {
    pad.current?.clear();
    setIsSigned(false);
  };
  const sign = async () => {
    const { data } = await pad.current!.getBase64();
    // The export is bare Base64, while the read-only pad wants an address that an image can load.
    setSignature(`data:image/png;base64,${data}`);
  };
  return (
    <>
      <Sample name="Sign here">
        <SignaturePad ref={pad} onStrokeEnd={() => setIsSigned(true)} />
        <Button text="Sign" isDisabled={!isSigned} onPress={sign} />
        <Button isBordered text="Clear signature" onPress={clear} />
      </Sample>
      <Sample name="Read-only">
        <SignaturePad isReadOnly value={signature} />
      </Sample>
    </>
  );
}

export default { title: 'Signature pad', render: Pads } satisfies GalleryEntry;
