/** Nested table of texts. */
export type Table = { readonly [name: string]: string | Table };

/** Type of a table's translation: the same keys with other texts. */
export type Translation<T> = {
  readonly [K in keyof T]: T[K] extends string ? string : Translation<T[K]>;
};

/** Keys of a table's texts and plural forms, with dots. */
export type KeyOf<T> = T extends string
  ? never
  : {
      [K in keyof T & string]: T[K] extends string
        ? K
        : T[K] extends { readonly one: string; readonly other: string }
          ? K | `${K}.${KeyOf<T[K]>}`
          : `${K}.${KeyOf<T[K]>}`;
    }[keyof T & string];

type Entry<T, Path extends string> = Path extends `${infer Head}.${infer Rest}`
  ? Head extends keyof T
    ? Entry<T[Head], Rest>
    : never
  : Path extends keyof T
    ? T[Path]
    : never;

type Placeholder<Text> = Text extends `${string}{{${infer Name}}}${infer Rest}` ? Name | Placeholder<Rest> : never;

type Needed<E> = E extends string ? Placeholder<E> : 'count' | Placeholder<E[keyof E]>;

export type TextValue = string | number;

/** Values for the placeholders of a text. Additional ones are ignored. */
export type ParamsOf<T, Path extends string> = [Needed<Entry<T, Path>>] extends [never]
  ? [params?: Readonly<Record<string, TextValue>>]
  : [params: { readonly [Name in Needed<Entry<T, Path>>]: TextValue } & Readonly<Record<string, TextValue>>];
