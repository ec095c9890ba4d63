import { secrets } from '@/platform/secrets';
import { storage } from '@/platform/storage';
import { type Snapshot, SNAPSHOT_VERSION, migrate } from './migrations';
import type { Slice } from './slice';

// The snapshot has one storage entry for each saved slice, and one with its version.
const ROOT_KEY = 'root';
const getEntryKey = (key: string) => `${ROOT_KEY}/${key}`;
const getSecretKey = (key: string, field: string) => `${ROOT_KEY}.${key}.${field}`;

/** Android can't read entries above 2 MB: the app could then restore nothing at all. */
const MAX_CHARACTERS = 1_900_000;

type Fields = Record<string, unknown>;
type Entry = { fields: Fields; absent?: string[] };
type EntryTexts = Record<string, string | null>;

const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export const isSavedSlice = ({ unsaved }: Slice): boolean => unsaved !== true;

/** The fields of a slice that belong in the snapshot. Errors don't: after a restart, their form may be right. */
export function pickSavedFields({ unsaved, saved, secret }: Slice, state: unknown): Fields {
  const only: readonly string[] | undefined = saved;
  const excluded: readonly string[] = unsaved === true ? [] : [...unsaved, ...secret];
  const isSaved = (field: string) => (only ? only.includes(field) : !excluded.includes(field));
  return Object.fromEntries(
    Object.entries(state as Fields).filter(([field]) => isSaved(field) && !field.startsWith('error')),
  );
}

/** The fields of a slice that are kept after a crash. */
export function pickFieldsKeptAfterCrash({ keptAfterCrash }: Slice, state: unknown): Fields {
  const fields = Object.entries(state as Fields);
  return Object.fromEntries(
    fields.filter(([field]) => keptAfterCrash === true || keptAfterCrash.includes(field as never)),
  );
}

/**
 * Returns the minimum length of a value as JSON, in characters. Stops counting above `limit`. Uses plain loops: with
 * `Object.entries`, it would take as long as serializing the value.
 */
function getMinJsonLength(value: unknown, limit: number): number {
  if (typeof value === 'string') return value.length;
  if (typeof value !== 'object' || value === null) return 0;
  let length = 0;
  if (Array.isArray(value)) {
    for (let index = 0; index < value.length && length <= limit; index += 1) {
      length += getMinJsonLength(value[index], limit - length);
    }
    return length;
  }
  for (const name in value) {
    const field = (value as Fields)[name];
    if (field !== undefined) length += name.length + getMinJsonLength(field, limit - length);
    if (length > limit) break;
  }
  return length;
}

const escapeCharacter = (character: string) => `\\u${character.charCodeAt(0).toString(16).padStart(4, '0')}`;

/**
 * Returns the text of an entry, or `undefined` if it is too large. Escapes all characters that aren't ASCII: with a
 * single "€", some browsers store the whole string at two bytes per character.
 */
function serializeEntry(fields: Fields): string | undefined {
  // Large lists take long to serialize: skip them before that.
  if (getMinJsonLength(fields, MAX_CHARACTERS) > MAX_CHARACTERS) return undefined;
  const absent = Object.keys(fields).filter((field) => fields[field] === undefined);
  const text = JSON.stringify({ fields, absent } satisfies Entry).replaceAll(/[^\0-\x7F]/g, escapeCharacter);
  return text.length > MAX_CHARACTERS ? undefined : text;
}

/** Restores `undefined` fields, too. Fields that are new since the entry was written keep their initial value. */
function parseEntry(text: string): Fields {
  const entry: unknown = JSON.parse(text);
  if (!isRecord(entry) || !isRecord(entry.fields)) throw new Error('Not a saved slice');
  const absent = Array.isArray(entry.absent) ? entry.absent : [];
  return { ...entry.fields, ...Object.fromEntries(absent.map((field) => [field, undefined])) };
}

function parseSlices(entries: EntryTexts, slices: readonly Slice[]): Snapshot {
  const snapshot: Snapshot = {};
  for (const { key } of slices) {
    const text = entries[getEntryKey(key)];
    if (!text) continue;
    try {
      snapshot[key] = parseEntry(text);
    } catch (error) {
      console.warn('Could not read the saved slice', key, error);
    }
  }
  return snapshot;
}

function parseVersion(text: string | null | undefined): number {
  const entry: unknown = text ? JSON.parse(text) : {};
  return isRecord(entry) && typeof entry.version === 'number' ? entry.version : -1;
}

type SavedState = {
  snapshot: Snapshot;
  /** True if the device's entries have the current version. Otherwise, all slices must be saved together. */
  isCurrent: boolean;
};

function parseSnapshot(entries: EntryTexts, slices: readonly Slice[]): SavedState {
  try {
    const version = parseVersion(entries[ROOT_KEY]);
    if (version > SNAPSHOT_VERSION) throw new Error(`Saved by a newer app, version ${version}`);
    return { snapshot: migrate(parseSlices(entries, slices), version), isCurrent: version === SNAPSHOT_VERSION };
  } catch (error) {
    console.warn('Could not read the saved state', error);
    return { snapshot: {}, isCurrent: false };
  }
}

export const readSecret = (key: string, field: string): Promise<string | null> =>
  secrets.read(getSecretKey(key, field));

async function readSecrets({ key, secret }: Slice): Promise<Fields> {
  const fields: Fields = {};
  for (const field of secret as readonly string[]) {
    const value = await readSecret(key, field).catch((error: unknown) => {
      console.warn('Could not read the secure storage', error);
      return null;
    });
    if (value !== null) fields[field] = value;
  }
  return fields;
}

/** Loads the saved state. Skips slices that can't be parsed. Rejects if the storage fails. */
export async function loadSavedState(all: readonly Slice[]): Promise<SavedState> {
  const slices = all.filter(isSavedSlice);
  const entries = await storage.readAll([ROOT_KEY, ...slices.map(({ key }) => getEntryKey(key))]);
  // Some phones keep secrets when the app is deleted. They may belong to somebody else: ignore them.
  if (Object.values(entries).every((text) => text === null)) return { snapshot: {}, isCurrent: false };
  const { snapshot, isCurrent } = parseSnapshot(entries, slices);
  for (const slice of slices) {
    // An older version of the app may have saved fields that are `unsaved` now.
    snapshot[slice.key] = { ...pickSavedFields(slice, snapshot[slice.key] ?? {}), ...(await readSecrets(slice)) };
  }
  return { snapshot, isCurrent };
}

/** Saves the fields of the given slices in one write. Skips slices that are longer than `MAX_CHARACTERS`. */
export async function saveSlices(fieldsByKey: Readonly<Record<string, Fields>>): Promise<void> {
  const entries: Record<string, string> = {};
  for (const [key, fields] of Object.entries(fieldsByKey)) {
    const text = serializeEntry(fields);
    if (text === undefined) console.warn('Too large to be saved:', key);
    else entries[getEntryKey(key)] = text;
  }
  await storage.write({ ...entries, [ROOT_KEY]: JSON.stringify({ version: SNAPSHOT_VERSION }) });
}

export async function writeSecret(key: string, field: string, value: unknown): Promise<void> {
  const name = getSecretKey(key, field);
  await (value ? secrets.write(name, String(value)) : secrets.remove(name));
}
