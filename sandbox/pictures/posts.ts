import { type BannerName, banners } from './banners';

/** A picture of the blog: what a banner shows, without its words. */
export function postPicture(name: BannerName): string {
  const { from, to, still } = banners[name];
  return `<svg xmlns="http://www.w3.org/2000/svg" width="800" height="600" viewBox="0 0 320 240" font-family="Fredoka" font-weight="600">
    <linearGradient id="ground" x2="1" y2="0.7"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>
    <rect width="320" height="240" fill="url(#ground)"/><circle cx="160" cy="120" r="112" fill="#fff" opacity="0.17"/>
    <g transform="translate(60 20)">${still}</g></svg>`;
}
