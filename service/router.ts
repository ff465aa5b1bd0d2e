import { companies, type Company } from './data/companies';
import type { Employee } from './data/employees';
import type { Person, RegionKey } from './data/people';
import { personOfAccessToken } from './features/singleSignOn';
import { refuse } from './refusal';
import { findEmployee, world, type CentralSession } from './world';

export interface UploadedFile {
  field: string;
  name: string;
  type: string;
  content: Buffer;
}

/** What a handler gets of every request. */
export interface Call {
  method: string;
  /** Path behind the address of the API that was called, such as "/clocking/GetStatus". */
  path: string;
  /** Values of the path's ":name" pieces. */
  params: Record<string, string>;
  query: Record<string, string>;
  /** The parsed JSON body, or the text fields of a multipart form. */
  body: unknown;
  files: UploadedFile[];
  headers: Record<string, string>;
  /** "http://host:port", as the caller sees this service. */
  origin: string;
  language: string;
}

export interface CentralCall extends Call {
  region: RegionKey;
}

export interface SignedInCall extends CentralCall {
  session: CentralSession;
  person: Person;
}

export interface CompanyCall extends Call {
  company: Company;
}

export interface EmployeeCall extends CompanyCall {
  employee: Employee;
}

/** An answer that is not JSON. */
export class FileReply {
  constructor(
    readonly content: Buffer,
    readonly type: string,
    readonly name?: string,
  ) {}
}

/** Many answers have null where a list would be empty. */
export const listOrNull = <T>(items: readonly T[]): readonly T[] | null => (items.length > 0 ? items : null);

interface Route {
  api: 'central' | 'tenant';
  method: string;
  pieces: string[];
  handle: (call: Call, place: string) => unknown;
}

const split = (path: string): string[] => path.split('/').filter(Boolean);

const route = (api: Route['api'], address: string, handle: Route['handle']): Route => {
  const [method = '', path = ''] = address.split(' ');
  return { api, method, pieces: split(path), handle };
};

const expired = (): never => refuse(401, 'Your session has ended. Please sign in again.');

/** After single sign-on every request also carries its access token, which ends with the sign-out there. */
const checkBearer = ({ authorization }: Record<string, string>): void => {
  if (authorization && !personOfAccessToken(authorization.replace(/^Bearer /, ''))) expired();
};

const signedIn = (call: Call, region: RegionKey): SignedInCall => {
  checkBearer(call.headers);
  const session = world.centralSessions[call.headers['sessiontoken'] ?? ''];
  const person = world.people.find(({ id }) => id === session?.personId);
  if (!session || !person || session.region !== region) return expired();
  return { ...call, region, session, person };
};

const companyOf = (companyId: string): Company =>
  companies.find(({ id }) => id === companyId) ?? refuse(404, 'There is no such company.');

/** Who calls a company's service; refuses a token that is not of this company. */
export const employeeOf = ({ company, headers }: CompanyCall): Employee => {
  checkBearer(headers);
  const session = world.tenantSessions[headers['sessiontoken'] ?? ''];
  const employee = findEmployee(session?.employeeKey);
  return session && employee && session.companyId === company.id ? employee : expired();
};

/** The employee that a request names: oneself, or anybody of the company for its managers. */
export const employeeAskedFor = ({ company, employee }: EmployeeCall, key: string): Employee => {
  const asked = findEmployee(key);
  if (asked?.companyId !== company.id) return refuse(404, 'There is no such employee.');
  return asked === employee || employee.isManager ? asked : refuse(403, 'This is about somebody else.');
};

/** `central('POST /user/logout', ...)`: a call to a region's central service by somebody who is signed in. */
export const central = (address: string, handler: (call: SignedInCall) => unknown): Route =>
  route('central', address, (call, region) => {
    const known = signedIn(call, region as RegionKey);
    if (!known.session.isAuthorised) refuse(401, 'Please enter the code that was sent to you first.');
    return handler(known);
  });

/** Also for a session that still waits for its SMS code. */
export const centralUnconfirmed = (address: string, handler: (call: SignedInCall) => unknown): Route =>
  route('central', address, (call, region) => handler(signedIn(call, region as RegionKey)));

/** For everybody, signed in or not. */
export const centralOpen = (address: string, handler: (call: CentralCall) => unknown): Route =>
  route('central', address, (call, region) => handler({ ...call, region: region as RegionKey }));

/** `tenant('GET /clocking/GetStatus', ...)`: a call to a company's service by one of its employees. */
export const tenant = (address: string, handler: (call: EmployeeCall) => unknown): Route =>
  route('tenant', address, (call, companyId) => {
    const known = { ...call, company: companyOf(companyId) };
    return handler({ ...known, employee: employeeOf(known) });
  });

/** As `tenant`, by one of its managers. */
export const management = (address: string, handler: (call: EmployeeCall) => unknown): Route =>
  tenant(address, (call) =>
    call.employee.isManager ? handler(call) : refuse(403, 'Only managers can do this.'),
  );

/** For calls that prove themselves in another way, such as by an onboarding code. */
export const tenantOpen = (address: string, handler: (call: CompanyCall) => unknown): Route =>
  route('tenant', address, (call, companyId) => handler({ ...call, company: companyOf(companyId) }));

const match = (pieces: string[], asked: string[]): Record<string, string> | null => {
  if (pieces.length !== asked.length) return null;
  const params: Record<string, string> = {};
  for (const [i, piece] of pieces.entries()) {
    const value = asked[i] ?? '';
    if (piece.startsWith(':')) params[piece.slice(1)] = value;
    else if (piece !== value) return null;
  }
  return params;
};

export type Routes = readonly Route[];

/** Finds and runs the handler of a call to "/central/<region>/..." or "/tenant/<company>/...". */
export const answer = (routes: Routes, api: string, place: string, call: Call): unknown => {
  const asked = split(call.path);
  let isKnownPath = false;
  for (const candidate of routes) {
    const params = candidate.api === api ? match(candidate.pieces, asked) : null;
    if (!params) continue;
    isKnownPath = true;
    if (candidate.method === call.method) return candidate.handle({ ...call, params }, place);
  }
  return isKnownPath
    ? refuse(405, `${call.path} can't be called with ${call.method}.`)
    : refuse(404, `${call.path} doesn't exist.`);
};
