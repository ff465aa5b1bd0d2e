/*
 * Runs the noticeboard's actions against a test store with prepared answers, and checks the HTML
 * that notices are turned into. The store tests cover what goes wrong over time: late answers,
 * failed reloads and files that can no longer be opened. Each makes its own store, so neither
 * notices nor cached paths carry over from one to the next.
 */
import '@/slices';
import { answerWith, later } from '@/core/answers.testing';
import { makeTestStore } from '@/core/testStore.testing';
import { files } from '@/platform/files';

import { fetchNoticeAttachment, fetchNoticeboards } from './actions';
import { toNoticeDocument } from './noticeDocument';
import { TABS } from './tabs';

// The phone's own view of web pages isn't here.
jest.mock('@/platform/HtmlFrame', () => ({ postToApp: 'post(message);' }));

/**
 * The nulls stand for what old notices lack; after loading, the tests expect an empty text and an
 * empty list instead.
 */
const notice = (GuidKey: string) => ({ GuidKey, Content: null, NoticeBoardAttachments: null });

test('past notices that come late do not land under the active ones', async () => {
  const { dispatch, getState } = makeTestStore();
  const slow = later<unknown>();
  // The first request waits until the test gives its answer, while the second is answered at once.
  const turns = [slow.answer, () => [notice('active')]];
  answerWith({ NoticeBoard: () => turns.shift()!() });
  const past = dispatch(fetchNoticeboards(TABS.PAST));
  await dispatch(fetchNoticeboards(TABS.ACTIVE));
  // The answer for the past tab arrives last, when the active tab is already loaded, and has to be
  // dropped.
  slow.give([notice('past')]);
  await past;
  expect(getState().noticeboardReducer.noticeboards).toEqual([
    { GuidKey: 'active', Content: '', NoticeBoardAttachments: [] },
  ]);
});

test('a reload that fails leaves the notices, and no others stand under another tab', async () => {
  const { dispatch, getState } = makeTestStore();
  const titles = () => getState().noticeboardReducer.noticeboards.map(({ GuidKey }) => GuidKey);
  // Hides the imported files module within this test. The first entry has no name and the second
  // no extension, to show what each is filled with.
  const files = [
    { GuidKey: 'a', FileName: null, FileExtension: '.pdf' },
    { GuidKey: 'b', FileName: 'Plan' },
  ];
  answerWith({ NoticeBoard: [{ ...notice('active'), NoticeBoardAttachments: files }] });
  await dispatch(fetchNoticeboards(TABS.ACTIVE));
  expect(getState().noticeboardReducer.noticeboards[0]!.NoticeBoardAttachments).toEqual([
    { GuidKey: 'a', FileName: 'Notice', FileExtension: '.pdf' },
    { GuidKey: 'b', FileName: 'Plan', FileExtension: '' },
  ]);
  // Reloading the same tab keeps its notices despite the error. Asking for the other tab clears
  // them as soon as the request starts, so its failure leaves an empty list.
  answerWith({ NoticeBoard: new Error('cut') });
  await dispatch(fetchNoticeboards(TABS.ACTIVE));
  expect(titles()).toEqual(['active']);
  await dispatch(fetchNoticeboards(TABS.PAST));
  expect(titles()).toEqual([]);
});

test('a file is fetched once, and again only when it can no longer be opened', async () => {
  const { dispatch, getState } = makeTestStore();
  const download = jest
    .spyOn(files, 'download')
    .mockResolvedValue({ status: 200, path: 'file:///Roster.pdf' });
  const open = jest.spyOn(files, 'open').mockResolvedValue();
  const tap = () =>
    dispatch(fetchNoticeAttachment({ GuidKey: 'a', FileName: 'Roster', FileExtension: '.pdf' }));

  // The second tap finds the path in the store, so the file is opened twice after a single
  // download.
  await tap();
  await tap();
  expect(download).toHaveBeenCalledTimes(1);
  expect(open.mock.calls).toEqual(Array(2).fill(['file:///Roster.pdf', 'application/pdf']));

  // A failed opening shows an alert and forgets the path. That tap does not download again by
  // itself; the next one does, which makes two downloads.
  open.mockRejectedValueOnce(new Error('It was removed'));
  await tap();
  expect(getState().alertReducer.alertText).toBeTruthy();
  await tap();
  expect(download).toHaveBeenCalledTimes(2);

  // Without a path there is nothing to open. The count stays at 4: two taps at first, the one that
  // failed and the one after it.
  download.mockResolvedValue({ status: 404, errorBody: '{}' });
  await dispatch(fetchNoticeAttachment({ GuidKey: 'b', FileName: 'Gone', FileExtension: '.pdf' }));
  expect(open).toHaveBeenCalledTimes(4);
  expect(getState().noticeboardReducer.isFetchingNoticeAttachment).toBe(false);
});

// The number is how many style blocks are expected. They go in before the closing head tag, so a
// document with a body but no head gets none, while a mere piece is wrapped in a document that has
// both. '</BODY >' checks that capitals and a space in the tag don't matter.
test.each([
  ['a whole document', '<html><head><title>x</title></head><body>Hi</body></html>', 1],
  ['one in capitals', '<HTML><HEAD></HEAD><BODY>Hi</BODY ></HTML>', 1],
  ['one without a head', '<body>Hi</body>', 0],
  ['a piece of one', '<p>Hi</p>', 1],
  ['nothing', '', 1],
])('%s becomes a document that tells its height', (_, content, styles) => {
  const html = toNoticeDocument(content);
  expect(html.match(/<style>/g) ?? []).toHaveLength(styles);
  expect(html.match(/<script>/g)).toHaveLength(1);
  // The script has to stand inside the body, before its closing tag.
  expect(html.search(/<script>/)).toBeLessThan(html.search(/<\/body\s*>/i));
});
