export const GUID_KEY_REPLACER = '[GUID_KEY]';
export const TOKEN_REPLACER = '[TOKEN]';
export const GENERAL_REPLACER = '[HIDDEN]';

const GUID = /\w{8}-\w{4}-\w{4}-\w{4}-\w{12}/g;

/** What the services and the app itself write: it tells what went wrong, and nothing of the person. */
const TECHNICAL = new RegExp(
  [
    '^(?:(?:error|status|http|result)code|status|method|action|ticketid|transition)$',
    '^(?:instancetype|region|language|platform|os|(?:kw)?version|(?:file)?extension)$',
  ].join('|'),
  'i',
);

/** Here a number, a yes or a day gives somebody away too. */
const PERSONAL = new RegExp(
  [
    'password|code|pin$|accountnumber|bsb|memberid|taxfile|tfn|passport|visa|documentnumber',
    'birth|mobile|phone|coordinates|latitude|longitude|survey|picturedata|base64',
  ].join('|'),
  'i',
);

const MOMENT = /^(\d{4})-\d\d-\d\d(?:[T ][\d:.]+(?:Z|[+-][\d:]+)?)?$/;

/** Nobody who works was born in these years, so that such a day only says when something happened. */
const isRecent = (text: string): boolean =>
  Math.abs(Number(MOMENT.exec(text)?.[1]) - new Date().getFullYear()) < 10;

/** Longer numbers are those of people: of their phone, their account or their tax. */
const LONGEST_COUNT = 99_999;

/**
 * Only what is known to be harmless is seen, so that a field which the service adds tomorrow is hidden too: whatever
 * people write, who they are and where they live comes as text.
 */
function isHarmless(name: string, value: unknown): boolean {
  if (typeof value === 'string') {
    return value === '' || TECHNICAL.test(name) || isRecent(value) || value.replace(GUID, '') === '';
  }
  return typeof value !== 'number' || Math.abs(value) <= LONGEST_COUNT;
}

/** Parts of an instance that would push everything else out of a report. */
const BULKY = ['localisationStrings', 'permissions', 'features', 'systemSettings', 'companies'];

export const clearGuidKeys = (text: string): string => text.replace(GUID, GUID_KEY_REPLACER);

/** What a value of a query was before it became text. */
function readQueryValue(escaped: string): unknown {
  const text = escaped.replace(/%3A/gi, ':');
  if (text === 'true' || text === 'false') {
    return text === 'true';
  }
  return text === '' || Number.isNaN(Number(text)) ? text : Number(text);
}

/** Searches and look-ups carry in the query what somebody has typed. */
export const clearQuery = (address: string): string =>
  address.replace(/([?&])([^=&#]+)=([^&#]*)/g, (pair, mark: string, name: string, value: string) => {
    const isSeen =
      value === GUID_KEY_REPLACER || (!PERSONAL.test(name) && isHarmless(name, readQueryValue(value)));
    return isSeen ? pair : `${mark}${name}=${GENERAL_REPLACER}`;
  });

export const clearDataFromPath = (path: string): string =>
  clearGuidKeys(path.split('?')[0]!.replace(/^\//, '').replace(/\/$/, ''));

/** A deep copy of what goes out, of which only the harmless values are seen. */
export const obfuscateRequest = (value: unknown): unknown => copy(value, '', replaceByName, []);

/** The same for what came in. Of each list only so many entries, when it needn't be whole. */
export const obfuscateResponse = (value: unknown, entries = Infinity): unknown =>
  copy(value, '', (name) => (BULKY.includes(name) ? GENERAL_REPLACER : replaceByName(name)), [], entries);

function replaceByName(name: string): string | undefined {
  if (TECHNICAL.test(name)) return undefined;
  if (PERSONAL.test(name)) return GENERAL_REPLACER;
  if (/token/i.test(name)) return TOKEN_REPLACER;
  if (/guid|createdby/i.test(name)) return GUID_KEY_REPLACER;
  return undefined;
}

function copy(
  value: unknown,
  name: string,
  replace: (name: string) => string | undefined,
  parents: object[],
  entries = Infinity,
): unknown {
  if (typeof value !== 'object' || value === null) {
    return isHarmless(name, value) ? value : GENERAL_REPLACER;
  }
  if (parents.includes(value)) {
    return '[CIRCULAR]';
  }
  const inner = (item: unknown, itsName = name) => copy(item, itsName, replace, [...parents, value], entries);
  if (Array.isArray(value)) {
    const more = value.length - entries;
    const shown = value.slice(0, entries).map((item) => inner(item));
    return more > 0 ? [...shown, `[${more} MORE]`] : shown;
  }
  const prototype = Object.getPrototypeOf(value);
  if (prototype !== Object.prototype && prototype !== null) {
    // A form keeps what was typed where names don't show it.
    return value instanceof Date ? inner(value.toJSON()) : `[${value.constructor.name}]`;
  }
  return Object.fromEntries(
    Object.entries(value)
      .filter(([, item]) => typeof item !== 'function')
      .map(([field, item]) => [field, replace(field) ?? inner(item, field)]),
  );
}
