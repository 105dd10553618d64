import { Component, type ReactNode } from 'react';
import { errors } from '../../Platform/errors';

type Props = {
  children: ReactNode;
  /** For the report: what could not be drawn. */
  name: string;
  /** In place of what has failed. Without it, nothing is. */
  fallback?: (tryAgain: () => void) => ReactNode;
  /** When this is another than before, what has failed is tried again by itself. */
  drawnFrom?: unknown;
};

/** A wall: what can't be drawn inside is reported once, and leaves everything outside as it is. */
export class Boundary extends Component<Props, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown) {
    errors.captureException(error, { extra: { while: `drawing ${this.props.name}` } });
  }

  override componentDidUpdate({ drawnFrom }: Props) {
    if (this.state.hasFailed && drawnFrom !== this.props.drawnFrom) this.tryAgain();
  }

  tryAgain = () => this.setState({ hasFailed: false });

  override render() {
    const { children, fallback } = this.props;
    return this.state.hasFailed ? fallback?.(this.tryAgain) : children;
  }
}
