import { useEffect, useState } from 'react';
import type { ImageSourcePropType, ImageURISource } from 'react-native';

async function fetchImage({ uri = '', headers }: ImageURISource, signal: AbortSignal): Promise<string> {
  const response = await fetch(uri, { headers, signal });
  if (!response.ok) throw new Error(`No image: status ${response.status}`);
  return URL.createObjectURL(await response.blob());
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
