import { Typography, type TypographyProps } from './Typography';
import { useSpokenAlert } from './useSpokenAlert';

/** An error or other news, which screen readers read out as soon as it appears. */
export function AlertText({ children, ...props }: TypographyProps & { children: string }) {
  useSpokenAlert(children);
  return (
    <Typography {...props} role="alert">
      {children}
    </Typography>
  );
}
