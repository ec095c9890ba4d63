/*
 * Chooses the navigation bar for a scene by its variant and hands each bar just the props it
 * takes.
 */
import type { ReactNode } from 'react';
import type { BarVariant, SceneOptions } from '@/app/router/scene';
import { BackCloseNavBar } from './BackCloseNavBar';
import { CloseNavBar } from './CloseNavBar';
import { HomeNavBar } from './HomeNavBar';
import { ListsNavBar } from './ListsNavBar';
import { LogoCloseNavBar } from './LogoCloseNavBar';
import { StandardBar } from './StandardBar';
import { TitleNavBar } from './TitleNavBar';

export type SceneBarProps = {
  bar: BarVariant;
  title: string;
  canGoBack: boolean;
  /** Called by the button that leaves the scene. */
  onBack: () => void;
  options: SceneOptions;
};

/**
 * The mapped type requires an entry for every variant, so a new `BarVariant` doesn't compile until
 * it has a bar here. The entries are called as plain functions, not rendered as components, so
 * hooks belong in the bars and not in these functions.
 */
const bars: { readonly [Name in BarVariant]: (props: SceneBarProps) => ReactNode } = {
  none: () => null,
  // The one entry that passes on `canGoBack`; the other bars don't take it into account.
  standard: (props) => <StandardBar {...props} />,
  close: ({ onBack, options }) => <CloseNavBar onPress={onBack} tint={options.closeTint} />,
  logoClose: ({ onBack }) => <LogoCloseNavBar onPress={onBack} />,
  title: ({ onBack, title }) => <TitleNavBar onPress={onBack} title={title} />,
  backClose: ({ onBack, options }) => <BackCloseNavBar onBack={onBack} tint={options.closeTint} />,
  lists: ({ onBack }) => <ListsNavBar onPress={onBack} />,
  home: () => <HomeNavBar />,
};

/** Renders the navigation bar of a scene. */
export const SceneBar = (props: SceneBarProps) => bars[props.bar](props);
