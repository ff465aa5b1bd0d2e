export const GUID_KEY_REPLACER = '[GUID_KEY]';
export const TOKEN_REPLACER = '[TOKEN]';
export const GENERAL_REPLACER = '[HIDDEN]';

const GUID = /\w{8}-\w{4}-\w{4}-\w{4}-\w{12}/g;

const SECRET = new RegExp(
  [
    // What a person types to prove who they are, and what a thief could use
    'password|code|taxfilenumber|bank|accountnumber|bsb|memberid',
    'passport|visanumber|documentnumber|picturedata|base64',
    // Where they are, how they are, and what they say in their own words
    'coordinates|latitude|longitude|survey|comment',
  ].join('|'),
  'i',
);

/** Parts of an instance that would push everything else out of a report. */
const BULKY = ['localisationStrings', 'permissions', 'features', 'systemSettings', 'companies'];

export const clearGuidKeys = (text: string): string => text.replace(GUID, GUID_KEY_REPLACER);

/** Onboarding requests name the person in the query. */
export const clearQuery = (address: string): string =>
  address.replace(/([?&](?:email|code)=)[^&#]*/gi, `$1${GENERAL_REPLACER}`);

export const clearDataFromPath = (path: string): string =>
  clearGuidKeys(path.split('?')[0]!.replace(/^\//, '').replace(/\/$/, ''));

/** A deep copy of what goes out, without secrets, tokens and identities. */
export const obfuscateRequest = (value: unknown): unknown => copy(value, replaceByName, []);

/** The same for what came in. Of each list only so many entries, when it needn't be whole. */
export const obfuscateResponse = (value: unknown, entries = Infinity): unknown =>
  copy(value, (name) => (BULKY.includes(name) ? GENERAL_REPLACER : replaceByName(name)), [], entries);

function replaceByName(name: string): string | undefined {
  if (SECRET.test(name)) return GENERAL_REPLACER;
  if (/token/i.test(name)) return TOKEN_REPLACER;
  if (/guid|createdby/i.test(name)) return GUID_KEY_REPLACER;
  return undefined;
}

function copy(
  value: unknown,
  replace: (name: string) => string | undefined,
  parents: object[],
  entries = Infinity,
): unknown {
  if (typeof value !== 'object' || value === null) {
    return value;
  }
  if (parents.includes(value)) {
    return '[CIRCULAR]';
  }
  const inner = (item: unknown) => copy(item, replace, [...parents, value], entries);
  if (Array.isArray(value)) {
    const more = value.length - entries;
    return more > 0 ? [...value.slice(0, entries).map(inner), `[${more} MORE]`] : value.map(inner);
  }
  const prototype = Object.getPrototypeOf(value);
  if (prototype !== Object.prototype && prototype !== null) {
    // A form keeps what was typed where names don't show it.
    return value instanceof Date ? value : `[${value.constructor.name}]`;
  }
  return Object.fromEntries(
    Object.entries(value)
      .filter(([, item]) => typeof item !== 'function')
      .map(([name, item]) => [name, replace(name) ?? inner(item)]),
  );
}
