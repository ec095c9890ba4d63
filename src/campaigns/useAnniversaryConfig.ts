import { useAppSelector } from '@/app/store';

/** Returns the backend's configuration of the anniversary campaign. */
export const useAnniversaryConfig = () => useAppSelector(({ AppReducer }) => AppReducer.anniversary2020);
