import { type CSSProperties, useEffect, useRef, useState } from 'react';
import { systemFont } from '@/ui/kit/systemFont';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { swapDateFormat } from './dateText';
import type { DatePickerComponent } from './types';

export type * from './types';

/** Ignores incomplete years: typing "1985" passes through the years 1, 19 and 198. */
const MIN_DATE = '1000-01-01';

const boxStyle: CSSProperties = { position: 'absolute', inset: 0, display: 'flex', alignItems: 'center' };

/**
 * The browser's input has a date format of its own, so it is invisible above the app's text until the customer types.
 */
const inputStyle: CSSProperties = {
  position: 'absolute',
  // Don't cover the edge of the box: it shows the focus.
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
    // Older browsers open the calendar automatically, or let customers type the date.
  }
}

export const DatePicker: DatePickerComponent = ({ name, children, date, maxDate, onPick, error }) => {
  const input = useRef<HTMLInputElement>(null);
  const [isTyping, setIsTyping] = useState(false);
  const isoDate = swapDateFormat(date, '-');
  // Don't control the input: that would reset a partly typed date.
  useEffect(() => {
    if (input.current) input.current.value = isoDate;
  }, [isoDate]);

  return (
    <div style={boxStyle}>
      {children}
      <input
        aria-describedby={error?.id}
        aria-invalid={error !== undefined}
        aria-label={name}
        max={maxDate && swapDateFormat(maxDate, '-')}
        min={MIN_DATE}
        onBlur={({ target }) => {
          target.value = isoDate;
          setIsTyping(false);
        }}
        onChange={({ target }) => {
          if (target.value && target.validity.valid) onPick(swapDateFormat(target.value, '/'));
        }}
        onClick={({ currentTarget }) => openCalendar(currentTarget)}
        onKeyDown={() => setIsTyping(true)}
        ref={input}
        style={{ ...inputStyle, opacity: isTyping ? 1 : 0 }}
        type="date"
      />
    </div>
  );
};
