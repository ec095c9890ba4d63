import { useAppDispatch } from '@/app/store';
import { getUniversalLink } from './getUniversalLink';
import { useCloseAndRun } from './useCloseAndRun';

/** Renders nothing: closes itself, and then handles a deep link. */
export function UniversalLinkLightBox({ url }: { url: string }) {
  const dispatch = useAppDispatch();
  useCloseAndRun(() => void dispatch(getUniversalLink(url)));
  return null;
}
