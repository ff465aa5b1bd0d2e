/*
 * Supplies example notices with HTML content, inline SVG pictures and downloadable files. Drafts
 * leave out whatever can be defaulted or derived, and `of` completes them for one company.
 * `notices` is the entry point, and a company other than 'harbour' gets the drafts of `northside`.
 * Drafts are built anew at each call, so their dates move with the calendar, while the two
 * pictures are put together once, when the module loads.
 */
import { at } from '../dates';
import { guid } from '../keys';
import { pdf } from '../pdf';

export interface NoticeFile {
  GuidKey: string;
  name: string;
  /** With its dot. */
  extension: string;
  type: string;
  /**
   * A function, so that building the notices renders no PDF; the bytes are made when this is
   * called.
   */
  content: () => Buffer;
}

export interface Notice {
  GuidKey: string;
  companyId: string;
  title: string;
  /** HTML, as the office's editor wrote it. */
  content: string;
  start: string;
  /**
   * Like the start, a local moment without a zone, as `at` writes it; null when no end is set.
   */
  end: string | null;
  /** Null addresses all of them. */
  locations: string[] | null;
  /**
   * Plain names such as 'Kitchen', not GuidKeys; null again means all.
   */
  departments: string[] | null;
  files: NoticeFile[];
}

/**
 * Base64 is needed because the SVG is full of double quotes and `#` colours: a quote would end the
 * `src` attribute and a `#` would start a URL fragment. The label goes into `alt` as it stands, so
 * it must not contain a double quote.
 */
const picture = (label: string, sky: string, shapes: string): string => {
  const svg =
    `<svg xmlns="http://www.w3.org/2000/svg" width="1200" height="600" viewBox="0 0 1200 600">` +
    `<rect width="1200" height="600" fill="${sky}"/>${shapes}</svg>`;
  return `<p><img alt="${label}" src="data:image/svg+xml;base64,${Buffer.from(svg).toString('base64')}"></p>`;
};

/**
 * SVG paints in document order, so sea, deck and parasols must stay in this sequence. Each x is
 * the left edge of a parasol 220 wide: for 180 the canopy runs to 400, and pole and table are both
 * centred on 290.
 */
const terrace = picture(
  'The new terrace above the harbour',
  '#cfe6f2',
  `<circle cx="960" cy="150" r="70" fill="#ffd76a"/><path d="M0 380q150-40 300 0t300 0 300 0 300 0v220H0z" fill="#4d8fb0"/>
   <path d="M0 470h1200v130H0z" fill="#b98a5e"/><path d="M0 470h1200v14H0z" fill="#946a43"/>
   ${[180, 520, 860]
     .map(
       (x) =>
         `<path d="M${x} 330l110-70 110 70z" fill="#d9573f"/><path d="M${x + 106} 330h8v170h-8z" fill="#5b4630"/>` +
         `<path d="M${x + 50} 440h120v10H${x + 50}z" fill="#fff"/>`,
     )
     .join('')}`,
);

/**
 * The green exit marks lie on the outer wall at x 120 and 1080, so they have to be drawn after it
 * or the wall would cover them.
 */
const exits = picture(
  'Plan of the building: the exits are at the kitchen and at the stairs',
  '#f4f1ea',
  `<path d="M120 90h960v420H120z" fill="#fff" stroke="#444c59" stroke-width="10"/>
   <path d="M560 90v260M560 350h200" stroke="#444c59" stroke-width="8" fill="none"/>
   <path d="M120 260v90M1080 380v90" stroke="#2b7a2f" stroke-width="22"/>
   <path d="M420 300H190m34-30-34 30 34 30M820 425h190m-34-30 34 30-34 30" stroke="#2b7a2f" stroke-width="14" fill="none"/>
   <g font-family="sans-serif" font-size="36" fill="#444c59"><text x="250" y="190">Kitchen</text><text x="700" y="220">Dining room</text></g>`,
);

const page = (body: string): string =>
  `<!DOCTYPE html><html><head><meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1">` +
  `<style>body{font-family:Arial,sans-serif;font-size:16px;line-height:1.45;color:#222}</style></head><body>${body}</body></html>`;

/**
 * The key is made from the owner, name and extension together, which keeps the two files named
 * 'Roster' apart. The parameter `of` hides the function of that name further down.
 */
const file = (
  of: string,
  name: string,
  extension: string,
  type: string,
  content: () => Buffer,
): NoticeFile => ({
  GuidKey: guid('notice-file', of, name, extension),
  name,
  extension,
  type,
  content,
});

const document = (of: string, name: string, title: string, lines: string[]): NoticeFile =>
  file(of, name, '.pdf', 'application/pdf', () => pdf(title, lines));

type Draft = Omit<Notice, 'GuidKey' | 'companyId' | 'locations' | 'departments' | 'files'> &
  Partial<Pick<Notice, 'locations' | 'departments' | 'files'>>;

/**
 * A function rather than a constant, because a constant would freeze the dates at the day the
 * module was loaded. The drafts cover running, open-ended and expired notices, with and without a
 * restriction to places or departments.
 */
const harbour = (): Draft[] => [
  {
    title: 'The terrace opens on Saturday',
    start: at(-2, '09:00'),
    end: at(12, '18:00'),
    locations: ['Harbour Street'],
    departments: ['Front of house', 'Kitchen'],
    content: page(
      `<h2>Forty more seats, and a view</h2>${terrace}
       <p>From Saturday on we serve on the terrace too. Please come <b>fifteen minutes early</b> on your first day
       up there, so that somebody can show you the lift and the second till.</p>
       <ul><li>Tables 40 to 59 belong to the terrace.</li><li>Orders go to the bar printer.</li>
       <li>When it rains, <a href="https://example.org/weather">look at the radar</a> before you move guests.</li></ul>
       <p>Questions? <a href="mailto:office@harbour.example">Write to the office</a> or
       <a href="tel:+61400000100">call Mia</a>.</p>`,
    ),
    files: [
      document('terrace', 'Roster', 'Terrace: who opens and who closes', [
        'Saturday: Ava opens, Zoe closes.',
        'Sunday: Ivy opens, Sol closes.',
      ]),
      document('terrace', 'Table plan', 'Tables 40 to 59', ['40 to 49 by the water, 50 to 59 by the wall.']),
    ],
  },
  {
    title: 'Fire drill',
    start: at(-6, '08:00'),
    end: null,
    content: page(
      `<p>Once in every quarter the alarm rings for practice. Leave by the nearest exit and meet at the pier.</p>
       ${exits}<p>Nobody takes the lift. Whoever works in the kitchen turns off the gas first.</p>`,
    ),
    files: [
      // The same name as a file of another notice.
      document('drill', 'Roster', 'Fire wardens', [
        'Harbour Street: Mia and Leo.',
        'Pier Hall: Tess and Max.',
      ]),
      file('drill', 'Phone numbers', '.txt', 'text/plain', () =>
        Buffer.from('Fire brigade 000\nOffice +61 400 000 100\n'),
      ),
    ],
  },
  {
    title: 'The staff fridge',
    start: at(-1, '12:00'),
    end: at(3, '12:00'),
    // Written by hand, without a document around it.
    content: '<p>It is cleaned on Friday. What has no name on it goes.</p>',
  },
  {
    title: 'Summer party: thank you all',
    start: at(-40, '09:00'),
    end: at(-12, '09:00'),
    locations: ['Pier Hall'],
    content: page('<p>Two hundred guests, and not one glass broken. The band wants to come back.</p>'),
  },
  {
    title: 'New uniforms',
    start: at(-90, '09:00'),
    end: at(-30, '09:00'),
    departments: ['Front of house'],
    content: page('<p>Everybody gets two shirts and an apron. Sizes are on the list in the office.</p>'),
    files: [document('uniforms', 'Sizes', 'Shirts', ['Small 8, medium 14, large 9.'])],
  },
];

const northside = (): Draft[] => [
  {
    title: 'Visiting hours over the holidays',
    start: at(-3, '09:00'),
    end: at(20, '18:00'),
    content: page('<p>Families may stay until eight in the evening. Please note each visit in the book.</p>'),
  },
];

/**
 * The order of the spread matters: defaults first, so that a draft can replace them, and the
 * derived fields last. The key is made from the position in the list, so a draft inserted in the
 * middle changes the keys of those after it; add new ones at the end.
 */
const of = (companyId: string, drafts: Draft[]): Notice[] =>
  drafts.map((draft, i) => ({
    locations: null,
    departments: null,
    files: [],
    ...draft,
    companyId,
    GuidKey: guid('notice', companyId, i),
  }));

/** Dated relative to today. */
export const notices = (companyId: string): Notice[] =>
  companyId === 'harbour' ? of(companyId, harbour()) : of(companyId, northside());
