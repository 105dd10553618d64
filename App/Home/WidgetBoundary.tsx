import { Component, type PropsWithChildren, type ReactNode } from 'react';
import { errors } from '../Platform/errors';

type Props = PropsWithChildren<{
  /** What stands in the place of a widget that has failed. Nothing, when left out. */
  fallback?: (tryAgain: () => void) => ReactNode;
}>;

/** A widget that can't be drawn takes nothing else with it. */
export class WidgetBoundary extends Component<Props, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  override componentDidCatch(error: unknown): void {
    errors.captureException(error);
  }

  override render(): ReactNode {
    if (!this.state.hasFailed) return this.props.children;
    return this.props.fallback?.(() => this.setState({ hasFailed: false }));
  }
}
