/*
 * Builds the employees of both sample companies from short rows. `toEmployees` expands each row,
 * taking the key from the company and the row's id, but the employee code and phone number from
 * the row's position. New rows therefore belong at the end of their list, since one in the middle
 * would renumber everybody after it. Names are not unique, so records are told apart by `GuidKey`.
 */
import { guid } from '../keys';

export interface Employee {
  GuidKey: string;
  companyId: string;
  FirstName: string;
  LastName: string;
  EmployeeCode: string;
  Phone: string;
  isManager: boolean;
  hasAvatar: boolean;
  /** Names of the place of work; their records are in the company's work details. */
  location: string;
  department: string;
  role: string;
  /**
   * Each employee gets an object of their own, so changing the setting for one leaves the others
   * alone.
   */
  settings: { LoginUsingFaceEnabled: boolean };
}

/**
 * Two people at Harbour are both Ben Carter, and the chat seed compares this very text to see that
 * they are one person with two jobs and need no chat with each other.
 */
export const fullName = ({ FirstName, LastName }: Employee): string => `${FirstName} ${LastName}`;

/** Who it is, in the words of the managers' lists. */
export const toListed = (employee: Employee) => ({
  EmployeeGuidKey: employee.GuidKey,
  EmployeeName: fullName(employee),
  EmployeeCode: employee.EmployeeCode,
  HasAvatar: employee.hasAvatar,
});

/**
 * The id is used only to make the key, so it must be unique within its company but may occur again
 * in the other one. Flags are looked up letter by letter, so their order does not matter and no
 * flags means neither.
 */
type Row = [id: string, name: string, location: string, department: string, role: string, flags?: string];

// Flags: m a manager, p has a picture.
const harbour: Row[] = [
  ['ava', 'Ava Brooks', 'Harbour Street', 'Front of house', 'Barista', 'p'],
  ['ben-kitchen', 'Ben Carter', 'Harbour Street', 'Kitchen', 'Cook', 'p'],
  ['ben-events', 'Ben Carter', 'Pier Hall', 'Events', 'Waiter', 'p'],
  ['mia', 'Mia Novak', 'Harbour Street', 'Front of house', 'Supervisor', 'mp'],
  ['tom', 'Tom Reid', 'Harbour Street', 'Kitchen', 'Kitchen hand'],
  ['sam', 'Sam Okoye', 'Pier Hall', 'Events', 'Waiter'],
  ['sol', 'Sol Vega', 'Harbour Street', 'Front of house', 'Waiter'],
  ['ella', 'Ella Lind', 'Harbour Street', 'Front of house', 'Waiter'],
  ['tess', 'Tess Ito', 'Pier Hall', 'Events', 'Event lead', 'm'],
  ['ivy', 'Ivy Chen', 'Harbour Street', 'Front of house', 'Barista', 'p'],
  ['leo', 'Leo Marsh', 'Harbour Street', 'Kitchen', 'Cook'],
  ['zoe', 'Zoe Adler', 'Harbour Street', 'Front of house', 'Waiter', 'p'],
  ['max', 'Max Doyle', 'Pier Hall', 'Events', 'Waiter'],
  ['kim', 'Kim Tran', 'Harbour Street', 'Kitchen', 'Kitchen hand', 'p'],
  ['raj', 'Raj Mehta', 'Pier Hall', 'Events', 'Waiter'],
];

const northside: Row[] = [
  ['ben', 'Ben Carter', 'Northside House', 'Night care', 'Care worker', 'p'],
  ['noah', 'Noah Weiss', 'Northside House', 'Day care', 'Team leader', 'mp'],
  ['omar', 'Omar Haddad', 'Northside House', 'Day care', 'Care worker'],
  ['lena', 'Lena Kraus', 'Northside House', 'Day care', 'Nurse', 'p'],
  ['ruth', 'Ruth Bell', 'Northside House', 'Day care', 'Nurse'],
  ['finn', 'Finn Moe', 'Northside House', 'Night care', 'Care worker'],
  ['ada', 'Ada Rossi', 'Northside House', 'Day care', 'Care worker', 'p'],
];

/**
 * Mia is at index 3 of the Harbour rows, so with the letter H she gets the code H-1004 and a phone
 * number that ends in 03. The number does not depend on the company, so people at the same
 * position in both lists share one.
 */
const toEmployees = (companyId: string, letter: string, rows: Row[]): Employee[] =>
  rows.map(([id, name, location, department, role, flags = ''], i) => {
    // Only the first two words count: a third word in a name would be dropped. The defaults turn a
    // missing part into an empty string.
    const [FirstName = '', LastName = ''] = name.split(' ');
    return {
      GuidKey: guid(companyId, 'employee', id),
      companyId,
      FirstName,
      LastName,
      EmployeeCode: `${letter}-${1001 + i}`,
      Phone: `+614000001${String(i).padStart(2, '0')}`,
      isManager: flags.includes('m'),
      hasAvatar: flags.includes('p'),
      location,
      department,
      role,
      settings: { LoginUsingFaceEnabled: false },
    };
  });

/**
 * A function rather than a constant, so that each call gives new objects and changes to earlier
 * ones do not carry over.
 */
export const seedEmployees = (): Employee[] => [
  ...toEmployees('harbour', 'H', harbour),
  ...toEmployees('northside', 'N', northside),
];
