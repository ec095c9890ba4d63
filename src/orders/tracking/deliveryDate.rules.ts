/** "12/05/2026 de 18:00 a 19:00": on which day a delivery comes, and between which hours. */
export function readDeliveryDate(text = ''): { day: string; hours?: string } {
  const [day = '', range = ''] = text.split('de ');
  const [from, to] = range.split('a ');
  return { day, hours: from && to ? `${from} - ${to}` : undefined };
}
