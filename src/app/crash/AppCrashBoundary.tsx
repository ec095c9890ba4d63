import { Component, type ErrorInfo, type ReactNode } from 'react';
import { launchScreen } from '@/platform/splash';
import { CrashScreen } from './CrashScreen';

type Props = { onRestart: () => void; children: ReactNode };

/** Puts the restart screen in the app's place when a component fails while it is drawn. */
export class AppCrashBoundary extends Component<Props, { error: boolean }> {
  override state = { error: false };

  static getDerivedStateFromError() {
    return { error: true };
  }

  override componentDidCatch(error: Error, { componentStack }: ErrorInfo) {
    console.log('The app failed while drawing:', error);
    console.log(componentStack);
    launchScreen.hide();
  }

  override render() {
    return this.state.error ? <CrashScreen onRestart={this.props.onRestart} /> : this.props.children;
  }
}
