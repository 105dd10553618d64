import type { Announce } from './announce.types';

const OUT_OF_SIGHT = 'position: absolute; width: 1px; height: 1px; overflow: hidden; clip-path: inset(50%)';
const SAID_AFTER_MILLISECONDS = 5000;

let region: HTMLElement | undefined;

function makeRegion(): HTMLElement {
  const element = document.createElement('div');
  element.setAttribute('aria-live', 'polite');
  element.style.cssText = OUT_OF_SIGHT;
  return document.body.appendChild(element);
}

export const announce: Announce = (text) => {
  region ??= makeRegion();
  const sentence = region.appendChild(document.createElement('p'));
  // Screen readers only announce text that is added to a region they already know.
  setTimeout(() => {
    sentence.textContent = text;
  });
  setTimeout(() => sentence.remove(), SAID_AFTER_MILLISECONDS);
};
