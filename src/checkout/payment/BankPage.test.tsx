/*
 * Checks that an HTTP error offers a retry on a page of the bank, but ends the payment at the
 * success URL.
 */
import { act, render, screen } from '@testing-library/react-native';
import { strings } from '@/ui/texts';
import { BankPage } from './BankPage';

const success = 'https://shop.test/paid';
const onEnd = jest.fn();

test.each<[string, string, boolean[]]>([
  ['a page of the bank offers a retry', 'https://bank.test/code', []],
  ["the success URL counts as the page's end", success, [true]],
])('after an HTTP error, %s', (_, url, ends) => {
  // The rows share `onEnd`, so calls from the previous row must be cleared.
  onEnd.mockClear();
  render(
    <BankPage
      failureUrl="https://shop.test/failed"
      onEnd={onEnd}
      onRetry={jest.fn()}
      successUrl={success}
      title="Bank"
      url="https://bank.test/"
    />,
  );
  const view = screen.UNSAFE_getByType('WebView' as never);
  // No navigation event is sent, so the error alone has to report the visit.
  act(() => void view.props.onHttpError({ nativeEvent: { url, statusCode: 404 } }));
  expect(onEnd.mock.calls.flat()).toEqual(ends);
  expect(screen.queryAllByText(strings('button.retry'))).toHaveLength(ends.length > 0 ? 0 : 1);
});
