import { Platform } from 'react-native';

import { pickers } from './pickers';

const mockGetDocument = jest.fn();
jest.mock('expo-document-picker', () => ({ getDocumentAsync: mockGetDocument }));
jest.mock('expo-image-picker', () => ({
  UIImagePickerPreferredAssetRepresentationMode: {},
  launchImageLibraryAsync: async () => {
    throw new Error('Attempting to launch an unregistered ActivityResultLauncher');
  },
}));

test('on Android pictures come from the documents when the gallery fails', async () => {
  const photo = { uri: 'file:///cache/1.png', name: 'Licence.png', mimeType: 'image/png' };
  mockGetDocument.mockResolvedValueOnce({ canceled: false, assets: [photo, photo] });
  await expect(pickers.pickImages({ allowMultiple: true })).rejects.toThrow('unregistered');

  jest.replaceProperty(Platform, 'OS', 'android');
  const file = { uri: photo.uri, name: 'Licence.png', type: 'image/png' };
  expect(await pickers.pickImages({ allowMultiple: true })).toEqual([file, file]);
  expect(mockGetDocument).toHaveBeenCalledWith(
    expect.objectContaining({ type: ['image/*'], multiple: true }),
  );
  mockGetDocument.mockResolvedValueOnce({ canceled: true, assets: null });
  await expect(pickers.pickImages({ allowMultiple: true })).rejects.toMatchObject({
    code: 'E_PICKER_CANCELLED',
  });
});
