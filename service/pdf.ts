/**
 * Builds a small PDF by hand: the text goes into one content stream, the objects are joined in
 * order, and a table of their positions closes the file. Escaping leaves one-byte characters only,
 * so string lengths can serve as byte lengths.
 */
const escapeText = (value: string): string =>
  value
    .replace(/[–—]/g, '-')
    .replace(/[^\x20-\x7e]/g, '?')
    .replace(/[\\()]/g, '\\$&');

/** A one-page document with a title and lines of text. */
export const pdf = (title: string, lines: string[]): Buffer => {
  const text = [
    'BT /F1 20 Tf 60 770 Td 18 TL',
    `(${escapeText(title)}) Tj /F1 11 Tf T*`,
    ...lines.map((line) => `T* (${escapeText(line)}) Tj`),
    'ET',
  ].join('\n');
  // References such as `3 0 R` count this array from 1, so its order is fixed.
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>',
    `<< /Length ${text.length} >>\nstream\n${text}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
  ];
  let file = '%PDF-1.4\n';
  // Each offset is taken before its object is appended.
  const places = objects.map((object, i) => {
    const place = file.length;
    file += `${i + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(place).padStart(10, '0')} 00000 n \n`;
  });
  const size = objects.length + 1;
  const table = `xref\n0 ${size}\n0000000000 65535 f \n${places.join('')}`;
  return Buffer.from(
    `${file}${table}trailer << /Size ${size} /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF\n`,
    'latin1',
  );
};
