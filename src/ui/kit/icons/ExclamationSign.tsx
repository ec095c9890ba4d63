import Svg, { Path, type SvgProps } from 'react-native-svg';

/** Icon: letter "i" in a circle. */
export const ExclamationSign = (props: SvgProps) => (
  <Svg viewBox="0 0 512 512" {...props}>
    <Path
      d="M256 0a256 256 0 0 1 0 512a256 256 0 0 1 0-512ZM256 40a216 216 0 0 0 0 432a216 216 0 0 0 0-432Z"
      fillRule="evenodd"
    />
    <Path d="M256 120a32 32 0 0 1 0 64a32 32 0 0 1 0-64Z" />
    <Path d="M206 222H280V356H308V392H204V356H232V258H206Z" />
  </Svg>
);
