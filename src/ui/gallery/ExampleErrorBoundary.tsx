import { Component, type ReactNode } from 'react';
import { Text } from 'react-native';

/** Error boundary: shows the error of one example, and keeps the others on the page. */
export class ExampleErrorBoundary extends Component<{ children: ReactNode }, { error?: string }> {
  override state: { error?: string } = {};

  static getDerivedStateFromError = (error: unknown) => ({ error: String(error) });

  override render() {
    return this.state.error ? <Text style={{ color: 'red' }}>{this.state.error}</Text> : this.props.children;
  }
}
