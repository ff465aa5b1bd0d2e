/*
 * Serves the lists that forms choose from: work details of the company, and dictionaries such as
 * countries and titles. A route reads its query first, so a malformed call ends before a list is
 * made. Where the query names an employee, employeeAskedFor resolves the key, and the lists of
 * locations, departments and roles also get that employee's own value. The dictionaries share one
 * wrapper that settles who is asking before it calls the list.
 */
import { LeaveTypeFilter } from '../../src/core/codes';
import * as dictionaries from '../data/dictionaries';
import { areas, departments, events, functions, locations, roles, shiftTypes } from '../data/workDetails';
import { day, filledText, oneOf, optional, read, text } from '../read';
import { employeeAskedFor, employeeOf, tenant, tenantOpen, type CompanyCall } from '../router';
import { checkNewcomer } from './newcomers';

/** Dictionaries answer employees, and new employees who prove themselves by their onboarding code. */
const dictionary = (address: string, list: (call: CompanyCall) => unknown) =>
  tenantOpen(address, (call) => {
    const { Email, Code } = read(call.query, { Email: optional(text), Code: optional(text) });
    // The result of employeeOf is dropped; the call matters only as a check. One parameter alone
    // already leads to the newcomer's check, with '' for the other.
    if (!Email && !Code) employeeOf(call);
    else checkNewcomer(Email ?? '', Code ?? '', call.company.id);
    return list(call);
  });

/**
 * Shared by roles, areas and events, so a department has to be sent even where the location alone
 * picks the list.
 */
const at = { LocationGuidKey: filledText, DepartmentGuidKey: filledText };

export const commonRoutes = [
  tenant('GET /Common/LocationList', (call) => {
    const { EmployeeGuidKey } = read(call.query, { EmployeeGuidKey: filledText });
    return locations(call.company.id, employeeAskedFor(call, EmployeeGuidKey).location);
  }),

  tenant('GET /Common/DepartmentList', (call) => {
    const keys = read(call.query, { EmployeeGuidKey: filledText, LocationGuidKey: filledText });
    const { department } = employeeAskedFor(call, keys.EmployeeGuidKey);
    return departments(call.company.id, keys.LocationGuidKey, department);
  }),

  tenant('GET /Common/RoleList', (call) => {
    const keys = read(call.query, { EmployeeGuidKey: filledText, ...at });
    const { role } = employeeAskedFor(call, keys.EmployeeGuidKey);
    return roles(call.company.id, keys.LocationGuidKey, keys.DepartmentGuidKey, role);
  }),

  tenant('GET /Common/AreaList', ({ company, query }) => areas(company.id, read(query, at).LocationGuidKey)),

  tenant('GET /Common/EventList', ({ company, query }) => {
    const keys = read(query, { ...at, Date: day, TimesheetGuidKey: optional(text) });
    return events(company.id, keys.LocationGuidKey);
  }),

  tenant('GET /Common/FunctionList', ({ company, query }) =>
    functions(company.id, read(query, { EventGuidKey: filledText, Date: day }).EventGuidKey),
  ),

  tenant('GET /Common/ShiftTypeList', (call) => {
    // Query values arrive as text, so the filter's options are compared as text, here and in the
    // flag below.
    const asked = read(call.query, {
      EmployeeGuidKey: filledText,
      Date: day,
      TimesheetGuidKey: optional(text),
      LeaveTypeFilterOption: oneOf(...Object.values(LeaveTypeFilter).map(String)),
    });
    // Called for its check alone; the list does not depend on the employee.
    employeeAskedFor(call, asked.EmployeeGuidKey);
    return shiftTypes(call.company.id, asked.LeaveTypeFilterOption === String(LeaveTypeFilter.all));
  }),

  dictionary('GET /Common/NationalityList', () => dictionaries.nationalities),
  dictionary('GET /Common/CountryList', () => dictionaries.countries),
  dictionary('GET /Common/GenderList', () => dictionaries.genders),
  dictionary('GET /Common/TitleList', () => dictionaries.titles),
  dictionary('POST /Common/GetAllVisaTypes', () => ({ VisaTypes: dictionaries.visaTypes })),
  dictionary('GET /Common/CountryStateList', ({ query }) => {
    const { CountryCode } = read(query, { CountryCode: text });
    // "au" is looked up as "AU", and a country without listed states gives an empty object.
    return dictionaries.states[CountryCode.toUpperCase()] ?? {};
  }),
];
