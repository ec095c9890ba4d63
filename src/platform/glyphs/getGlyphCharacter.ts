/** Returns the character of an icon. Throws if the font doesn't contain it. */
export function getGlyphCharacter(name: string, glyphMap: Readonly<Record<string, number | string>>): string {
  const code = glyphMap[name];
  if (code === undefined) throw new Error(`The icon font has no glyph "${name}"`);
  return typeof code === 'number' ? String.fromCodePoint(code) : code;
}
