import Svg, { Path, type SvgProps } from 'react-native-svg';

export const GiftBox = (props: SvgProps) => (
  <Svg viewBox="0 0 512 512" {...props}>
    <Path d="M48 240H80V464H432V240H464V480a16 16 0 0 1-16 16H64a16 16 0 0 1-16-16Z" />
    <Path
      d="M32 144H480a16 16 0 0 1 16 16V240a16 16 0 0 1-16 16H32a16 16 0 0 1-16-16V160a16 16 0 0 1 16-16ZM48 176V224H464V176Z"
      fillRule="evenodd"
    />
    <Path
      d="M256 160H160C119 160 88 129 88 88S118 16 156 16C212 16 245 88 256 160ZM217 128C203 84 183 48 156 48C134 48 120 66 120 88S136 128 160 128Z"
      fillRule="evenodd"
    />
    <Path
      d="M256 160H352C393 160 424 129 424 88S394 16 356 16C300 16 267 88 256 160ZM295 128C309 84 329 48 356 48C378 48 392 66 392 88S376 128 352 128Z"
      fillRule="evenodd"
    />
    <Path d="M240 160H272V480H240Z" />
  </Svg>
);
