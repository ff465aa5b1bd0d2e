/*
 * Runs saveTimesheet in a test store against a made-up service with one timesheet, and checks what
 * happens when the stored one no longer matches the form. open() gives a scenario its own service,
 * store and form. The test then sets the service's state, saves with an end hour, and reads what
 * was sent, alerted and taken over.
 */
import '@/slices';
import { answerWith } from '@/core/answers.testing';
import { makeTestStore } from '@/core/testStore.testing';

import { toPayload } from './payload';
import { saveTimesheet } from './saving';
import type { TimesheetPayload, TimesheetRecord } from './types';

/**
 * The breaks lack ActualDurationSeconds, so toEditorData puts their DTA times where the editor
 * edits them.
 */
const until = (hour: number) =>
  ({
    Employee: { Name: 'Ava Brooks', GuidKey: 'ava' },
    DTAStart: '2024-02-29T09:00',
    DTAEnd: `2024-02-29T${hour}:00`,
    Details: { Role: { GuidKey: 'barista', Name: 'Barista' }, Comments: 'By Ava' },
    IsAuthorised: false,
    Breaks: [10, 12].map((start) => ({
      TimesheetBreakGuidKey: `new-${start}`,
      DTABreakStart: `2024-02-29T${start}:00`,
      DTABreakEnd: `2024-02-29T${start}:30`,
    })),
  }) as TimesheetRecord;

let sessions = 0;

/** A service that keeps the end that it is sent, and names and sorts breaks its own way. With the next save the answer is lost, or the whole line. */
function open() {
  const service = { stored: until(17), isDown: false, next: '' as 'lost' | 'cut' | '' };
  const asked = answerWith({
    'GET /Timesheet/a': () => (service.isDown ? new Error() : service.stored),
    'PUT /Timesheet/a': ({ DTAEnd }: TimesheetPayload) => {
      // The two breaks come back as 12:00, 10:00, both named 'stored'. The save must still count
      // as held: toSet sorts them and leaves the name out.
      const Breaks = until(17).Breaks!.map((entry) => ({ ...entry, TimesheetBreakGuidKey: 'stored' }));
      service.stored = { ...service.stored, DTAEnd, Breaks: Breaks.reverse() };
      // The end is stored even when the answer fails. After 'lost' a reload can still show it;
      // after 'cut' the reload fails too.
      service.isDown = service.next === 'cut';
      return service.next ? new Error() : { Success: true };
    },
  });
  const { dispatch, getState } = makeTestStore({ userReducer: { sessionToken: String(++sessions) } });
  const takeOver = jest.fn();
  const form = until(17);
  return {
    service,
    takeOver,
    sent: () => asked.flatMap(({ body }) => (body ? [body.DTAEnd.slice(11)] : [])),
    alert: () => getState().alertReducer.alertText ?? '',
    // An earlier try counts as the form's own only if its `seen` is the same object, so repeated
    // saves share `form`.
    save: (hour: number, seen = form) =>
      dispatch(saveTimesheet('a', toPayload(until(hour)), seen, takeOver)).then(
        () => true,
        () => false,
      ),
  };
}

test.each([
  ['end', until(19)],
  ['break', { ...until(17), Breaks: until(17).Breaks!.map((entry) => ({ ...entry, IsPaid: true })) }],
])('the %s that somebody else has changed since is shown, and nothing is sent', async (_, changed) => {
  const { service, takeOver, sent, alert, save } = open();
  service.stored = changed;
  expect(await save(18)).toBe(false);
  expect(takeOver.mock.calls).toEqual([[changed]]);
  expect(alert()).toMatch('has changed since you opened it');
  expect(sent()).toEqual([]);
});

test('one’s own save whose answer was lost is done, and nobody else’s change for the next one', async () => {
  const { service, takeOver, sent, alert, save } = open();
  service.next = 'lost';
  expect(await save(18)).toBe(true);
  expect(alert()).toBe('');

  const again = open();
  again.service.next = 'cut';
  expect(await again.save(18)).toBe(false);
  expect(again.alert()).toMatch(/internet/);
  Object.assign(again.service, { next: '', isDown: false });
  // The service still holds 18:00, neither the 17:00 that was seen nor the 19:00 to send; only the
  // earlier try's payload accounts for it.
  expect(await again.save(19)).toBe(true);
  expect(again.sent()).toEqual(['18:00', '19:00']);
  expect([takeOver, again.takeOver].flatMap(({ mock }) => mock.calls)).toEqual([]);
  expect(sent()).toEqual(['18:00']);
});

test('whoever opens it again before a slow save has arrived doesn’t undo that save', async () => {
  const { takeOver, sent, save } = open();
  const first = save(18);
  // An equal form but another object: the stored 18:00 isn't its own, and sending its 17:00 would
  // undo it.
  expect(await save(17, until(17))).toBe(false);
  expect(await first).toBe(true);
  expect(takeOver).toHaveBeenCalledTimes(1);
  expect(sent()).toEqual(['18:00']);
});
