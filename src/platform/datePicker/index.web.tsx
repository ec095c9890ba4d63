import { type CSSProperties, useEffect, useRef } from 'react';
import { turned } from './dateText';
import type { DatePicker as PlatformDatePicker } from './types';

export type * from './types';

/** Years of three digits and fewer only come up while a year is being typed. */
const EARLIEST = '1000-01-01';

const box: CSSProperties = { position: 'absolute', inset: 0, display: 'flex', alignItems: 'center' };

/** Browsers write dates in an order of their own, so their field lies unseen over the app's text. */
const unseen: CSSProperties = {
  position: 'absolute',
  inset: 0,
  boxSizing: 'border-box',
  width: '100%',
  height: '100%',
  margin: 0,
  border: 0,
  opacity: 0,
  cursor: 'pointer',
};

function openCalendar(input: HTMLInputElement) {
  try {
    input.showPicker();
  } catch {
    // Older browsers open it by themselves, or let the date be typed.
  }
}

export const DatePicker: PlatformDatePicker = ({ name, children, date, latest, onPick, error }) => {
  const input = useRef<HTMLInputElement>(null);
  const written = turned(date, '-');
  // The input isn't controlled: that would undo a date that is typed part by part.
  useEffect(() => {
    if (input.current) input.current.value = written;
  }, [written]);

  return (
    <div style={box}>
      {children}
      <input
        aria-describedby={error?.id}
        aria-invalid={error !== undefined}
        aria-label={name}
        max={latest && turned(latest, '-')}
        min={EARLIEST}
        onBlur={({ target }) => {
          target.value = written;
        }}
        onChange={({ target }) => {
          if (target.value && target.validity.valid) onPick(turned(target.value, '/'));
        }}
        onClick={({ currentTarget }) => openCalendar(currentTarget)}
        ref={input}
        style={unseen}
        type="date"
      />
    </div>
  );
};
