/** Filter chip for a category. */
export type CategoryChip = {
  /** Position of the category, used as its id: the backend only sends names. */
  category_id: number;
  label: string;
  /** True if the chip is selected. */
  enable: boolean;
};

type Post = { categories?: string[] };

/** Returns one chip per category, in the order of their first appearance. None is selected. */
export function getCategoryChips(posts: readonly Post[]): CategoryChip[] {
  const labels = posts.flatMap(({ categories }) => categories ?? []).filter((label) => label?.trim());
  return [...new Set(labels)].map((label, category_id) => ({ category_id, label, enable: false }));
}

/** Selects a chip and deselects the others. If the chip is already selected, deselects it. */
export function toggleChip(chips: CategoryChip[], { category_id }: CategoryChip): void {
  for (const chip of chips) chip.enable = chip.category_id === category_id && !chip.enable;
}

export function uncheckChips(chips: CategoryChip[]): void {
  for (const chip of chips) chip.enable = false;
}
