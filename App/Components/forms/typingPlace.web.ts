export function findTypingPlace(found: (top: number, bottom: number) => void): void {
  const field = document.activeElement;
  if (!field?.matches('input, textarea, [contenteditable]')) return;
  const { top, bottom } = field.getBoundingClientRect();
  found(top, bottom);
}
