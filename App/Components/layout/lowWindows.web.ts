/** When text is enlarged to 400 per cent, a laptop's window is only 256 pixels high. */
const LOW = '(max-height: 399px)';

const css = `
@media ${LOW} {
  [data-frame] { overflow-y: auto; scrollbar-width: none; }
  [data-frame] > [data-frame-content] { flex: none; height: 100%; }
  [data-keeps-heights] > *, [data-keeps-heights] > * > * { flex-shrink: 0 !important; }
  /* Headers scroll with the content. */
  [data-keeps-heights] > * > * { position: relative !important; }
}`;

const lastTop = new WeakMap<Element, number>();

/** Scrolls the frames around a list along with it, so that their headers move out of view and come back. */
function moveFrames({ target: list }: Event): void {
  if (!(list instanceof HTMLElement) || list.matches('[data-frame]') || !matchMedia(LOW).matches) return;
  const moved = list.scrollTop - (lastTop.get(list) ?? 0);
  lastTop.set(list, list.scrollTop);
  for (let frame = list.closest('[data-frame]'); frame; frame = frame.parentElement?.closest('[data-frame]') ?? null) {
    const content = frame.querySelector<HTMLElement>(':scope > [data-frame-content]');
    const withoutHeader = content?.offsetTop ?? 0;
    // Footers need no code: at the end of the list, the browser scrolls the frame.
    if (moved < 0 || frame.scrollTop < withoutHeader)
      frame.scrollTop = Math.min(withoutHeader, frame.scrollTop + moved);
  }
}

/** Lets headers and footers scroll with the content in low windows. */
export function followScrolling(): () => void {
  const sheet = document.head.appendChild(document.createElement('style'));
  sheet.textContent = css;
  document.addEventListener('scroll', moveFrames, true);
  return () => {
    sheet.remove();
    document.removeEventListener('scroll', moveFrames, true);
  };
}
