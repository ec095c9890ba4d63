import Svg, { Path, type SvgProps } from 'react-native-svg';

const leaf =
  'M256 270C196 222 150 172 150 112C150 68 180 38 216 38C234 38 248 46 256 58C264 46 278 38 296 38C332 38 362 68 362 112C362 172 316 222 256 270ZM256 228C298 190 330 152 330 112C330 86 316 70 296 70C278 70 266 84 256 106C246 84 234 70 216 70C196 70 182 86 182 112C182 152 214 190 256 228Z';

/** Icon: clover leaf. */
export const Trebol = (props: SvgProps) => (
  <Svg viewBox="0 0 512 512" {...props}>
    <Path d={leaf} fillRule="evenodd" />
    <Path d={leaf} fillRule="evenodd" transform="rotate(-108 256 270)" />
    <Path d={leaf} fillRule="evenodd" transform="rotate(108 256 270)" />
    <Path d="M240 262C242 352 262 432 322 498a16 16 0 0 0 24-22C294 420 274 350 272 262Z" />
  </Svg>
);
