import { type CSSProperties } from 'react';
import { systemFont } from '@/ui/kit/systemFont';
import { InputSize, SizeType, Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import type { SelectComponent } from './types';

export type * from './types';

const arrow = (color: string) => {
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 16 16" fill="none" stroke="${color}" stroke-width="2" stroke-linecap="round" stroke-linejoin="round"><path d="m3 5.5 5 5 5-5"/></svg>`;
  return `url('data:image/svg+xml,${encodeURIComponent(drawing)}') no-repeat right 14px center / 16px`;
};

const EMPTY_LABEL = '\u00A0';

const style: CSSProperties = {
  boxSizing: 'border-box',
  width: '100%',
  height: '100%',
  minHeight: InputSize.INPUT_LAYOUT_TEXT,
  padding: '0 40px 0 10px',
  border: 0,
  borderRadius: SizeType.BORDER_RADIUS,
  outline: 'none',
  // Browsers make disabled fields transparent. Here, the box around the field shows that it is disabled.
  opacity: 1,
  appearance: 'none',
  font: `${Style.FONT_SIZE}px ${systemFont}`,
  textOverflow: 'ellipsis',
};

export const Select: SelectComponent = ({
  name,
  options,
  chosen,
  onChoose,
  disabled,
  color,
  arrowColor = Colors.primary,
  error,
}) => (
  <select
    aria-describedby={error?.id}
    aria-invalid={error !== undefined}
    aria-label={name}
    disabled={disabled}
    onChange={({ target }) => onChoose(Number(target.value))}
    style={{ ...style, color, background: arrow(arrowColor), cursor: disabled ? 'default' : 'pointer' }}
    value={chosen}
  >
    {chosen < 0 && (
      <option hidden value={chosen}>
        {EMPTY_LABEL}
      </option>
    )}
    {options.map((label, position) => (
      <option key={String(position)} style={{ color: Colors.primaryText }} value={position}>
        {label}
      </option>
    ))}
  </select>
);
