import { useAppSelector } from '@/app/store';

/** What the backend configures about the anniversary. */
export const useAnniversaryConfig = () => useAppSelector(({ AppReducer }) => AppReducer.anniversary2020);
