import { initialAuthorization, type EmployeeDetails } from '@/core/state/authorization';

import { takeRecord } from './ownChanges';

const take = takeRecord((state, { fields }) => ({ ...state, fields: { ...state.fields, ...fields } }));

const home = { Address: '1 Quay St', Suburb: 'Sydney', State: 'NSW' };
const moved = { Address: '9 Yarra St', Suburb: 'Melbourne', State: 'VIC' };
const sister = { EmergencyContact: 'Jo', EmergencyContactMobile: '1' };
const brother = { EmergencyContact: 'Max', EmergencyContactMobile: '2', EmergencyContactPhone: '3' };
const noContact = { EmergencyContact: '', EmergencyContactMobile: '', EmergencyContactPhone: '' };

test.each<[string, ...Partial<EmployeeDetails>[]]>([
  ['a move here and one there', home, { Address: '5 Hill Rd', Suburb: 'Newcastle' }, moved, { State: 'NSW' }],
  ['a move there and a corrected suburb here', home, { Suburb: 'Sydney South' }, moved, moved],
  [
    'a contact replaced there, with a new number here',
    sister,
    { EmergencyContactMobile: '4' },
    brother,
    brother,
  ],
  [
    'a contact removed here and completed there',
    sister,
    noContact,
    { EmergencyContactPhone: '3' },
    noContact,
  ],
])('%s: the record has no halves of two', (_, loaded, mine, theirs, expected) => {
  const opened = take(initialAuthorization(), { fields: loaded });
  const changed = { ...opened, fields: { ...opened.fields, ...mine } };
  const { fields } = take(changed, { fields: { ...loaded, ...theirs }, isForSaving: true });
  expect(fields).toMatchObject(expected!);
});
