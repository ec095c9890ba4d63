/** Key of a time slot. The same id can appear on several dates. */
export type SlotKey = { id: string | number; date: string };

export const matchesSlot =
  ({ id, date }: SlotKey) =>
  (slot: SlotKey): boolean =>
    String(slot.id) === String(id) && slot.date === date;
