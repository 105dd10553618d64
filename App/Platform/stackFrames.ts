type Frame = { function?: string; filename: string; lineno: number; colno: number; in_app: true };

/** "at open (https://…/app.js:1:234)" in one family of browsers, "open@https://…/app.js:1:234" in the other. */
const CALL = /^\s*(?:at )?(?:(.*?)\s?[(@])?((?:https?|file|blob):.*?):(\d+):(\d+)\)?$/;

/** The calls of an error's stack, outermost first, which is how the error service reads them. */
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
