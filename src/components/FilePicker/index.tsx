import { useEffect, useImperativeHandle, useRef, useState, type Ref } from 'react';

import { ActionSheet, type ActionSheetHandle } from '@/components/ActionSheet';
import type { Capture } from '@/components/CameraScreen';
import { c } from '@/core/constants';
import { CrashReporter } from '@/core/crashReporter';
import { AllowedDocumentTypes, FileExt } from '@/core/helpers/FileExt';
import { useAppDispatch } from '@/core/hooks';
import { requestCamera } from '@/core/permissions';
import { screenTexts, useScreenTexts } from '@/localisation/l';
import { showAlert } from '@/platform/alert';
import type { LocalFile } from '@/platform/files.types';
import { pickers } from '@/platform/pickers';

import { CameraModal } from './CameraModal';

/** What is handed over for upload: where the file is, and nothing of its content. */
export type PickedFile = LocalFile;

export type FileSource = 'gallery' | 'documents' | 'camera';

/** Kinds of documents for `acceptableDocumentTypes`. */
export const { documentTypes } = pickers;

export interface FilePickerHandle {
  /** Opens the choice of sources. */
  show(): void;
  openCamera(): Promise<void>;
}

interface FilePickerProps {
  ref?: Ref<FilePickerHandle>;
  onSelect: (files: PickedFile[], source: FileSource) => unknown;
  /** Camera photos need a declaration that the document is true. */
  isConfirmationRequired?: boolean;
  isCameraButtonHidden?: boolean;
  allowMultiple?: boolean;
  acceptableDocumentTypes?: readonly string[];
  onCancel?: () => void;
}

const ALL_FILES = [documentTypes.allFiles];

/** Lets people choose files to upload: photos, a document, or new pictures from the camera. */
export function FilePicker({
  ref,
  onSelect,
  isConfirmationRequired = false,
  isCameraButtonHidden = false,
  allowMultiple = false,
  acceptableDocumentTypes = ALL_FILES,
  onCancel,
}: FilePickerProps) {
  const { AppCommon, Common, Onboarding } = useScreenTexts();
  const dispatch = useAppDispatch();
  const sheet = useRef<ActionSheetHandle>(null);
  const [isCameraMode, setIsCameraMode] = useState(false);

  // A choice can take minutes: it goes to the owner as it is by then, or to nobody when the form is gone.
  const latest = useRef<typeof onSelect>(undefined);
  useEffect(() => {
    latest.current = onSelect;
    return () => {
      latest.current = undefined;
    };
  });

  const selectImage = () =>
    attempt(async () => {
      const photos = await pickers.pickImages({ allowMultiple });
      await latest.current?.(photos.map(toPickedFile), 'gallery');
    });

  const selectDocument = () =>
    attempt(async () => {
      const document = await pickers.pickDocument({ types: acceptableDocumentTypes });
      if (isDocumentValid(document)) {
        await latest.current?.([toPickedFile(document)], 'documents');
      } else {
        await showAlert(
          screenTexts.Onboarding.ttl_FormatError,
          screenTexts.Onboarding.msg_FormatErrorDescription,
          [{ text: screenTexts.Common.btn_OK }],
        );
      }
    });

  const openCamera = () =>
    attempt(async () => {
      if (await dispatch(requestCamera())) setIsCameraMode(true);
    });

  const emitCaptures = (captures: Capture[]) => {
    // The modal can still be touched while it leaves the screen.
    if (!isCameraMode) return;
    setIsCameraMode(false);
    const name = `${screenTexts.Onboarding.btn_Photo}.jpg`;
    void attempt(async () =>
      latest.current?.(
        captures.map(({ uri }) => ({ name, type: 'image/jpeg', uri })),
        'camera',
      ),
    );
  };

  const buttons = [
    { label: AppCommon.str_Gallery, action: selectImage },
    { label: AppCommon.str_Documents, action: selectDocument },
    { label: Common.btn_Cancel, action: () => onCancel?.() },
  ];
  const cancelButtonIndex = buttons.length - 1;
  if (!isCameraButtonHidden) {
    const label = AppCommon.btn_CapturePhoto || Onboarding.btn_CapturePhoto;
    buttons.push({ label, action: openCamera });
  }

  useImperativeHandle(ref, () => ({ show: () => sheet.current?.show(), openCamera }));

  return (
    <>
      <ActionSheet
        ref={sheet}
        testID="file-picker"
        options={buttons.map(({ label }) => label)}
        cancelButtonIndex={cancelButtonIndex}
        onPress={(index) => void buttons[index]?.action()}
      />
      <CameraModal
        isVisible={isCameraMode}
        allowMultiple={allowMultiple}
        isConfirmationRequired={isConfirmationRequired}
        onDone={emitCaptures}
        onCancel={() => setIsCameraMode(false)}
      />
    </>
  );
}

const toPickedFile = ({ name, type, uri }: LocalFile): PickedFile => ({ name, type, uri });

/** iOS tells a document's kind by its name, the others by its MIME type. */
function isDocumentValid({ name, type }: LocalFile): boolean {
  if (c.IS_IOS) {
    const extension = name.slice(name.lastIndexOf('.') + 1);
    return AllowedDocumentTypes.ios.includes(extension.toLowerCase());
  }
  // Some file apps and browsers don't know the type of what they hold.
  const isUnknown = type === FileExt.getMimeType('');
  const known = isUnknown ? FileExt.getMimeType(FileExt.getPlainExtensionFromName(name)) : type;
  return AllowedDocumentTypes.android.includes(known);
}

const cancelCodes: readonly unknown[] = Object.values(pickers.cancelCodes);

/** Nothing is handed over when this fails; closing a picker without a choice is no failure. */
async function attempt(task: () => Promise<unknown>): Promise<void> {
  try {
    await task();
  } catch (error) {
    if (!cancelCodes.includes((error as { code?: unknown } | null)?.code)) CrashReporter.notifyDefect(error);
  }
}
