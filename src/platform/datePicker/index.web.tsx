import { type CSSProperties, useEffect, useRef, useState } from 'react';
import { systemFont } from '@/ui/kit/systemFont';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { swapDateFormat } from './dateText';
import type { DatePicker as PlatformDatePicker } from './types';

export type * from './types';

/** Years of three digits and fewer only come up while a year is being typed. */
const EARLIEST = '1000-01-01';

const box: CSSProperties = { position: 'absolute', inset: 0, display: 'flex', alignItems: 'center' };

/** Browsers write dates in an order of their own, so their field lies unseen over the app's text until one types. */
const field: CSSProperties = {
  position: 'absolute',
  // Leaves the box its edge, which shows the focus.
  inset: '2px 0',
  boxSizing: 'border-box',
  width: '100%',
  height: 'calc(100% - 4px)',
  margin: 0,
  padding: '0 10px',
  border: 0,
  outline: 'none',
  font: `${Style.FONT_SIZE}px ${systemFont}`,
  color: Colors.primary,
  background: Colors.white,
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
  const [isTyping, setIsTyping] = useState(false);
  const written = swapDateFormat(date, '-');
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
        max={latest && swapDateFormat(latest, '-')}
        min={EARLIEST}
        onBlur={({ target }) => {
          target.value = written;
          setIsTyping(false);
        }}
        onChange={({ target }) => {
          if (target.value && target.validity.valid) onPick(swapDateFormat(target.value, '/'));
        }}
        onClick={({ currentTarget }) => openCalendar(currentTarget)}
        onKeyDown={() => setIsTyping(true)}
        ref={input}
        style={{ ...field, opacity: isTyping ? 1 : 0 }}
        type="date"
      />
    </div>
  );
};
