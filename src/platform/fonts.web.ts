const faces = ['Lato-Regular', 'Lato-Bold'];

/** Text shows at once in the browser's font and changes over when ours has arrived. */
export function installFonts(): void {
  if (typeof document === 'undefined') return;
  const style = document.createElement('style');
  style.textContent = faces
    .map(
      (face) =>
        `@font-face{font-family:${face};src:url(/fonts/${face}.woff2) format("woff2");font-display:swap}`,
    )
    .join('');
  document.head.append(style);
}
