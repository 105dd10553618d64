/** Uses the colours of the light theme, which browsers always have. */
export const alertStyle = `
.tessarin-alert {
  box-sizing: border-box;
  width: min(400px, calc(100vw - 32px));
  padding: 28px 24px 20px;
  border: 0;
  border-radius: 20px;
  background: #FFFCFA;
  color: #212020;
  box-shadow: 0 16px 48px rgb(33 32 32 / 24%);
  font: 16px/24px Roboto-Regular, system-ui, sans-serif;
  text-align: center;
}
.tessarin-alert::backdrop { background: rgb(33 32 32 / 45%); }
.tessarin-alert h2 { margin: 0 0 8px; font: 600 20px/28px PoynterOSDisp-Semibold, Georgia, serif; }
.tessarin-alert p { margin: 0; white-space: pre-line; overflow-wrap: break-word; }
.tessarin-alert div { display: flex; flex-wrap: wrap; gap: 12px; margin-top: 24px; }
.tessarin-alert button {
  flex: 1 1 auto;
  min-width: 120px;
  min-height: 48px;
  padding: 8px 20px;
  border: 0;
  border-radius: 24px;
  background: #212020;
  color: #FFEFE2;
  font: inherit;
  font-weight: 600;
  cursor: pointer;
}
.tessarin-alert button.cancel { background: #FFEFE2; color: #212020; }
.tessarin-alert button.destructive { background: #BA0C2F; color: #FFFFFF; }
.tessarin-alert button:hover { opacity: 0.88; }
.tessarin-alert button:focus-visible { outline: 3px solid #DD7146; outline-offset: 2px; }
@media (prefers-reduced-motion: no-preference) {
  .tessarin-alert[open] { animation: tessarin-alert 160ms ease-out; }
  @keyframes tessarin-alert { from { opacity: 0; transform: translateY(8px); } }
}`;
