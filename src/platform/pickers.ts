import { Platform } from 'react-native';

import { cancelCodes, documentTypes, pickerError } from './pickerError';
import type { LocalFile } from './files.types';
import type { Pickers } from './pickers.types';

const lastPiece = (uri: string): string => uri.slice(uri.lastIndexOf('/') + 1);

async function pickDocuments(
  types: readonly string[],
  isMultiple: boolean,
  cancelCode: string,
): Promise<LocalFile[]> {
  const { getDocumentAsync } = await import('expo-document-picker');
  const { assets } = await getDocumentAsync({
    type: [...types],
    multiple: isMultiple,
    copyToCacheDirectory: true,
  });
  if (!assets?.length) throw pickerError(cancelCode);
  return assets.map(({ uri, name, mimeType }) => ({
    uri,
    name,
    type: mimeType ?? 'application/octet-stream',
  }));
}

export const pickers: Pickers = {
  cancelCodes,
  documentTypes,
  async pickImages({ allowMultiple }) {
    const { launchImageLibraryAsync, UIImagePickerPreferredAssetRepresentationMode } =
      await import('expo-image-picker');
    const choice = await launchImageLibraryAsync({
      mediaTypes: ['images'],
      allowsMultipleSelection: allowMultiple,
      quality: 1,
      // An iPhone's own picture format is one that hardly anybody at the other end can open.
      preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
    }).catch((error: unknown) => {
      if (Platform.OS !== 'android') throw error;
      return null;
    });
    // Until SDK 58 the gallery doesn't open any more once Android has started the app's activity anew.
    if (!choice) return pickDocuments([documentTypes.images], allowMultiple, cancelCodes.image);
    if (choice.canceled || !choice.assets.length) throw pickerError(cancelCodes.image);
    return choice.assets.map(({ uri, fileName, mimeType }) => ({
      uri,
      name: fileName || lastPiece(uri),
      type: mimeType ?? 'image/jpeg',
    }));
  },
  async pickDocument({ types }) {
    const [document] = await pickDocuments(types, false, cancelCodes.document);
    return document!;
  },
};
