import { Component, type ReactNode } from 'react';
import { Text } from 'react-native';

/** Keeps an example that fails from taking the whole page with it. */
export class ExampleErrorBoundary extends Component<{ children: ReactNode }, { error?: string }> {
  override state: { error?: string } = {};

  static getDerivedStateFromError = (error: unknown) => ({ error: String(error) });

  override render() {
    return this.state.error ? <Text style={{ color: 'red' }}>{this.state.error}</Text> : this.props.children;
  }
}
