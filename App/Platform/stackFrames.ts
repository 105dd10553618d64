type Frame = { function?: string; filename: string; lineno: number; colno: number; in_app: true };

/**
 * One line of a stack. Some browsers write "at open (https://…/app.js:1:234)", others "open@https://…/app.js:1:234".
 */
const CALL = /^\s*(?:at )?(?:(.*?)\s?[(@])?((?:https?|file|blob):.*?):(\d+):(\d+)\)?$/;

/** The calls in an error's stack, the outermost first, as the error service expects them. */
export function stackFrames(stack = ''): Frame[] {
  return stack
    .split('\n')
    .flatMap((line): Frame[] => {
      const [, caller, filename, lineno, colno] = CALL.exec(line) ?? [];
      if (!filename) return [];
      return [{ function: caller || undefined, filename, lineno: Number(lineno), colno: Number(colno), in_app: true }];
    })
    .reverse();
}
