import Svg, { Path, type SvgProps } from 'react-native-svg';

/** Icon: letter "i" in a circle. Set its color with `fill`. */
export const Information = (props: SvgProps) => (
  <Svg fill="none" viewBox="0 0 24 24" {...props}>
    <Path
      d="M12 2a10 10 0 0 1 0 20a10 10 0 0 1 0-20ZM12 4a8 8 0 0 0 0 16a8 8 0 0 0 0-16ZM12 6.7a1.2 1.2 0 0 1 0 2.4a1.2 1.2 0 0 1 0-2.4ZM11 11a1 1 0 0 1 2 0V16a1 1 0 0 1-2 0Z"
      fillRule="evenodd"
    />
  </Svg>
);
