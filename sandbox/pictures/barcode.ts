const bars = [
  '0001101',
  '0011001',
  '0010011',
  '0111101',
  '0100011',
  '0110001',
  '0101111',
  '0111011',
  '0110111',
  '0001011',
];

/** For each first digit of a barcode: "1" marks the digits of the left half that are drawn inverted and mirrored. */
const mirroredDigits = [
  '000000',
  '001011',
  '001101',
  '001110',
  '010011',
  '011001',
  '011100',
  '010101',
  '010110',
  '011010',
];

const invertBits = (modules: string) => [...modules].map((module) => (module === '1' ? '0' : '1')).join('');
const reverseBits = (modules: string) => [...modules].toReversed().join('');

function encodeBarcode(code: string): string {
  const [first = 0, ...digits] = [...code].map(Number);
  const written = digits.map((digit) => bars[digit] ?? '');
  const left = written
    .slice(0, 6)
    .map((modules, index) => (mirroredDigits[first]?.[index] === '1' ? reverseBits(invertBits(modules)) : modules));
  return `101${left.join('')}01010${written.slice(6).map(invertBits).join('')}101`;
}

/** Draws an EAN-13 barcode, with the margin that scanners need. */
export function drawBarcode(code = ''): string {
  const drawn = [...encodeBarcode(code)].map((module, x) =>
    module === '1' ? `<path d="M${x + 11} 6h1v56h-1z"/>` : '',
  );
  return `<svg xmlns="http://www.w3.org/2000/svg" width="468" height="312" viewBox="0 0 117 78" shape-rendering="crispEdges"><path fill="#fff" d="M0 0h117v78H0z"/>${drawn.join('')}<text x="58.5" y="73" font-family="Fredoka" font-size="10" text-anchor="middle">${code}</text></svg>`;
}
