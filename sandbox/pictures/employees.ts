/**
 * Draws a portrait as an SVG string, laying the skin colour, hair colour and hair path of one
 * entry over a face and shoulders that stay the same.
 */
const people = [
  {
    hair: '#3B2418',
    skin: '#E8B48C',
    style: 'M30 44C26 16 74 16 70 44C66 34 34 34 30 44ZM28 42H34V66H28ZM66 42H72V66H66Z',
  },
  { hair: '#1E1A17', skin: '#B97A56', style: 'M31 40C30 18 70 18 69 40C62 30 38 30 31 40Z' },
] as const;

export function drawEmployee(number = ''): string | undefined {
  // The number counts from 1, so '2' reads index 1. The default '' becomes 0 and then index -1,
  // which gives undefined, as '3' does.
  const person = people[Number(number) - 1];
  return (
    person &&
    `<svg xmlns="http://www.w3.org/2000/svg" width="800" height="600" viewBox="-17 0 134 100"><rect x="-17" width="134" height="100" fill="#E4F3CC"/>
    <path d="M14 100C14 78 34 74 50 74C66 74 86 78 86 100Z" fill="#fff"/><path d="M32 100V80H68V100Z" fill="#1C752C"/>
    <rect x="43" y="60" width="14" height="20" rx="6" fill="${person.skin}"/><ellipse cx="50" cy="46" rx="19" ry="22" fill="${person.skin}"/>
    <path d="${person.style}" fill="${person.hair}"/><circle cx="43" cy="46" r="2"/><circle cx="57" cy="46" r="2"/>
    <path d="M42 55Q50 62 58 55" fill="none" stroke="#8A3B2E" stroke-width="2" stroke-linecap="round"/></svg>`
  );
}
