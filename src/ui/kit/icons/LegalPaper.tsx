import Svg, { G, Path, type SvgProps } from 'react-native-svg';

/** Icon: scroll of paper. It is always green. */
export const LegalPaper = (props: SvgProps) => (
  <Svg viewBox="0 0 35.16 37.25" {...props}>
    <G fill="none" stroke="#00633a" strokeLinecap="round" strokeLinejoin="round" strokeWidth={1.8}>
      <Path d="M28.5 26.5V5.5A3.6 3.6 0 0 0 24.9 1.9H5.2" />
      <Path d="M9 10H1.6V5.5A3.7 3.7 0 0 1 9 5.5V31.6A3.75 3.75 0 0 0 16.5 31.6V26.5H33.6V31.6A3.75 3.75 0 0 1 29.85 35.35H12.75" />
      <Path d="M13.5 8.2H18.5M13.5 12.7H24M13.5 17.2H24M19 21.7H24" />
    </G>
  </Svg>
);
