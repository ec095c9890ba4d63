/*
 * Scratches a mounted card row by row with simulated touches, and checks what reaches the drawing,
 * React and the backend. The first few rows may only change the line. The remaining rows cross the
 * threshold, after which one request must be sent although more touches follow.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Profiler } from 'react';
import { View } from 'react-native';
import { Path } from 'react-native-svg';
import { createTestApp } from '@/api/backend.fake';
import { setUserAccessToken } from '@/account/session/user.state';
import { renderWithStore } from '@/app/store/renderWithStore';
import { Style } from '@/ui/theme';
import { ScratchableCard } from './ScratchableCard';
import { BRUSH_WIDTH } from './scratch.rules';
import { setParticipations } from './scratches.state';

const card = { participation_id: 'A1', isUnveiled: false, isAssociated: false };

afterEach(() => jest.restoreAllMocks());

test('draws the gesture without rendering React components again, and sends the card once', async () => {
  const { store, sent } = createTestApp({});
  store.dispatch(setUserAccessToken('token'));
  store.dispatch(setParticipations({ prop: 'unscratchedParticipations', value: [card] }));
  const onRender = jest.fn();
  renderWithStore(
    store,
    <Profiler id="card" onRender={onRender}>
      <ScratchableCard card={card} onDone={() => {}} />
    </Profiler>,
  );
  // The cover is the View that handles movements. It is hidden from accessibility, so it is looked
  // up by that prop.
  const cover = screen.UNSAFE_getAllByType(View).find(({ props }) => props.onResponderMove) as typeof screen.root;
  const line = jest.spyOn(screen.UNSAFE_getByType(Path).instance, 'setNativeProps');
  // Touches the middle of a row of squares: row 2 gives 2.5 * 40 = 100. This stays clear of the
  // borders between rows.
  const touch = (event: string, x: number, row: number) =>
    fireEvent(cover, event, { nativeEvent: { locationX: x, locationY: (row + 0.5) * BRUSH_WIDTH } });
  /** Scratches a row of squares. */
  const scratch = (row: number) => {
    touch('responderGrant', 1, row);
    touch('responderMove', Style.DEVICE_WIDTH * 0.9 - 1, row);
  };
  const rows = Math.ceil(Style.DEVICE_HEIGHT / 4 / BRUSH_WIDTH);
  // Rounding down keeps the share at 30 percent or less: of 10 rows, 3 are scratched.
  const few = Math.floor(0.3 * rows);

  // Forgets the renders from mounting, so that only those caused by touches count.
  onRender.mockClear();
  for (let row = 0; row < few; row++) scratch(row);
  // Each row has a grant and a move, and each of them updates the line once.
  expect(line).toHaveBeenCalledTimes(2 * few);
  expect(onRender).not.toHaveBeenCalled();
  expect(sent).toEqual([]);

  // The asynchronous act lets the work started by the reveal settle before the requests are
  // checked.
  await act(async () => {
    for (let row = few; row < rows; row++) scratch(row);
  });
  // Requests without a body are left out. The array must match in length too, so a second sending
  // would fail here.
  expect(sent.filter(({ body }) => body)).toMatchObject([{ body: { rasca_code: 'A1' } }]);
});
