/**
 * Draws every picture of the app from the shapes below and the icon set: `npx tsx scripts/draw-images.ts [name]`.
 * Needs a Chromium (`CHROMIUM_PATH`, else /usr/bin/chromium). Run it after a change here and commit the pictures.
 */
import { mkdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

import { chromium } from 'playwright-core';

import { ionGlyphMap, kwGlyphMap, type Glyph } from '../src/components/Icon/glyphs';

/**
 * The folder above this script. Fonts are read and pictures written relative to it, so the script
 * may be started from any folder.
 */
const root = join(__dirname, '..');
const indigo = '#2d3296';
const blue = '#3f80f7';
/**
 * Also a switch: `empty` compares a remark's colour with this one to choose between a dark and a
 * white sign.
 */
const yellow = '#ffdc42';
const ink = '#14171c';

/**
 * What `draw` needs for one file. Width and height set both the page and the drawing's view box,
 * so one unit is one CSS pixel; only `scale` adds real ones. An empty-list picture of 220 by 150
 * at scale 3 becomes a file of 660 by 450 pixels.
 */
interface Picture {
  width: number;
  height: number;
  /** Pixels a unit of the drawing. */
  scale?: number;
  /**
   * A CSS colour behind the drawing. Without it the picture keeps a transparent ground, because
   * `draw` also decides by this value whether the page's white is left out.
   */
  ground?: string;
  /**
   * Only what goes inside the `svg` element, which `draw` puts around it. It is inserted as it
   * stands, so it has to be valid markup.
   */
  svg: string;
}

/**
 * Centres an icon of 24 by 24 units on a point: size 58 at 110, 66 moves it to 81, 37 and enlarges
 * it about 2.4 times. The weight is in the icon's own units and grows along, so 1.6 is then drawn
 * about 3.9 wide. Stroked and filled parts are each optional, and the fill lies on top.
 */
const glyph = (shape: Glyph, x: number, y: number, size: number, color: string, weight = 2) => `
  <g transform="translate(${x - size / 2} ${y - size / 2}) scale(${size / 24})">
    ${shape.line ? `<path d="${shape.line}" fill="none" stroke="${color}" stroke-width="${weight}" stroke-linecap="round" stroke-linejoin="round"/>` : ''}
    ${shape.fill ? `<path d="${shape.fill}" fill="${color}" fill-rule="evenodd"/>` : ''}
  </g>`;

/** The mark: a K whose arms are the hands of a clock. Drawn in a 100 by 100 box. */
const mark = (stem: string, minute: string, hour: string) => `
  <g fill="none" stroke-width="13" stroke-linecap="round">
    <path d="M28 17v66" stroke="${stem}"/>
    <path d="M41 50L67 77" stroke="${hour}"/>
    <path d="M41 50L75 18" stroke="${minute}"/>
  </g>`;
/**
 * Puts a drawing of 100 by 100 units with its top left corner at the point, whereas `glyph` takes
 * the centre. In the logo, size 44 at 6, 10 covers 6 to 50 across and 10 to 54 down, the middle of
 * the indigo square.
 */
const placed = (drawing: string, x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size / 100})">${drawing}</g>`;

/**
 * Fits the 274 by 64 of the two pictures that share it. The name is real text in Lato-Bold, so it
 * depends on the font that `draw` embeds.
 */
const logo = `
  <rect x="0" y="4" width="56" height="56" rx="14" fill="${indigo}"/>
  ${placed(mark('#fff', yellow, '#fff'), 6, 10, 44)}
  <text x="70" y="45" font-family="Lato-Bold" font-size="38" letter-spacing="-0.4" fill="${ink}">Kestrowane</text>`;

/**
 * The inset is the margin at each side, in the units of `size`: 190 of 1024 leaves 644 for the
 * mark, which is also moved 1.5 percent of the size to the right. `size` must equal the picture's
 * width, which is why the 64-unit icons pass it.
 */
const appIcon = (inset: number, size = 1024) =>
  placed(mark('#fff', yellow, '#fff'), inset + size * 0.015, inset, size - 2 * inset);

/** An empty list: what it would hold, on a calm ground, with a small remark at its corner. */
const empty = (main: Glyph, remark?: Glyph, remarkColor = yellow): Picture => ({
  width: 220,
  height: 150,
  scale: 3,
  svg: `
    <ellipse cx="110" cy="75" rx="98" ry="70" fill="#e6eefe"/>
    <circle cx="18" cy="26" r="5" fill="${yellow}"/>
    <circle cx="208" cy="34" r="3.5" fill="#a1bbff"/>
    <circle cx="204" cy="128" r="4.5" fill="#c9d8fe"/>
    <path d="M8 122h11M13.5 116.5v11" stroke="#a1bbff" stroke-width="2.5" stroke-linecap="round"/>
    <rect x="66" y="27" width="88" height="102" rx="16" fill="#2d3296" opacity=".08"/>
    <rect x="66" y="24" width="88" height="102" rx="16" fill="#fff"/>
    ${glyph(main, 110, 66, 58, indigo, 1.6)}
    <path d="M86 110h48" stroke="#dbe5fd" stroke-width="6" stroke-linecap="round"/>
    ${
      remark
        ? `<circle cx="153" cy="108" r="19" fill="${remarkColor}" stroke="#fff" stroke-width="4"/>${glyph(remark, 153, 108, 21, remarkColor === yellow ? ink : '#fff', 2.4)}`
        : ''
    }`,
});

/**
 * Drawn in the same box of 24 units as the icon set, since `glyph` scales by that.
 */
const bell: Glyph = { line: 'M6 17V10.5a6 6 0 0 1 12 0V17l1.5 1.5h-15zM10 21.3h4M12 4.5V2.7' };
/**
 * The arcs and the slash are strokes; the dot is a fill, made of two half circles of radius 1.3
 * around 12, 19.7.
 */
const offline: Glyph = {
  line: 'M2.5 9.5A14 14 0 0 1 9 6M15.5 6.2a14 14 0 0 1 6 3.3M6 13.3a9 9 0 0 1 4-2.2M15 11.6a9 9 0 0 1 3 1.7M9.5 16.7a4 4 0 0 1 5 0M4 3l16 18',
  fill: 'M10.7 19.7a1.3 1.3 0 1 0 2.6 0a1.3 1.3 0 1 0-2.6 0z',
};
const hand: Glyph = {
  line: 'M8 12.5V5.2a1.4 1.4 0 0 1 2.8 0V11M10.8 10.5V3.9a1.4 1.4 0 0 1 2.8 0V11M13.6 11V5.2a1.4 1.4 0 0 1 2.8 0V12M16.4 12V8a1.4 1.4 0 0 1 2.8 0v6.5a6.8 6.8 0 0 1-6.8 6.8c-3.4 0-4.8-1.6-6.3-4.3l-2-3.8a1.4 1.4 0 0 1 2.4-1.4L8 14',
};
/**
 * The app's own icons, so a changed glyph reaches these pictures once the script runs again.
 */
const { kw, ion } = { kw: kwGlyphMap, ion: ionGlyphMap };
const green = '#2b7a2f';
const red = '#c4281c';

/** A head seen from the front; `turn` from -1 (left) to 1 (right) moves the features around it. */
const head = (turn: number): Picture => ({
  width: 300,
  height: 400,
  scale: 2,
  svg: `
    <g fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round" stroke-linejoin="round">
      <path d="M150 30c-72 0-112 56-112 138 0 100 52 196 112 196s112-96 112-196C262 86 222 30 150 30z"/>
      <g stroke-width="4" opacity=".85" transform="translate(${turn * 34} 0)">
        <path d="M${82 + Math.max(0, turn) * 6} 168q20-13 40 0M${178 - Math.max(0, -turn) * 6} 168q20-13 40 0"/>
        <path d="M150 176${turn === 0 ? 'v44' : `q${turn * 22} 28 ${turn * 16} 44`}M136 228h28M116 274q34 20 68 0"/>
      </g>
      ${turn === 0 ? '' : `<path d="M${150 - turn * 30} 388h${turn * 60}m${-turn * 14}-9l${turn * 14} 9l${-turn * 14} 9"/>`}
    </g>`,
});

/** A face of the rating survey; `mood` from -1 (sad) to 1 (glad) bends the mouth. */
const face = (x: number, y: number, size: number, ground: string, mood: number) => `
  <g transform="translate(${x} ${y}) scale(${size / 100})">
    <circle r="50" fill="${ground}" stroke="#fff" stroke-width="7"/>
    <g fill="none" stroke="${ink}" stroke-width="6" stroke-linecap="round">
      <path d="M-17 -13v8M17 -13v8M-21 ${16 - mood * 3}q21 ${mood * 22} 42 0"/>
    </g>
  </g>`;

/**
 * The sign is finished markup in the badge's coordinates. Both callers draw it 30 units wide
 * around 29 or 30, so it ends by 45 and stays clear of the texts, which start at 54.
 */
const storeBadge = (small: string, name: string, sign: string): Picture => ({
  width: 180,
  height: 54,
  scale: 3,
  svg: `
    <rect width="180" height="54" rx="9" fill="${ink}"/>
    ${sign}
    <text x="54" y="22" font-family="Lato-Regular" font-size="11" fill="#fff">${small}</text>
    <text x="54" y="42" font-family="Lato-Bold" font-size="20" fill="#fff">${name}</text>`,
});

/**
 * Each key is the file to write, seen from the root, and also what the script's argument is
 * matched against. The empty-list pictures give only a short key, which the end of the table turns
 * into a path: `bids` becomes `src/components/EmptyState/images/bids.png`. Taking an entry out
 * doesn't delete its file.
 */
const pictures: Record<string, Picture> = {
  'assets/icon.png': { width: 1024, height: 1024, ground: indigo, svg: appIcon(190) },
  'assets/adaptive-icon.png': { width: 1024, height: 1024, svg: appIcon(290) },
  'assets/notification-icon.png': {
    width: 96,
    height: 96,
    svg: placed(mark('#fff', '#fff', '#fff'), 5, 4, 88),
  },
  'assets/favicon.png': {
    width: 64,
    height: 64,
    svg: `<rect width="64" height="64" rx="15" fill="${indigo}"/>${appIcon(7, 64)}`,
  },
  'assets/splash.png': { width: 274, height: 64, scale: 4, svg: logo },
  'src/images/kestrowane-logo.png': { width: 274, height: 64, scale: 4, svg: logo },
  'src/images/kestrowane-icon.png': {
    width: 64,
    height: 64,
    scale: 3,
    svg: `<rect width="64" height="64" rx="15" fill="${indigo}"/>${appIcon(8, 64)}`,
  },
  'src/images/checked-mobile.png': {
    width: 100,
    height: 100,
    scale: 3,
    svg: `
      <circle cx="50" cy="50" r="46" fill="#e6eefe"/>
      <rect x="30" y="12" width="40" height="74" rx="8" fill="#fff" stroke="${indigo}" stroke-width="4"/>
      <path d="M45 19h10" stroke="${indigo}" stroke-width="3" stroke-linecap="round"/>
      <circle cx="50" cy="49" r="13" fill="${green}"/>${glyph(ion['md-checkmark'], 50, 49, 17, '#fff', 3)}`,
  },
  'src/images/face-recognition-front.png': head(0),
  'src/images/face-recognition-left.png': head(-1),
  'src/images/face-recognition-right.png': head(1),
  'src/Scenes/NPS/images/logo.png': {
    width: 300,
    height: 180,
    scale: 3,
    svg: `
      <ellipse cx="150" cy="92" rx="138" ry="82" fill="#e6eefe"/>
      <circle cx="34" cy="30" r="6" fill="${yellow}"/><circle cx="268" cy="26" r="4" fill="#a1bbff"/>
      <circle cx="262" cy="160" r="5" fill="#c9d8fe"/>
      <path d="M24 150h14M31 143v14" stroke="#a1bbff" stroke-width="3" stroke-linecap="round"/>
      ${face(74, 104, 74, '#a1bbff', 0)}${face(226, 104, 74, '#ffe98a', 0.6)}${face(150, 88, 112, yellow, 1)}`,
  },
  'src/Scenes/NPS/images/success.png': {
    width: 180,
    height: 160,
    scale: 3,
    svg: `
      <circle cx="90" cy="84" r="66" fill="#e6eefe"/>
      <circle cx="90" cy="84" r="44" fill="${green}"/>${glyph(ion['md-checkmark'], 90, 84, 56, '#fff', 2.6)}
      <g fill="${yellow}"><circle cx="22" cy="34" r="6"/><circle cx="152" cy="18" r="4"/><circle cx="166" cy="118" r="5"/></g>
      <g fill="#a1bbff"><circle cx="50" cy="10" r="4"/><circle cx="14" cy="112" r="4"/><circle cx="172" cy="58" r="4"/></g>`,
  },
  'src/images/rocket/rocket.png': {
    width: 375,
    height: 305,
    scale: 3,
    svg: `
      <g fill="#fff"><circle cx="50" cy="284" r="46"/><circle cx="115" cy="298" r="50"/><circle cx="190" cy="292" r="44"/><circle cx="262" cy="300" r="52"/><circle cx="332" cy="286" r="48"/></g>
      <g fill="${yellow}"><circle cx="62" cy="60" r="5"/><circle cx="318" cy="92" r="6"/><circle cx="286" cy="38" r="3"/></g>
      <g fill="#a1bbff"><circle cx="96" cy="132" r="4"/><circle cx="300" cy="176" r="4"/><circle cx="38" cy="160" r="3"/></g>
      <g transform="rotate(18 188 140)">
        <path d="M170 208c-4 26 8 38 18 58 10-20 22-32 18-58z" fill="${yellow}"/>
        <path d="M179 208c-2 14 4 22 9 32 5-10 11-18 9-32z" fill="#ff9d2e"/>
        <path d="M152 150c-22 12-30 32-28 60l32-18zM224 150c22 12 30 32 28 60l-32-18z" fill="${indigo}"/>
        <path d="M188 30c30 26 42 62 42 98 0 30-6 56-16 80h-52c-10-24-16-50-16-80 0-36 12-72 42-98z" fill="#fff"/>
        <path d="M188 30c15 13 25.5 28.5 32.5 46h-65c7-17.5 17.5-33 32.5-46z" fill="${blue}"/>
        <circle cx="188" cy="118" r="19" fill="${indigo}"/><circle cx="188" cy="118" r="12" fill="#a1bbff"/>
        <path d="M158 196h60" stroke="#dbe5fd" stroke-width="6"/>
      </g>`,
  },
  'src/images/app-store/app-store.png': storeBadge(
    'Download on the',
    'App Store',
    glyph({ line: 'M12 3.5v11M7.5 10.5l4.5 4.5 4.5-4.5M4.5 16v3.5h15V16' }, 29, 27, 30, '#fff'),
  ),
  'src/images/play-store/play-store.png': storeBadge(
    'Get it on the',
    'Play Store',
    glyph(ion['md-play'], 30, 27, 30, '#fff'),
  ),
  ...Object.fromEntries(
    Object.entries({
      messages: empty(kw.messages, kw.plus),
      notifications: empty(bell, ion['md-checkmark'], green),
      offers: empty(kw.calendar, kw.transfer),
      bids: empty(hand, ion['md-time']),
      timesheets: empty(kw.timesheets),
      noticeboard: empty(kw.noticeboard),
      attendanceAll: empty(kw.mss, ion['md-time']),
      attendanceNoStart: empty(kw.user, ion['md-checkmark'], green),
      attendanceNonRostered: empty(kw['calendar-empty'], ion['md-checkmark'], green),
      attendanceLateStart: empty(kw.clocking, ion['md-checkmark'], green),
      timesheetAuth: empty(kw.authorisation, ion['md-checkmark'], green),
      approvals: empty(kw.aeroplane, ion['md-checkmark'], green),
      search: empty(ion['ios-search'], ion['md-close'], indigo),
      internetConnection: empty(offline, ion['md-close'], red),
    }).map(([key, picture]) => [`src/components/EmptyState/images/${key}.png`, picture]),
  ),
};

/**
 * Draws the pictures one after another in a single browser, each on a page of its own, because the
 * pixel scale is set when a page is opened.
 */
async function draw() {
  // Without an argument, every picture is drawn.
  const only = process.argv[2] ?? '';
  // Embeds the font in the page, which has no address of its own to load a file from. The family
  // gets the file's name, and the drawings must ask for exactly that.
  const font = (face: string) =>
    `@font-face{font-family:${face};src:url(data:font/woff2;base64,${readFileSync(join(root, `public/fonts/${face}.woff2`), 'base64')})}`;
  // `playwright-core` brings no browser along, so this path has to lead to an installed one.
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH ?? '/usr/bin/chromium' });
  for (const [file, { width, height, scale = 1, ground = 'transparent', svg }] of Object.entries(pictures)) {
    // Any part of the path will do, and case counts: `logo` draws the app's logo and that of the
    // survey.
    if (!file.includes(only)) continue;
    // The splash picture, 274 by 64 at scale 4, comes out as 1096 by 256 pixels.
    const page = await browser.newPage({ viewport: { width, height }, deviceScaleFactor: scale });
    // The browser's usual body margin would push the drawing off the edge of the picture, so it is
    // set to 0.
    await page.setContent(
      `<style>${font('Lato-Regular')}${font('Lato-Bold')}body{margin:0;background:${ground}}svg{display:block}</style>
       <svg width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${svg}</svg>`,
    );
    // Even an embedded font loads in its own time. Without this wait the texts could be captured
    // in a substitute font.
    await page.evaluate('document.fonts.ready');
    // Creates missing folders on the way and accepts those that exist.
    mkdirSync(dirname(join(root, file)), { recursive: true });
    // Takes just the visible page, which is as large as the picture. A browser puts white behind a
    // transparent page unless told to omit it; `assets/icon.png` names a ground and so comes out
    // opaque.
    await page.screenshot({ path: join(root, file), omitBackground: ground === 'transparent' });
    await page.close();
  }
  // An open browser would keep the script from ending.
  await browser.close();
}

// Nothing catches a failure here, so Node reports it and ends with an error code.
void draw();
