import Svg, { Path, type SvgProps } from 'react-native-svg';

/** Icon: shopping bag in motion. */
export const DeliveryConditions = (props: SvgProps) => (
  <Svg viewBox="0 0 158.28 160.08" {...props}>
    <Path
      d="M52.5 8A4.5 4.5 0 0 1 60.85 5.68 49.19 49.19 0 0 0 145.15 5.68 4.5 4.5 0 0 1 153.5 8V146a10 10 0 0 1-10 10H62.5a10 10 0 0 1-10-10ZM61.5 21.1V145.5a1.5 1.5 0 0 0 1.5 1.5H143a1.5 1.5 0 0 0 1.5-1.5V21.1A58.19 58.19 0 0 1 61.5 21.1Z"
      fillRule="evenodd"
    />
    <Path d="M18.5 47.5H37.5a4.5 4.5 0 0 1 0 9H18.5a4.5 4.5 0 0 1 0-9Z" />
    <Path d="M6.5 79.5H37.5a4.5 4.5 0 0 1 0 9H6.5a4.5 4.5 0 0 1 0-9Z" />
    <Path d="M26.5 111.5H37.5a4.5 4.5 0 0 1 0 9H26.5a4.5 4.5 0 0 1 0-9Z" />
  </Svg>
);
