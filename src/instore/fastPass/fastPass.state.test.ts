/*
 * Checks that clearing the slice, whether by its own action or by the app-wide one for personal
 * data, returns every field to its initial value except `idInterval`, which keeps its 12.
 */
import { clearPersonalData } from '@/app/store/slice';
import { FastPassReducer, clearFastPass, postFastPassBookSuccess, setFastPassState } from './fastPass.state';

const { reducer, initial } = FastPassReducer;

test.each([clearFastPass(), clearPersonalData()])('$type empties the booking and keeps its poll', (clear) => {
  const booked = reducer(initial, postFastPassBookSuccess({ id: 4, people: 2, qr: 'a.png' }));
  expect(booked).toMatchObject({ isActive: true, id: 4, people: 2, qr: 'a.png' });
  const polled = reducer(booked, setFastPassState({ prop: 'idInterval', value: 12 }));
  expect(reducer(polled, clear)).toEqual({ ...initial, idInterval: 12 });
});
