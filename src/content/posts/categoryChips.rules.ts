/** A category to choose posts by. */
export type CategoryChip = {
  /** The chip's place among the others. */
  category_id: number;
  label: string;
  /** The chip is chosen. */
  enable: boolean;
};

type Post = { categories?: string[] };

/** One chip for each category of the posts, in the order in which they are first met; none is chosen. */
export function getCategoryChips(posts: readonly Post[]): CategoryChip[] {
  const labels = posts.flatMap(({ categories }) => categories ?? []).filter((label) => label?.trim());
  return [...new Set(labels)].map((label, category_id) => ({ category_id, label, enable: false }));
}

/** Chooses a chip in place of any other; the chosen one is let go. */
export function toggleChip(chips: CategoryChip[], { category_id }: CategoryChip): void {
  for (const chip of chips) chip.enable = chip.category_id === category_id && !chip.enable;
}

export function uncheckChips(chips: CategoryChip[]): void {
  for (const chip of chips) chip.enable = false;
}
