/** Key of a time slot. Its id is only unique for one date. */
export type SlotKey = { id: string | number; date: string };

export const matchesSlot =
  ({ id, date }: SlotKey) =>
  (slot: SlotKey): boolean =>
    String(slot.id) === String(id) && slot.date === date;
