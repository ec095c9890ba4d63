/** What a time slot is known by: its id is unique within its date only. */
export type SlotKey = { id: string | number; date: string };

export const isSlot =
  ({ id, date }: SlotKey) =>
  (slot: SlotKey): boolean =>
    String(slot.id) === String(id) && slot.date === date;
