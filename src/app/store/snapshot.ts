import { secrets } from '@/platform/secrets';
import { storage } from '@/platform/storage';
import { type Snapshot, VERSION, migrate } from './migrations';
import type { Slice } from './slice';

// The snapshot is one entry a slice, and one that names its version. What can't be read is set aside, not lost.
const ROOT = 'root';
const KEPT = 'root.kept';
const nameOf = (key: string) => `${ROOT}/${key}`;
const secretName = (key: string, field: string) => `${ROOT}.${key}.${field}`;

/** Android reads no entry above two megabytes; a larger one would lock the customer out of all others. */
const MOST_CHARACTERS = 1_900_000;

type Fields = Record<string, unknown>;
type Entry = { fields: Fields; absent?: string[] };
type Entries = Record<string, string | null>;

const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export const isSaved = ({ unsaved }: Slice): boolean => unsaved !== true;

/** The fields that the snapshot holds of a slice. */
export function savedFields({ unsaved, saved, secret }: Slice, state: unknown): Fields {
  const only: readonly string[] | undefined = saved;
  const left: readonly string[] = unsaved === true ? [] : [...unsaved, ...secret];
  return Object.fromEntries(
    Object.entries(state as Fields).filter(([field]) => (only ? only.includes(field) : !left.includes(field))),
  );
}

/** The fields that outlive a crash. */
export function lastingFields({ keptAfterCrash }: Slice, state: unknown): Fields {
  const fields = Object.entries(state as Fields);
  return Object.fromEntries(
    fields.filter(([field]) => keptAfterCrash === true || keptAfterCrash.includes(field as never)),
  );
}

const escaped = (letter: string) => `\\u${letter.charCodeAt(0).toString(16).padStart(4, '0')}`;

/** In plain letters: a text with a single "€" takes a browser twice the room, and twice the time to store. */
function write(fields: Fields): string {
  const absent = Object.keys(fields).filter((field) => fields[field] === undefined);
  return JSON.stringify({ fields, absent } satisfies Entry).replaceAll(/[^\0-\x7F]/g, escaped);
}

/** A field that was absent stays so; one that the entry never knew has its first value. */
function read(text: string): Fields {
  const entry: unknown = JSON.parse(text);
  if (!isRecord(entry) || !isRecord(entry.fields)) throw new Error('Not a saved slice');
  const absent = Array.isArray(entry.absent) ? entry.absent : [];
  return { ...entry.fields, ...Object.fromEntries(absent.map((field) => [field, undefined])) };
}

async function setAside(entries: Entries): Promise<void> {
  const kept = Object.entries(entries).filter((entry): entry is [string, string] => entry[1] !== null);
  await storage.write(Object.fromEntries(kept.map(([name, text]) => [name.replace(ROOT, KEPT), text])));
}

async function readSlices(entries: Entries, slices: readonly Slice[]): Promise<Snapshot> {
  const snapshot: Snapshot = {};
  for (const { key } of slices) {
    const name = nameOf(key);
    const text = entries[name];
    if (!text) continue;
    try {
      snapshot[key] = read(text);
    } catch (error) {
      console.warn('Set aside: the saved', key, error);
      await setAside({ [name]: text });
    }
  }
  return snapshot;
}

function versionOf(text: string | null | undefined): number {
  const entry: unknown = text ? JSON.parse(text) : {};
  return isRecord(entry) && typeof entry.version === 'number' ? entry.version : -1;
}

type Saved = {
  /** By slice: fields to lay over the first state. */
  snapshot: Snapshot;
  /** The entries are as this version writes them: one that is written anew fits the others. */
  isCurrent: boolean;
};

async function readSnapshot(entries: Entries, slices: readonly Slice[]): Promise<Saved> {
  try {
    const version = versionOf(entries[ROOT]);
    if (version > VERSION) throw new Error(`Saved by a newer app, version ${version}`);
    return { snapshot: migrate(await readSlices(entries, slices), version), isCurrent: version === VERSION };
  } catch (error) {
    console.warn('Set aside: the saved state', error);
    await setAside(entries);
    return { snapshot: {}, isCurrent: false };
  }
}

export const readSecret = (key: string, field: string): Promise<string | null> => secrets.read(secretName(key, field));

async function readSecrets({ key, secret }: Slice): Promise<Fields> {
  const fields: Fields = {};
  for (const field of secret as readonly string[]) {
    const value = await readSecret(key, field).catch((error: unknown) => {
      console.warn('No answer from the secure storage', error);
      return null;
    });
    if (value !== null) fields[field] = value;
  }
  return fields;
}

/** Fails only when the storage itself can't be read. */
export async function readSaved(all: readonly Slice[]): Promise<Saved> {
  const slices = all.filter(isSaved);
  const entries = await storage.readAll([ROOT, ...slices.map(({ key }) => nameOf(key))]);
  // Some phones keep an app's secrets when it is removed: they aren't those of who installs it anew.
  if (Object.values(entries).every((text) => text === null)) return { snapshot: {}, isCurrent: false };
  const { snapshot, isCurrent } = await readSnapshot(entries, slices);
  for (const slice of slices) {
    // An older app may have saved what is no longer to be saved.
    snapshot[slice.key] = { ...savedFields(slice, snapshot[slice.key] ?? {}), ...(await readSecrets(slice)) };
  }
  return { snapshot, isCurrent };
}

/** Writes the given slices' saved fields together, the version last. */
export async function writeSaved(fieldsByKey: Readonly<Record<string, Fields>>): Promise<void> {
  const entries = Object.entries(fieldsByKey).map(([key, fields]) => [nameOf(key), write(fields)] as const);
  const fitting = entries.filter(([name, text]) => {
    const fits = text.length <= MOST_CHARACTERS;
    if (!fits) console.warn('Too large to be saved:', name);
    return fits;
  });
  await storage.write({ ...Object.fromEntries(fitting), [ROOT]: JSON.stringify({ version: VERSION }) });
}

export async function writeSecret(key: string, field: string, value: unknown): Promise<void> {
  const name = secretName(key, field);
  await (value ? secrets.write(name, String(value)) : secrets.remove(name));
}
