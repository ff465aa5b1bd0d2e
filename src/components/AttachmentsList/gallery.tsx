/*
 * Shows the attachments list in the component gallery, once for editing and once for reading. The
 * editable sample plays the owner and keeps the entries in its own state. There change merges a
 * patch into one entry, and load imitates an upload or a fetch with a timer.
 */
import { useState } from 'react';

import type { GalleryEntry } from '@/components/Gallery/types';
import { Sample } from '@/components/Gallery/Sample';
import { getRandomUUID } from '@/core/sharedFunctions';
import type { AttachmentEntry } from '@/core/state/records';

import { AttachmentsList } from '.';

/**
 * The empty name is what makes a card offer the upload button instead of a file row, so this
 * serves both new entries and those whose file was removed.
 */
const noFile = { guidKey: '', name: '', type: '', uri: '', isLoading: false };

const stored: AttachmentEntry = {
  guidKey: 'stored',
  type: { guidKey: 'medical', name: 'Medical certificate' },
  file: {
    guidKey: 'file',
    name: 'Certificate of the practice in Long Street, second of March.pdf',
    type: 'application/pdf',
    uri: '',
    isLoading: false,
  },
};

function Lists() {
  const [attachments, setAttachments] = useState([stored]);
  // Starts from the entries at the time of the update, not of the render. A timer that ends 1.5 s
  // later therefore keeps what was done to other entries meanwhile, and changes nothing if its own
  // entry is gone.
  const change = (key: string, changes: Partial<AttachmentEntry>) =>
    setAttachments((entries) =>
      entries.map((entry) => (entry.guidKey === key ? { ...entry, ...changes } : entry)),
    );
  const load = (key: string, file: AttachmentEntry['file']) => {
    change(key, { file: { ...file, isLoading: true } });
    // The file passed in was built on noFile, so its isLoading is false and this second patch ends
    // the loader. The key it sets makes a newly uploaded file count as stored, and so openable.
    setTimeout(() => change(key, { file: { ...file, guidKey: 'file' } }), 1500);
  };
  return (
    <>
      <Sample name="To edit: choose a type, then upload">
        <AttachmentsList
          canAdd
          canOpen
          canEdit
          canRemove
          attachments={attachments}
          onAdd={() =>
            setAttachments([
              ...attachments,
              { guidKey: getRandomUUID(), type: { guidKey: '', name: '' }, file: noFile },
            ])
          }
          onSelectType={(key) => change(key, { type: { guidKey: 'letter', name: 'Letter' } })}
          onUpload={(key, file) => load(key, { ...noFile, ...file })}
          onFetch={(key, fileKey, name, type) => load(key, { ...noFile, guidKey: fileKey, name, type })}
          onChangeName={(key, name) => {
            // A patch replaces the whole file object, so the current entry is looked up first to
            // carry over its key, type and uri.
            const entry = attachments.find(({ guidKey }) => guidKey === key);
            if (entry) change(key, { file: { ...entry.file, name } });
          }}
          onRemoveFile={(key) => change(key, { file: noFile })}
          onRemove={(key) => setAttachments(attachments.filter(({ guidKey }) => guidKey !== key))}
        />
      </Sample>
      <Sample name="To read">
        <AttachmentsList canOpen attachments={[stored]} />
      </Sample>
    </>
  );
}

export default { title: 'Attachments', render: Lists } satisfies GalleryEntry;
