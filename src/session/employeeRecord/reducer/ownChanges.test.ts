/*
 * Checks how a record loaded again just before a save is joined with what was typed here in the
 * meantime. Both tests run the same three steps: open a record, lay changes over it, then take a
 * second answer with `isForSaving`. `takeRecord` gets a minimal handler in each, so that only the
 * joining is under test and not the reading of a real answer.
 */
import {
  initialAuthorization,
  type EmployeeDetails,
  type OnboardingDocument,
} from '@/core/state/authorization';

import { takeRecord } from './ownChanges';

const take = takeRecord((state, { fields }) => ({ ...state, fields: { ...state.fields, ...fields } }));

const home = { Address: '1 Quay St', Suburb: 'Sydney', State: 'NSW' };
const moved = { Address: '9 Yarra St', Suburb: 'Melbourne', State: 'VIC' };
const sister = { EmergencyContact: 'Jo', EmergencyContactMobile: '1' };
const brother = { EmergencyContact: 'Max', EmergencyContactMobile: '2', EmergencyContactPhone: '3' };
const noContact = { EmergencyContact: '', EmergencyContactMobile: '', EmergencyContactPhone: '' };

// The columns after the name are the fields as loaded, as changed here, as changed elsewhere, and
// as expected after the join. In the first row both addresses differ from the loaded one; the one
// from here wins, so State must be NSW again although only the other side changed it.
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
  [
    'a name that the service has tidied, with a new number here',
    { ...sister, EmergencyContact: 'Jo O’Quinn ' },
    { EmergencyContactMobile: '4' },
    { EmergencyContact: "JO O'QUINN" },
    { EmergencyContactMobile: '4' },
  ],
  [
    'a contact in another script replaced there, with a new number here',
    { ...sister, EmergencyContact: '李娜' },
    { EmergencyContactMobile: '4' },
    { ...brother, EmergencyContact: '李明' },
    { EmergencyContactMobile: '2' },
  ],
])('%s: the record has no halves of two', (_, loaded, mine, theirs, expected) => {
  const opened = take(initialAuthorization(), { fields: loaded });
  const changed = { ...opened, fields: { ...opened.fields, ...mine } };
  // `loaded` goes in before `theirs` because the handler lays the answer over the edited fields;
  // otherwise what was typed here would pass for the service's own value.
  const { fields } = take(changed, { fields: { ...loaded, ...theirs }, isForSaving: true });
  expect(fields).toMatchObject(expected!);
});

test('two documents of one type without a file stay two, also when the service writes their numbers otherwise', () => {
  const takeDocuments = takeRecord((state, { documents }) => ({ ...state, allUploadedDocuments: documents }));
  const numbered = (...numbers: string[]): OnboardingDocument[] =>
    numbers.map((DocumentNumber) => ({ DocumentTypeGuidKey: 'licence', DocumentNumber, Files: [] }));
  const opened = takeDocuments(initialAuthorization(), { documents: numbered('a 1', 'b 2') });
  const changed = { ...opened, allUploadedDocuments: numbered('a 1', 'b 3') };
  // The two have the keys "licence 0" and "licence 1", so A1 meets a 1 and B2 meets b 3. Only the
  // second was changed here, so it alone keeps its number from here.
  const joined = takeDocuments(changed, { documents: numbered('A1', 'B2'), isForSaving: true });
  expect(joined.allUploadedDocuments).toEqual(numbered('A1', 'b 3'));
});
