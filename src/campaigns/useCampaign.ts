import { useAppSelector } from '@/app/store';

/** What the backend configures about the anniversary. */
export const useCampaign = () => useAppSelector(({ AppReducer }) => AppReducer.anniversary2020);
