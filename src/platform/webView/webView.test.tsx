import { render, screen } from '@testing-library/react-native';
import { links } from '@/platform/links';
import { HtmlView, SiteView } from './index';
import { HtmlView as BrowserHtmlView } from './index.web';

/**
 * Nothing here clears this mock, so the single call expected below also relies on the rows before
 * it, where `links.open` succeeds.
 */
const onLinkFailed = jest.fn();
const page = { html: '<a href="https://example.test/">More</a>', title: 'News', onLinkFailed };

it.each([
  ['a link', { url: 'https://example.test/', isTopFrame: true }, false],
  ['a link on Android', { url: 'https://example.test/' }, false],
  ['the page itself', { url: 'about:blank', isTopFrame: true }, true],
  ['a film within the page', { url: 'https://films.test/', isTopFrame: false }, true],
])('on phones, %s (%j) opens within the page: %s', (_, request, staysInside) => {
  const open = jest.spyOn(links, 'open').mockResolvedValue();
  // `spyOn` returns the existing spy if there is one, with its earlier calls. Without clearing,
  // the row for "about:blank" would still see the two links before it.
  open.mockClear();
  render(<HtmlView {...page} />);
  expect(screen.root.props.onShouldStartLoadWithRequest(request)).toBe(staysInside);
  expect(open.mock.calls).toEqual(staysInside ? [] : [[request.url]]);
});

it('reports a link that no app opens', async () => {
  jest.spyOn(links, 'open').mockRejectedValue(new Error('No phone app'));
  render(<HtmlView {...page} />);
  expect(screen.root.props.onShouldStartLoadWithRequest({ url: 'tel:900100200' })).toBe(false);
  // The rejection arrives in a microtask, so the test has to give up its turn before it counts the
  // calls.
  await Promise.resolve();
  expect(onLinkFailed).toHaveBeenCalledTimes(1);
});

it('escapes the end tag in the script of a page', () => {
  // An HTML parser ends a script at the first end tag, even inside a string. In JavaScript,
  // "<\/script>" is the same string but doesn't contain that tag.
  const script = "document.body.append('</script>')";
  render(<HtmlView {...page} script={script} />);
  expect(screen.root.props.source.html).toContain("document.body.append('<\\/script>')");
});

it("in browsers, a page can neither use the app's origin nor replace the app", () => {
  render(<BrowserHtmlView {...page} />);
  const frame = screen.UNSAFE_getByType('iframe' as never);
  // Either permission would lift one of the limits in the test's name. A missing `sandbox` fails
  // as well, because `toMatch` accepts only strings.
  expect(frame.props.sandbox).not.toMatch(/allow-(same-origin|top-navigation)/);
});

it.each<[string, string, object, string[]]>([
  ['without a page', 'HttpError', { statusCode: 404 }, ['visited', 'failed']],
  ['of a backend in trouble', 'HttpError', { statusCode: 503 }, ['visited', 'failed']],
  ['that refuses a card', 'HttpError', { statusCode: 402 }, []],
  ['that the phone has ended', 'ContentProcessDidTerminate', {}, ['failed']],
])("reports whether another company's site %s has failed", (_, event, details, expected) => {
  const calls: string[] = [];
  render(
    <SiteView
      onFailed={() => calls.push('failed')}
      onVisit={() => calls.push('visited')}
      title="Bank"
      url="https://bank.test/"
    />,
  );
  const view = screen.UNSAFE_getByType('WebView' as never);
  // Builds the name of the handler: "HttpError" calls `onHttpError`.
  view.props[`on${event}`]({ nativeEvent: { url: 'https://bank.test/', ...details } });
  // The order counts too: with status 404, the visit must be reported before the failure.
  expect(calls).toEqual(expected);
});

function openBankPage() {
  const injectJavaScript = jest.fn();
  render(<SiteView onFailed={jest.fn()} onVisit={jest.fn()} title="Bank" url="https://bank.test/" />, {
    // The test renderer has no native views. This object is what a ref gets instead, so that calls
    // of `injectJavaScript` can be seen.
    createNodeMock: () => ({ injectJavaScript }),
  });
  const { onShouldStartLoadWithRequest } = screen.UNSAFE_getByType('WebView' as never).props;
  return { follow: (url: string) => onShouldStartLoadWithRequest({ url }), injectJavaScript };
}

const extras = 'package=com.mybank;S.browser_fallback_url=https%3A%2F%2Fbank.test%2Fsms;end';

it.each<[string, string[]]>([
  ['https://bank.test/code', []],
  ['about:srcdoc', []],
  ['mybank://confirm', ['mybank://confirm']],
  [`intent://confirm?id=1#Intent;scheme=mybank;${extras}`, ['mybank://confirm?id=1']],
  ['intent:confirm#Intent;scheme=mybank;end', ['mybank:confirm']],
  ['intent:///data/secrets#Intent;scheme=file;end', []],
  ['content://contacts', []],
])("a bank's page with the link %s opens %j in other apps", (url, opened) => {
  const open = jest.spyOn(links, 'open').mockResolvedValue();
  open.mockClear();
  // The handler returns true if the page itself may load the link, which is expected only for
  // "https:" and "about:".
  expect(openBankPage().follow(url)).toBe(/^(https|about):/.test(url));
  expect(open.mock.calls.flat()).toEqual(opened);
});

it.each([
  [extras, ['location.href = "https://bank.test/sms"; true']],
  ['S.browser_fallback_url=javascript%3Aalert(1);end', []],
  ['S.browser_fallback_url=%;end', []],
])("without the bank's app, the page only goes on to a valid fallback: %s", async (given, scripts) => {
  jest.spyOn(links, 'open').mockRejectedValue(new Error('No app'));
  const { follow, injectJavaScript } = openBankPage();
  follow(`intent://confirm#Intent;scheme=mybank;${given}`);
  await Promise.resolve();
  await Promise.resolve();
  expect(injectJavaScript.mock.calls.flat()).toEqual(scripts);
});
