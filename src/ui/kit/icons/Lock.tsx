import Svg, { Path, type SvgProps } from 'react-native-svg';

/** Icon: closed padlock. It is always grey. */
export const Lock = (props: SvgProps) => (
  <Svg viewBox="0 0 120 130" {...props}>
    <Path
      d="M24 54V40a36 36 0 0 1 72 0V54h4a12 12 0 0 1 12 12V116a12 12 0 0 1-12 12H20a12 12 0 0 1-12-12V66a12 12 0 0 1 12-12ZM39 54H81V40a21 21 0 0 0-42 0ZM60 74a11 11 0 0 0-6 20.2V106a6 6 0 0 0 12 0V94.2A11 11 0 0 0 60 74Z"
      fill="#b0b0b0"
      fillRule="evenodd"
    />
  </Svg>
);
