import { useEffect, useState } from 'react';
import type { ImageSourcePropType, ImageURISource } from 'react-native';

async function fetchImage({ uri = '', headers }: ImageURISource, signal: AbortSignal): Promise<string> {
  const response = await fetch(uri, { headers, signal });
  if (!response.ok) throw new Error(`No image: status ${response.status}`);
  return URL.createObjectURL(await response.blob());
}

const needsHeaders = (source: ImageSourcePropType): source is ImageURISource =>
  typeof source === 'object' && 'headers' in source && Boolean(source.headers);

/**
 * Fetches an image that needs request headers, because browsers can't send any for `<img>`. Returns `undefined` until
 * the image is loaded. Other sources are returned as they are.
 */
export function useImageSource(source: ImageSourcePropType, onError: () => void): ImageSourcePropType | undefined {
  const [fetched, setFetched] = useState<string>();
  // Keeps the first `source` and `onError`, so that a new render fetches nothing again. `AsyncImage` mounts a new
  // component for a new source.
  const [{ request, fail }] = useState({ request: source, fail: onError });

  useEffect(() => {
    if (!needsHeaders(request)) return undefined;
    const controller = new AbortController();
    const image = fetchImage(request, controller.signal);
    image.then(setFetched, () => controller.signal.aborted || fail());
    return () => {
      controller.abort();
      image.then(URL.revokeObjectURL, () => {});
    };
  }, [request, fail]);

  if (!needsHeaders(source)) return source;
  return fetched ? { uri: fetched } : undefined;
}
