/*
 * Follows a file in both directions: the name it is stored under, the form it is uploaded in, and
 * what a download answers or throws. Downloads run through the real store, while the platform's
 * `download` is replaced by one prepared answer per test.
 */
import { ApiError } from '@/core/api/errors';
import { downloadFile, toFileName, toUploadForm } from '@/core/files';
import { store } from '@/core/store';
import { files } from '@/platform/files';
import { freeName } from '@/platform/freeName';

const download = jest.spyOn(files, 'download');
const plan = { method: 'GET', url: 'https://host.example/file', headers: { a: 'b' }, name: '../../plan.pdf' };

// Only the piece after the last slash of either kind is kept, and one that is empty or all dots
// becomes "file". The long name is cut to 120 characters with its ending kept: 116 and ".pdf".
it.each([
  ['plan.pdf', 'plan.pdf'],
  ['../../../Library/plan.pdf', 'plan.pdf'],
  ['..\\..\\plan.pdf', 'plan.pdf'],
  ['50% off? #1.pdf', '50% off? #1.pdf'],
  ['pl\u0000an\u202Efdp.exe', 'planfdp.exe'],
  ['folder/', 'file'],
  ['..', 'file'],
  ['.', 'file'],
  ['', 'file'],
  [undefined, 'file'],
  [`${'a'.repeat(300)}.pdf`, `${'a'.repeat(116)}.pdf`],
])('stores "%s" as "%s"', (name, expected) => {
  expect(toFileName(name)).toBe(expected);
});

// The number goes before the ending and rises until a name is free. The leading dot of ".notes"
// begins no ending, so there the number comes last.
it('never takes the place of another file', () => {
  const taken = ['plan.pdf', 'plan (1).pdf', '.notes'];
  expect(['plan.pdf', '.notes', 'new.pdf'].map((name) => freeName(name, (it) => taken.includes(it)))).toEqual(
    ['plan (2).pdf', '.notes (1)', 'new.pdf'],
  );
});

// Escaping the name a second time would turn "%20" into "%2520". The null leaves out the `data`
// part.
it('uploads a file under its name, escaped once by the form of the phone', async () => {
  const { default: PhoneForm } = jest.requireActual('react-native/Libraries/Network/FormData');
  jest.spyOn(globalThis, 'FormData').mockImplementation(() => new PhoneForm());
  const file = { uri: 'file:///1', type: 'application/pdf', name: 'my id.pdf' };
  const form = (await toUploadForm(file, null)()) as unknown as { getParts(): { headers: object }[] };
  expect(form.getParts()[0]!.headers).toEqual({
    'content-disposition': 'form-data; name="fileupload"; filename="my%20id.pdf"',
    'content-type': 'application/pdf',
  });
});

it('gives the place of the file, and sends no body that nobody gave', async () => {
  download.mockResolvedValueOnce({ status: 200, path: 'file:///plan.pdf' });
  await expect(store.dispatch(downloadFile(plan))).resolves.toEqual({
    status: 200,
    data: 'file:///plan.pdf',
  });
  expect(download).toHaveBeenCalledWith(plan.url, {
    method: 'GET',
    headers: { a: 'b' },
    name: 'plan.pdf',
    timeoutMs: 180000,
  });
});

// The platform call resolves even for a 404; it is the absent `path` that makes `downloadFile`
// throw, with the parsed body as `data`.
it('fails when the server sends a refusal in place of the file', async () => {
  download.mockResolvedValueOnce({ status: 404, errorBody: '{"message":"The file is gone"}' });
  const error = (await store.dispatch(downloadFile(plan)).catch((thrown) => thrown)) as ApiError;
  expect(error).toBeInstanceOf(ApiError);
  expect(error).toMatchObject({ status: 404, data: { message: 'The file is gone' } });
  await expect(error.json!()).resolves.toEqual({ message: 'The file is gone' });
});
