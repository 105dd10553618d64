/** Text at four times its size leaves a laptop's window 256 pixels high. */
const LOW = '(max-height: 399px)';

const css = `
@media ${LOW} {
  [data-frame] { overflow-y: auto; scrollbar-width: none; }
  [data-frame] > [data-frame-content] { flex: none; height: 100%; }
  [data-keeps-heights] > *, [data-keeps-heights] > * > * { flex-shrink: 0 !important; }
  /* No header stays at the top. */
  [data-keeps-heights] > * > * { position: relative !important; }
}`;

const lastTop = new WeakMap<Element, number>();

/** Moves the frames around a list with it: down until their headers are out of sight, and up until they are back. */
function moveFrames({ target: list }: Event): void {
  if (!(list instanceof HTMLElement) || list.matches('[data-frame]') || !matchMedia(LOW).matches) return;
  const moved = list.scrollTop - (lastTop.get(list) ?? 0);
  lastTop.set(list, list.scrollTop);
  for (let frame = list.closest('[data-frame]'); frame; frame = frame.parentElement?.closest('[data-frame]') ?? null) {
    const content = frame.querySelector<HTMLElement>(':scope > [data-frame-content]');
    const withoutHeader = content?.offsetTop ?? 0;
    // Footers come by themselves: at its end, a list hands its scrolling on to the frame.
    if (moved < 0 || frame.scrollTop < withoutHeader)
      frame.scrollTop = Math.min(withoutHeader, frame.scrollTop + moved);
  }
}

/** In low windows, lets headers and footers scroll with the content. */
export function followScrolling(): () => void {
  const sheet = document.head.appendChild(document.createElement('style'));
  sheet.textContent = css;
  document.addEventListener('scroll', moveFrames, true);
  return () => {
    sheet.remove();
    document.removeEventListener('scroll', moveFrames, true);
  };
}
