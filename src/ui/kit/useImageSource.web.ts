import { useEffect, useState } from 'react';
import type { ImageSourcePropType, ImageURISource } from 'react-native';

async function fetchPicture({ uri = '', headers }: ImageURISource, signal: AbortSignal): Promise<string> {
  const answer = await fetch(uri, { headers, signal });
  if (!answer.ok) throw new Error(`No picture: status ${answer.status}`);
  return URL.createObjectURL(await answer.blob());
}

const needsHeaders = (source: ImageSourcePropType): source is ImageURISource =>
  typeof source === 'object' && 'headers' in source && Boolean(source.headers);

/** Browsers send no headers of ours with a picture: one that needs them is fetched, and drawn from memory. */
export function useImageSource(source: ImageSourcePropType, onError: () => void): ImageSourcePropType | undefined {
  const [fetched, setFetched] = useState<string>();
  // The first source and its listener: another source comes with another picture.
  const [{ request, fail }] = useState({ request: source, fail: onError });

  useEffect(() => {
    if (!needsHeaders(request)) return undefined;
    const stop = new AbortController();
    const picture = fetchPicture(request, stop.signal);
    picture.then(setFetched, () => stop.signal.aborted || fail());
    return () => {
      stop.abort();
      picture.then(URL.revokeObjectURL, () => {});
    };
  }, [request, fail]);

  if (!needsHeaders(source)) return source;
  return fetched ? { uri: fetched } : undefined;
}
