import { Component, type ErrorInfo, type ReactNode } from 'react';
import { launchScreen } from '@/platform/splash';
import { CrashScreen } from './CrashScreen';

type Props = { onRestart: () => void; children: ReactNode };

/** The app's error boundary: shows the restart screen if a component throws while it renders. */
export class AppCrashBoundary extends Component<Props, { error: boolean }> {
  override state = { error: false };

  static getDerivedStateFromError() {
    return { error: true };
  }

  override componentDidCatch(error: Error, { componentStack }: ErrorInfo) {
    console.log('The app failed while rendering:', error);
    console.log(componentStack);
    launchScreen.hide();
  }

  override render() {
    return this.state.error ? <CrashScreen onRestart={this.props.onRestart} /> : this.props.children;
  }
}
