/** Phones carry the font in the app package: there is nothing to load. */
export function installFonts(): void {}
