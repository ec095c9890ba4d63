import { type Article, articles } from './articles';

/** What the maker's codes begin with. */
const MAKER = '843701';

/** Of a code's first twelve digits. */
function checkDigit(digits: string): number {
  const sum = [...digits].reduce((total, digit, index) => total + Number(digit) * (index % 2 ? 3 : 1), 0);
  return (10 - (sum % 10)) % 10;
}

/** The code printed on a product's package. */
export const barcodeOf = ({ id }: Pick<Article, 'id'>): string => `${MAKER}${id}${checkDigit(MAKER + id)}`;

const byBarcode = new Map(articles.map((article) => [barcodeOf(article), article]));

export const articleWith = (barcode: string): Article | undefined => byBarcode.get(barcode);
