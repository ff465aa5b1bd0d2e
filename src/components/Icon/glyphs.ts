/**
 * The app's icons: drawn on a 24 by 24 grid inside a margin of 2 to 3, with one line weight, round ends, and
 * open shapes that stay clear at 20 points. `line` is stroked, `fill` is filled with even-odd holes.
 */
export interface Glyph {
  /**
   * SVG path data. Subpaths may stay open here, as the two strokes of a cross do. A glyph can have
   * both parts: `lock` strokes its body and fills the keyhole.
   */
  line?: string;
  /**
   * Subpaths need an area of their own. Where one lies inside another it cuts a hole, and a third
   * inside that hole would be solid again, so the parts of a drawing that should be solid must not
   * overlap.
   */
  fill?: string;
}

/**
 * Starts at the leftmost point and goes round in two half arcs, because an SVG arc that ends where
 * it began draws nothing. `circle(12, 12, 10)` starts at 2 12, runs 20 to the right through the
 * bottom, and 20 back through the top. Being closed, it can be joined to other path data on either
 * side.
 */
const circle = (x: number, y: number, r: number) =>
  `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0z`;

/**
 * The ground of the filled round icons, from 2 to 22 on both axes. What is appended to it and lies
 * within becomes a hole.
 */
const disc = circle(12, 12, 10);
/**
 * One smaller in radius than `disc`, because a stroke also spreads outwards by half its width.
 */
const ring = circle(12, 12, 9);
/**
 * Spans 8.3 to 10.9 in height; a mouth has to stay clear of that, or the overlap would be filled
 * in again.
 */
const eyes = circle(8.6, 9.6, 1.3) + circle(15.4, 9.6, 1.3);
/**
 * Eyes and mouth are holes in the disc, so the background shows through them. The mouth is a
 * closed outline, not a stroke: the neutral one is a bar from 8 to 16, 1.9 high. The smile and the
 * frown use arcs of the same radii, 3.6 and 5.5, bent the other way by the sweep flag.
 */
const face = (mouth: string): Glyph => ({ fill: disc + eyes + mouth });

/**
 * A centre line for stroking, from 5 12.5 down to 9.5 17 and up to 19 7.5.
 */
const tick = 'M5 12.5l4.5 4.5L19 7.5';
/**
 * Shorter than `tick`, from 8 to 16 across, to leave room inside `ring`.
 */
const smallTick = 'M8 12.3l2.8 2.8L16 9.8';
/**
 * The outline of a tick rather than its centre line, since it is filled: from 6.9 12.5 round by
 * 10.8 13.4, 17.2 9.8 and 10.8 16.4 back to the start. On its own it would be a solid tick; after
 * `disc` it is a hole.
 */
const tickHole = 'M6.9 12.5l1.5-1.5 2.4 2.4 4.9-5 1.5 1.4-6.4 6.6z';
/**
 * Two separate strokes through the centre. `ios-close` and `md-close` share them, so a change here
 * reaches both.
 */
const cross = 'M6 6l12 12M18 6L6 18';
const plus = 'M12 5v14M5 12h14';
/**
 * A bar 2.2 wide from 6.5 to 13.5, and a dot that begins at 15.05. The gap of about 1.5 keeps the
 * two holes apart.
 */
const exclamationHole = `M10.9 6.5h2.2v7h-2.2z${circle(12, 16.4, 1.35)}`;
/**
 * Body from 4 to 20 across and 5 to 21 down, a line at 10 under the head, and two rings that stand
 * out above the top edge. Four icons build on it and put their marks below the line at 10: dots, a
 * plus or a square, or nothing for the empty one.
 */
const calendar =
  'M5 5h14a1 1 0 0 1 1 1v14a1 1 0 0 1-1 1H5a1 1 0 0 1-1-1V6a1 1 0 0 1 1-1zM4 10h16M8 3v4M16 3v4';
/**
 * The hands are one bent stroke: from 12 7 down to 12 12.2, then out to 15.4 14.2.
 */
const clock = `${ring}M12 7v5.2l3.4 2`;
/**
 * Points right, with rounded corners. In path data a second decimal point starts a new number, so
 * `-1.400.8` reads as -1.4 and .8, which brings the outline back to its start at 7.5 4.6.
 */
const triangle = 'M7.5 4.6v14.8a.9.9 0 0 0 1.4.8l11.3-7.4a1 1 0 0 0 0-1.6L8.9 3.8a.9.9 0 0 0-1.400.8z';
/**
 * The head ends at 12 and the shoulders begin at 14. The shoulders are left open at the bottom,
 * which suits a stroke; `user-filled` therefore has a closed outline of its own.
 */
const person = `${circle(12, 8, 4)}M4 21c0-4.2 3.5-7 8-7s8 2.8 8 7`;

/**
 * `satisfies` checks each entry against `Glyph` but keeps the keys as literal names, so types can
 * be derived from them; a plain `Record<string, Glyph>` annotation would accept any name. Drawings
 * that need a solid dot beside their lines, such as `warning`, put the dot in `fill`, as a stroked
 * circle that small would not be reliably solid. In `sick-leave-filled` the handle's opening and
 * the cross are holes in the case.
 */
export const kwGlyphMap = {
  aeroplane: {
    line: 'M12 2.8c-1.1 0-1.7 1.2-1.7 2.6v4.2L3 14.2v2.2l7.3-2v3.7L8 19.9v1.5l4-1.1 4 1.1v-1.5l-2.3-1.8v-3.7l7.3 2v-2.2l-7.3-4.6V5.4c0-1.4-.6-2.6-1.7-2.6z',
  },
  'arrow-right-filled': {
    fill: 'M9 6.2v11.6a.8.8 0 0 0 1.300.6l6.7-5.8a.8.8 0 0 0 0-1.2l-6.7-5.8A.8.8 0 0 0 9 6.2z',
  },
  'arrow-right': { line: 'M4 12h16M14 6l6 6-6 6' },
  attachment: {
    line: 'M20 11.3l-8.4 8.4a4.9 4.9 0 0 1-7-7L13.2 4a3.3 3.3 0 0 1 4.7 4.7l-8.5 8.5a1.65 1.65 0 0 1-2.4-2.4l7.8-7.7',
  },
  attendance: {
    line: `${circle(9.5, 8, 4)}M2.5 20.5c0-3.8 3.1-6.5 7-6.5 1.2 0 2.300.25 3.300.7M14.5 18.3l2.4 2.4 4.6-4.8`,
  },
  authorisation: {
    line: 'M8.5 5H6a1 1 0 0 0-1 1v14a1 1 0 0 0 1 1h12a1 1 0 0 0 1-1V6a1 1 0 0 0-1-1h-2.5M9 3h6v4H9zM8.8 14l2.3 2.3 4.2-4.4',
  },
  authorise: {
    line: 'M12 3l7.5 2.8v5.7c0 4.5-3 7.8-7.5 9.5-4.5-1.7-7.5-5-7.5-9.5V5.8zM8.8 12l2.3 2.3 4.2-4.4',
  },
  'back-vellomark': { line: 'M13 5l-7 7 7 7', fill: circle(18, 12, 2.6) },
  'calendar-empty': { line: calendar },
  calendar: {
    line: calendar,
    fill: [
      circle(8.3, 13.6, 1.2),
      circle(12, 13.6, 1.2),
      circle(15.7, 13.6, 1.2),
      circle(8.3, 17.2, 1.2),
      circle(12, 17.2, 1.2),
    ].join(''),
  },
  camera: {
    line: `M4 7.5h3.3L9 4.5h6l1.7 3H20a1 1 0 0 1 1 1V19a1 1 0 0 1-1 1H4a1 1 0 0 1-1-1V8.5a1 1 0 0 1 1-1z${circle(12, 13.3, 3.6)}`,
  },
  'checkmark-circle-sharp': { fill: disc + tickHole },
  clocking: { line: clock },
  'close-thick': {
    fill: 'M4.6 7.1l2.5-2.5 4.9 4.9 4.9-4.9 2.5 2.5-4.9 4.9 4.9 4.9-2.5 2.5-4.9-4.9-4.9 4.9-2.5-2.5 4.9-4.9z',
  },
  'coins-stack': {
    line: 'M4 6.5C4 4.6 7.6 3 12 3s8 1.6 8 3.5S16.4 10 12 10 4 8.4 4 6.5zM4 6.5V12c0 1.9 3.6 3.5 8 3.5s8-1.6 8-3.5V6.5M4 12v5.5C4 19.4 7.6 21 12 21s8-1.6 8-3.5V12',
  },
  company: {
    line: 'M5 21V4a1 1 0 0 1 1-1h8a1 1 0 0 1 1 1v17M15 9h3a1 1 0 0 1 1 1v11M3 21h18M8.5 7.5h3M8.5 12h3M8.5 16.5h3',
  },
  dashboard: { line: 'M4 4h6.5v8H4zM13.5 4H20v5h-6.5zM4 15h6.5v5H4zM13.5 12H20v8h-6.5z' },
  'document-upload': {
    line: 'M14 3H6.5a1 1 0 0 0-1 1v16a1 1 0 0 0 1 1h11a1 1 0 0 0 1-1V7.5zM14 3v4.5h4.5M12 17.5v-6M9.3 13.8L12 11.1l2.7 2.7',
  },
  dollar: {
    line: 'M12 2.5v19M16.8 8.3C16.3 6.5 14.4 5.3 12 5.3c-2.7 0-4.7 1.3-4.7 3.3 0 4.8 9.7 2 9.7 6.9 0 2-2.1 3.3-5 3.3-2.6 0-4.6-1.2-5.1-3.2',
  },
  'happy-filled': face('M7.2 14.2l1.7-.9a3.6 3.6 0 0 0 6.2 0l1.700.9a5.5 5.5 0 0 1-9.6 0z'),
  lock: {
    line: 'M6 10.5h12a1 1 0 0 1 1 1V20a1 1 0 0 1-1 1H6a1 1 0 0 1-1-1v-8.5a1 1 0 0 1 1-1zM8 10.5V7a4 4 0 0 1 8 0v3.5',
    fill: circle(12, 15.7, 1.6),
  },
  logout: { line: 'M10 4H5.5a1 1 0 0 0-1 1v14a1 1 0 0 0 1 1H10M10 12h10.5M16 7.5l4.5 4.5-4.5 4.5' },
  'menu-vellomark': { line: 'M4 6h9M4 12h16M4 18h16', fill: circle(18.5, 6, 2.6) },
  messages: {
    line: 'M5 4h14a2 2 0 0 1 2 2v9a2 2 0 0 1-2 2h-7l-5 4v-4H5a2 2 0 0 1-2-2V6a2 2 0 0 1 2-2zM8 8.8h8M8 12.3h5',
  },
  mss: {
    line: `${circle(9, 8, 3.7)}M2.5 20c0-3.6 2.8-6 6.5-6s6.5 2.4 6.5 6M15.8 4.7a3.7 3.7 0 0 1 0 6.6M18 14.7c2.200.8 3.5 2.7 3.5 5.3`,
  },
  'neutral-face-filled': face('M8 13.9h8v1.9H8z'),
  noticeboard: {
    line: 'M4 9.5v5h3.5l8.5 4V5.5l-8.5 4zM19.3 9.3a4 4 0 0 1 0 5.4M7.5 14.5l1.3 5.5h2.7l-1.1-4.2',
  },
  offers: { line: `${calendar}M12 12.5v6M9 15.5h6` },
  payslip: { line: 'M5.5 3.5h13V21l-3.25-2L12 21l-3.25-2-3.25 2zM9 8.5h6M9 12.5h6' },
  payslips: { line: 'M4 7.5h11.5V21l-2.9-1.7L9.75 21l-2.85-1.7L4 21zM7.3 12h5M8 4h11.5v13.5M7.3 15.3h3' },
  plus: { line: plus },
  'revert-camera': {
    line: `M4.3 11a8 8 0 0 1 13.9-4.2L20 8.8M20 4v4.8h-4.8M19.7 13a8 8 0 0 1-13.9 4.2L4 15.2M4 20v-4.8h4.8`,
    fill: circle(12, 12, 2.4),
  },
  'select-all': {
    line: 'M8 4h11a1 1 0 0 1 1 1v11M5 8h10a1 1 0 0 1 1 1v10a1 1 0 0 1-1 1H5a1 1 0 0 1-1-1V9a1 1 0 0 1 1-1zM7.3 14.2l2 2 3.6-3.8',
  },
  settings: { line: `M3.5 7h8M17.5 7h3M3.5 17h3M12.5 17h8${circle(14.5, 7, 2.8)}${circle(9.5, 17, 2.8)}` },
  'sick-leave-filled': {
    fill: 'M9 3h6a2 2 0 0 1 2 2v2h3a2 2 0 0 1 2 2v10a2 2 0 0 1-2 2H4a2 2 0 0 1-2-2V9a2 2 0 0 1 2-2h3V5a2 2 0 0 1 2-2zM9 5v2h6V5zM10.9 10v2.9H8v2.2h2.9V18h2.2v-2.9H16v-2.2h-2.9V10z',
  },
  timesheets: {
    line: `M10.5 21H6a1 1 0 0 1-1-1V4a1 1 0 0 1 1-1h11a1 1 0 0 1 1 1v5M8.5 7.5h6M8.5 11.5h2.5${circle(16.5, 16.5, 4.8)}M16.5 14v2.7l1.6 1`,
  },
  transfer: { line: 'M4 8h16M16.3 4.3L20 8l-3.7 3.7M20 16H4M7.7 12.3L4 16l3.7 3.7' },
  undo: { line: 'M8.5 4.5L4 9l4.5 4.5M4 9h10.5a5.5 5.5 0 0 1 0 11H8' },
  'unhappy-filled': face('M7.2 16.4l1.700.9a3.6 3.6 0 0 1 6.2 0l1.7-.9a5.5 5.5 0 0 0-9.6 0z'),
  upload: { line: 'M12 16V4M7 9l5-5 5 5M4 15.5V19a1 1 0 0 0 1 1h14a1 1 0 0 0 1-1v-3.5' },
  'user-filled': {
    fill: `${circle(12, 7.5, 4.7)}M3 21.2C3 16.7 7 14 12 14s9 2.7 9 7.2a.8.8 0 0 1-.8.8H3.8a.8.8 0 0 1-.8-.8z`,
  },
  user: { line: person },
  'very-happy-filled': face('M6.8 13.2h10.4a5.2 5.2 0 0 1-10.4 0z'),
  'very-unhappy-filled': face('M6.8 18.2h10.4a5.2 5.2 0 0 0-10.4 0z'),
  virus: {
    line: `${circle(12, 12, 5)}M12 7V3M12 21v-4M7 12H3M21 12h-4M8.5 8.5L5.6 5.6M18.4 18.4l-2.9-2.9M8.5 15.5l-2.9 2.9M18.4 5.6l-2.9 2.9`,
    fill: circle(10.5, 11.2, 1.1) + circle(13.7, 13.2, 1.1),
  },
  warning: { line: 'M12 4L2.8 20h18.4zM12 10v4.5', fill: circle(12, 17.2, 1.1) },
} satisfies Record<string, Glyph>;

/**
 * Several names share one drawing, here and with the other maps: `ios-alert` equals `md-alert`,
 * `ios-add` equals `plus`, and `md-time` equals `clocking`. The arrows are mirrored about the
 * centre, at 12: back runs from 15 to 7.5 across and forward from 9 to 16.5, so moving one means
 * moving its partner.
 */
export const ionGlyphMap = {
  'ios-add': { line: plus },
  'ios-add-circle-outline': { line: `${ring}M12 8v8M8 12h8` },
  'ios-alert': { fill: disc + exclamationHole },
  'ios-arrow-back': { line: 'M15 4.5L7.5 12l7.5 7.5' },
  'ios-arrow-down': { line: 'M4.5 8.5L12 16l7.5-7.5' },
  'ios-arrow-forward': { line: 'M9 4.5l7.5 7.5L9 19.5' },
  'ios-arrow-up': { line: 'M4.5 15.5L12 8l7.5 7.5' },
  'ios-call': {
    line: 'M8.3 3.5H5a1.5 1.5 0 0 0-1.5 1.6C4.1 13.4 10.6 19.9 18.9 20.5a1.5 1.5 0 0 0 1.6-1.5v-3.3l-4.7-1.6-2 2.3a13 13 0 0 1-6.2-6.2l2.3-2z',
  },
  'ios-checkmark-circle': { fill: disc + tickHole },
  'ios-checkmark-circle-outline': { line: ring + smallTick },
  'ios-close': { line: cross },
  'ios-flash': { fill: 'M13.5 2L4.5 13.5h6L9.5 22l9.5-12h-6.3z' },
  'ios-funnel': { line: 'M4 4.5h16l-6.3 8V20l-3.4-2v-5.5z' },
  'ios-information-circle-outline': { line: `${ring}M12 11v5.5`, fill: circle(12, 7.7, 1.2) },
  'ios-play': { fill: triangle },
  'ios-remove': { line: 'M5 12h14' },
  'ios-remove-circle-outline': { line: `${ring}M8 12h8` },
  'ios-search': { line: `${circle(10.5, 10.5, 6.5)}M15.3 15.3L20.5 20.5` },
  'ios-square': {
    fill: 'M5 3.5h14A1.5 1.5 0 0 1 20.5 5v14a1.5 1.5 0 0 1-1.5 1.5H5A1.5 1.5 0 0 1 3.5 19V5A1.5 1.5 0 0 1 5 3.5z',
  },
  'md-alert': { fill: disc + exclamationHole },
  'md-arrow-dropleft-circle': { fill: `${disc}M14 7.5v9L8.5 12z` },
  'md-calendar': { line: calendar, fill: 'M7.5 13h4v4h-4z' },
  'md-checkmark': { line: tick },
  'md-close': { line: cross },
  'md-close-circle': {
    fill: `${disc}M7.6 9.1l1.5-1.5 2.9 2.9 2.9-2.9 1.5 1.5-2.9 2.9 2.9 2.9-1.5 1.5-2.9-2.9-2.9 2.9-1.5-1.5 2.9-2.9z`,
  },
  'md-create': { line: 'M4 20l1-4.5L16.5 4l3.5 3.5L8.5 19zM13.5 7l3.5 3.5' },
  'md-done-all': { line: 'M2 12.8l4.3 4.3M7.5 12.5l4.5 4.6L21.8 7M11.8 11.5L16 7' },
  'md-help-circle': {
    line: `${ring}M9.3 9.5a2.75 2.75 0 1 1 4.3 2.3c-1 .7-1.6 1.2-1.6 2.2`,
    fill: circle(12, 17, 1.2),
  },
  'md-menu': { line: 'M4 6h16M4 12h16M4 18h16' },
  'md-pause': { fill: 'M6 4.5h4v15H6zM14 4.5h4v15h-4z' },
  'md-play': { fill: triangle },
  'md-refresh': { line: 'M19.5 14.5A8 8 0 1 1 18.2 7L20.5 9.5M20.5 4.5v5h-5' },
  'md-share': {
    line: 'M12 15V3.5M8 7l4-4 4 4M8 10.5H6a1 1 0 0 0-1 1V20a1 1 0 0 0 1 1h12a1 1 0 0 0 1-1v-8.5a1 1 0 0 0-1-1h-2',
  },
  'md-time': { line: clock },
  'md-trash': {
    line: 'M4 7h16M9 7V4.5a.5.5 0 0 1 .5-.5h5a.5.5 0 0 1 .5.5V7M6.3 7l.7 12.6a1 1 0 0 0 1 .9h8a1 1 0 0 0 1-.9L17.7 7M10 11v5.5M14 11v5.5',
  },
} satisfies Record<string, Glyph>;

/**
 * The three dots have a radius of 2 and stand 7 apart, which leaves 3 between them, so they stay
 * separate solid shapes.
 */
export const mcGlyphMap = {
  'alert-circle-outline': { line: `${ring}M12 7.5V13`, fill: circle(12, 16.3, 1.2) },
  'check-circle-outline': { line: ring + smallTick },
  circle: { fill: disc },
  'circle-outline': { line: ring },
  'dots-vertical': { fill: circle(12, 5, 2) + circle(12, 12, 2) + circle(12, 19, 2) },
} satisfies Record<string, Glyph>;
