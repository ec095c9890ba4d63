/*
 * Checks that `LoadStatus` shows the `error.server500` text for a failure value outside its type.
 */
import { render, screen } from '@testing-library/react-native';
import { strings } from '@/ui/texts';
import { LoadStatus } from './LoadStatus';

test('shows a general message for a failure that an older version of the app has saved', () => {
  render(<LoadStatus failure={'lost' as never} />);
  screen.getByText(strings('error.server500'));
});
