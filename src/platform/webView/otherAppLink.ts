type OtherAppLink = {
  /** URL that opens the other app. `undefined` if the link is unsafe or malformed. */
  appUrl?: string;
  /** The page to show if no app opens the link. */
  fallbackUrl?: string;
};

/** Some of these schemes could read files or run scripts. */
const isUnsafe = (url: string) => /^(about|blob|content|data|file|intent|javascript):/i.test(url);

const getUrlIfSafe = (url: string) => (/^[a-z][a-z\d+.-]*:/i.test(url) && !isUnsafe(url) ? url : undefined);

function decodeWebUrl(text: string): string | undefined {
  try {
    const url = decodeURIComponent(text);
    return /^https?:\/\//i.test(url) ? url : undefined;
  } catch {
    return undefined;
  }
}

/**
 * Parses a page's link to another app. `Linking` can't open Android's `intent:` links, so they become normal ones:
 * `intent://pay?id=1#Intent;scheme=mybank;package=com.mybank;end` opens `mybank://pay?id=1`.
 */
export function parseOtherAppLink(url: string): OtherAppLink {
  const [, path, extras = ''] = /^intent:(.*)#Intent;(.*)$/i.exec(url) ?? [];
  if (path === undefined) return { appUrl: getUrlIfSafe(url) };
  const valueOf = (name: string) =>
    extras
      .split(';')
      .find((extra) => extra.startsWith(`${name}=`))
      ?.slice(name.length + 1) ?? '';
  return {
    appUrl: getUrlIfSafe(`${valueOf('scheme')}:${path}`),
    fallbackUrl: decodeWebUrl(valueOf('S.browser_fallback_url')),
  };
}
