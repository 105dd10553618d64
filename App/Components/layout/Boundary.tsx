import { Component, type ReactNode } from 'react';
import { errors } from '../../Platform/errors';

type Props = {
  children: ReactNode;
  /** Names the content in the error report. */
  name: string;
  /** Shown instead of content that has failed. Without it, nothing is shown. */
  fallback?: (tryAgain: () => void) => ReactNode;
  /** Content that has failed is tried again when this value changes. */
  drawnFrom?: unknown;
};

/** If its content can't be rendered, the error is reported once, and everything outside stays. */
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
