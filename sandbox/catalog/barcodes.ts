import { type Article, articles } from './articles';

/** First digits of the products' barcodes. */
const BARCODE_PREFIX = '843701';

/** Last digit of an EAN-13 barcode, from the first twelve. */
function getCheckDigit(digits: string): number {
  const sum = [...digits].reduce((total, digit, index) => total + Number(digit) * (index % 2 ? 3 : 1), 0);
  return (10 - (sum % 10)) % 10;
}

/** EAN-13 barcode on the article's package. */
export const getBarcode = ({ id }: Pick<Article, 'id'>): string =>
  `${BARCODE_PREFIX}${id}${getCheckDigit(BARCODE_PREFIX + id)}`;

const byBarcode = new Map(articles.map((article) => [getBarcode(article), article]));

export const findByBarcode = (barcode: string): Article | undefined => byBarcode.get(barcode);
