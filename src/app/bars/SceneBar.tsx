import type { ReactNode } from 'react';
import type { Bar, SceneOptions } from '@/app/router/scene';
import { BackCloseNavBar } from './BackCloseNavBar';
import { CloseNavBar } from './CloseNavBar';
import { HomeNavBar } from './HomeNavBar';
import { ListsNavBar } from './ListsNavBar';
import { LogoCloseNavBar } from './LogoCloseNavBar';
import { StandardBar } from './StandardBar';
import { TitleNavBar } from './TitleNavBar';

export type SceneBarProps = {
  bar: Bar;
  title: string;
  canGoBack: boolean;
  /** What the bar's back control runs. */
  onBack: () => void;
  options: SceneOptions;
  /** Draws the right side in place of the one that the options name. */
  renderRight?: () => ReactNode;
};

const bars: { readonly [Name in Bar]: (props: SceneBarProps) => ReactNode } = {
  none: () => null,
  standard: (props) => <StandardBar {...props} />,
  close: ({ onBack, options }) => <CloseNavBar onPress={onBack} tint={options.closeTint} />,
  logoClose: ({ onBack }) => <LogoCloseNavBar onPress={onBack} />,
  title: ({ onBack, title }) => <TitleNavBar onPress={onBack} title={title} />,
  backClose: ({ onBack, options }) => <BackCloseNavBar onBack={onBack} tint={options.closeTint} />,
  lists: ({ onBack }) => <ListsNavBar onPress={onBack} />,
  home: () => <HomeNavBar />,
};

/** The navigation bar that a scene names. */
export const SceneBar = (props: SceneBarProps) => bars[props.bar](props);
