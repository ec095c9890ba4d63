import { useAppDispatch } from '@/app/store';
import { getUniversalLink } from './getUniversalLink';
import { usePassage } from './usePassage';

export function UniversalLinkLightBox({ url }: { url: string }) {
  const dispatch = useAppDispatch();
  usePassage(() => void dispatch(getUniversalLink(url)));
  return null;
}
