/** "C/ Mayor" is how many write a street. Backends that refuse a slash take "C. Mayor". */
export const plainStreet = (street: string): string => street.replace(/^\s*c\/\s*/i, 'C. ');
