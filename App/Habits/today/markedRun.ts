/** Splits a text at the part in double square brackets: "3[[rd]] this week!" becomes "3", "rd" and " this week!". */
export function cutAroundRun(text: string): [before: string, run: string, after: string] {
  const start = text.indexOf('[[');
  const end = text.lastIndexOf(']]');
  if (start < 0 || end < start) return [text, '', ''];
  return [text.slice(0, start), text.slice(start + 2, end), text.slice(end + 2)];
}
