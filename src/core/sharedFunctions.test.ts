/*
 * Three guarantees are pinned here: records grouped by day keep the order of the list, labels
 * follow texts that are provided later, and emitting survives a listener that removes itself.
 */
import { c } from './constants';
import { eventEmitter } from './emitter';
import { provide } from './parts';
import { getListByDate } from './sharedFunctions';

test('records stand under their days in the order of the list', () => {
  const at = (start: string) => ({ start });
  const list = [at('2024-03-02T09:00'), at('2024-03-01T22:00'), at('2024-03-02T06:00')];
  // Entries come in the order of insertion, so the later day leads because the list meets it
  // first.
  expect(Object.entries(getListByDate(list, 'start'))).toEqual([
    ['2024-03-02', [list[0], list[2]]],
    ['2024-03-01', [list[1]]],
  ]);
});

test('calendar labels follow the strings of the company', () => {
  expect(c.CALENDAR_STATUSES[11]).toBe('None');
  provide({ screenTexts: { Calendar: { str_CalendarStatuses_none: 'Kein Status' } } });
  expect(c.CALENDAR_STATUSES[11]).toBe('Kein Status');
  expect(c.CALENDAR_TYPES).toHaveLength(9);
});

test('a listener that leaves while an event is emitted disturbs none of the others', () => {
  const heard: string[] = [];
  const first = () => {
    heard.push('first');
    eventEmitter.off('apply-filters', first);
  };
  const second = () => heard.push('second');
  eventEmitter.on('apply-filters', first);
  eventEmitter.on('apply-filters', second);
  eventEmitter.emit('apply-filters');
  eventEmitter.emit('apply-filters');
  eventEmitter.emit('unheard');
  // The first emit reaches both listeners, the second only the one that stayed, and an event
  // without listeners passes quietly.
  expect(heard).toEqual(['first', 'second', 'second']);
});
