/** What the privacy light box can ask for. */
export const LightBoxRGPD = {
  ACCEPT_POLITICS: 'accept_politics',
  EMPLOYEE: 'employee',
  LOCATION: 'location',
  WIFI: 'wifi',
} as const;
export type LightBoxRGPD = (typeof LightBoxRGPD)[keyof typeof LightBoxRGPD];
