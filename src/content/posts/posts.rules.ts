import type { Id } from '@/api/parser';
import { DateHelper } from '@/ui/format/DateHelper';

/** A post of the chain's blog: news or a recipe. */
export type BlogPost = {
  post_id: Id;
  title?: string;
  image?: string;
  /** Starts with "DD/MM/YYYY". */
  published_at?: string;
  categories?: string[];
  content?: string;
};

const DATE_FORMAT = 'DD/MM/YYYY';

/** Formats the date in the app's language: "05 March 2021". Returns '' without a date. */
export const getDateTimeNews = ({ published_at = '' }: Pick<BlogPost, 'published_at'>): string =>
  [DateHelper.getDayFromParam, DateHelper.getMonthFromParam, DateHelper.getYearFromParam]
    .map((part) => part(published_at, DATE_FORMAT))
    .join(' ')
    .trim();
