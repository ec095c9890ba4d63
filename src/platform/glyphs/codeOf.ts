/** The character under which an icon font holds a glyph. */
export function codeOf(name: string, glyphMap: Readonly<Record<string, number | string>>): string {
  const code = glyphMap[name];
  if (code === undefined) throw new Error(`The icon font has no glyph "${name}"`);
  return typeof code === 'number' ? String.fromCodePoint(code) : code;
}
