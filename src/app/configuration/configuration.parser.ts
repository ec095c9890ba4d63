import { type Parser, flag, id, isRecord, listOf, record, text } from '@/api/parser';

type FieldParsers<Value> = { readonly [Name in keyof Value]?: Parser<NonNullable<Value[Name]>> };

/** Parses an object. Fields without a parser in `fieldParsers` are parsed as strings. */
export const objectOfStrings =
  <Value extends object>(fieldParsers: FieldParsers<Value> = {}): Parser<Value> =>
  (received, onDrop) =>
    isRecord(received)
      ? record<Value>(
          {},
          { ...Object.fromEntries(Object.keys(received).map((name) => [name, stringOrEmpty])), ...fieldParsers },
        )(received, onDrop)
      : undefined;

export const listOfStringObjects = <Value extends object>(
  fieldParsers?: FieldParsers<Value>,
): Parser<readonly Value[]> => listOf(objectOfStrings<Value>(fieldParsers));

/** A string that may be empty. Numbers become strings. */
export const stringOrEmpty: Parser<string> = (sent) => (sent === '' ? sent : text(sent));
/** A string. Numbers are dropped as malformed. */
export const onlyString: Parser<string> = (sent) => (typeof sent === 'string' ? sent : undefined);
/** A number or a string. Keeps its type. */
export const numberOrString = id;
export const enabledField = { enabled: flag };
