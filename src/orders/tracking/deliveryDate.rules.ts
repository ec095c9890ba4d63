/** Splits "12/05/2026 de 18:00 a 19:00" into the day and the hours. */
export function splitDeliveryDate(text = ''): { day: string; hours?: string } {
  const [day = '', range = ''] = text.split('de ');
  const [from, to] = range.split('a ');
  return { day, hours: from && to ? `${from} - ${to}` : undefined };
}
