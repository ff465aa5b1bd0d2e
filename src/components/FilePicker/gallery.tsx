/*
 * Gallery page with two pickers, a plain one and one that takes several files and asks for a
 * declaration. Both write to the same list, so a new choice in either replaces what was shown
 * before. The second hides the camera entry in its sheet and opens the camera from a button of its
 * own.
 */
import { useRef, useState } from 'react';
import { Image, StyleSheet } from 'react-native';

import { Button } from '@/components/Button';
import { Sample } from '@/components/Gallery/Sample';
import type { GalleryEntry } from '@/components/Gallery/types';
import { Text } from '@/components/Text';

import { FilePicker, type FilePickerHandle, type PickedFile } from '.';

function Pickers() {
  const one = useRef<FilePickerHandle>(null);
  const many = useRef<FilePickerHandle>(null);
  // The setter serves directly as onSelect: it takes the files and ignores the source passed as
  // second argument.
  const [files, setFiles] = useState<PickedFile[]>([]);
  return (
    <>
      <Sample name="One file">
        <Button text="Choose a file" onPress={() => one.current?.show()} />
        <FilePicker ref={one} onSelect={setFiles} />
      </Sample>
      <Sample name="Several, with a declaration for camera photos">
        <Button text="Choose files" onPress={() => many.current?.show()} />
        <Button isBordered text="Open the camera" onPress={() => many.current?.openCamera()} />
        <FilePicker
          ref={many}
          isConfirmationRequired
          isCameraButtonHidden
          allowMultiple
          onSelect={setFiles}
        />
      </Sample>
      {files.map(({ name, type, uri }) => (
        <Sample key={uri} name={type}>
          <Text>{name}</Text>
          {type.startsWith('image/') && (
            <Image source={{ uri }} resizeMode="contain" style={styles.picture} />
          )}
        </Sample>
      ))}
    </>
  );
}

export default { title: 'File picker and camera', render: Pickers } satisfies GalleryEntry;

/**
 * A picture loaded from a URI has no size of its own, so without a height it would not show.
 */
const styles = StyleSheet.create({ picture: { height: 120 } });
