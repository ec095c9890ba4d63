/** Replaces "C/ Mayor" with "C. Mayor", because the backend may refuse a slash. */
export const toBackendStreet = (street: string): string => street.replace(/^\s*c\/\s*/i, 'C. ');
