import { alert, setAlertsAside } from './alert';
import { simulatedPhone } from './simulatedPhone';

// jsdom has the dialog element, but not its methods.
beforeAll(() => {
  HTMLDialogElement.prototype.showModal = function () {
    this.open = true;
  };
  HTMLDialogElement.prototype.close = function () {
    this.open = false;
  };
  HTMLDialogElement.prototype.getAnimations = () => [];
});

const shown = () => document.querySelector('dialog[open]');
const texts = () => Array.from(document.querySelectorAll('dialog button'), (button) => button.textContent);
const press = (text: string) =>
  Array.from(document.querySelectorAll<HTMLButtonElement>('dialog button'))
    .find((it) => it.textContent === text)
    ?.click();
const pressEscape = () => {
  for (const type of ['keydown', 'keyup']) {
    shown()?.dispatchEvent(new KeyboardEvent(type, { key: 'Escape', bubbles: true }));
  }
};

test('alerts appear one after the other, and each button runs its own action', () => {
  const chosen: string[] = [];
  const button = (text: string) => ({ text, onPress: () => chosen.push(text) });
  alert('Leave?', 'Your answers are not saved.', [button('Stay'), button('Leave')]);
  alert('Later');
  expect(document.querySelectorAll('dialog')).toHaveLength(1);
  expect(texts()).toEqual(['Stay', 'Leave']);
  press('Leave');
  expect(chosen).toEqual(['Leave']);
  expect(shown()?.textContent).toContain('Later');
  expect(texts()).toEqual(['OK']);
  press('OK');
  expect(shown()).toBeNull();
});

test('a button of an alert can open another alert', () => {
  alert('First', '', [{ text: 'Next', onPress: () => alert('Second') }]);
  press('Next');
  expect(shown()?.textContent).toContain('Second');
  press('OK');
});

test.each([
  { name: 'cancels', cancelable: undefined, closes: true, cancelled: 1 },
  { name: 'does nothing when only a button may close it', cancelable: false, closes: false, cancelled: 0 },
])('Escape $name', ({ cancelable, closes, cancelled }) => {
  const cancel = jest.fn();
  const buttons = [{ text: 'Yes' }, { text: 'No', style: 'cancel' as const, onPress: cancel }];
  alert('Sure?', undefined, buttons, cancelable === undefined ? undefined : { cancelable });
  pressEscape();
  expect(shown() === null).toBe(closes);
  expect(cancel).toHaveBeenCalledTimes(cancelled);
  press('Yes');
});

test('an alert that must be answered stays open although a phone’s browser closes its dialog', () => {
  alert('Please log in', undefined, [{ text: 'Log in' }], { cancelable: false });
  const dialog = shown() as HTMLDialogElement;
  dialog.close();
  dialog.dispatchEvent(new Event('close'));
  expect(shown()).toBe(dialog);
  press('Log in');
  expect(shown()).toBeNull();
});

test('during a video call, only new alerts are shown', () => {
  alert('Leave?');
  alert('Later');
  const bringBack = setAlertsAside();
  expect(shown()).toBeNull();
  alert('Allow the camera?');
  expect(shown()?.textContent).toContain('Allow the camera?');
  press('OK');
  expect(shown()).toBeNull();
  bringBack();
  for (const title of ['Leave?', 'Later']) {
    expect(shown()?.textContent).toContain(title);
    press('OK');
  }
  expect(shown()).toBeNull();
});

test('the back key of a phone closes only the alert', () => {
  const goBack = jest.fn(() => true);
  simulatedPhone.onBackKey(goBack);
  alert('Leave?');
  simulatedPhone.pressBackKey();
  expect(shown()).toBeNull();
  expect(goBack).not.toHaveBeenCalled();
  simulatedPhone.pressBackKey();
  expect(goBack).toHaveBeenCalledTimes(1);
});
