import { cancelCodes, documentTypes, pickerError } from './pickerError';
import type { Pickers } from './pickers.types';

const lastPiece = (uri: string): string => uri.slice(uri.lastIndexOf('/') + 1);

export const pickers: Pickers = {
  cancelCodes,
  documentTypes,
  async pickImages({ allowMultiple }) {
    const { launchImageLibraryAsync, UIImagePickerPreferredAssetRepresentationMode } =
      await import('expo-image-picker');
    const { canceled, assets } = await launchImageLibraryAsync({
      mediaTypes: ['images'],
      allowsMultipleSelection: allowMultiple,
      quality: 1,
      // An iPhone's own picture format is one that hardly anybody at the other end can open.
      preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
    });
    if (canceled || !assets?.length) throw pickerError(cancelCodes.image);
    return assets.map(({ uri, fileName, mimeType }) => ({
      uri,
      name: fileName || lastPiece(uri),
      type: mimeType ?? 'image/jpeg',
    }));
  },
  async pickDocument({ types }) {
    const { getDocumentAsync } = await import('expo-document-picker');
    const { assets } = await getDocumentAsync({ type: [...types], copyToCacheDirectory: true });
    const document = assets?.[0];
    if (!document) throw pickerError(cancelCodes.document);
    return {
      uri: document.uri,
      name: document.name,
      type: document.mimeType ?? 'application/octet-stream',
    };
  },
};
