import type { CSSProperties } from 'react';
import { useTheme } from 'styled-components/native';
import { Colors } from '../../Themes';
import type { SliderProps } from './Slider.types';

const thumb = 'appearance: none; width: 28px; height: 28px; border: 0; border-radius: 50%; background: var(--filled);';

/** Without these styles, the browser chooses the colour of the track. */
const css = `
.tessarin-slider { appearance: none; width: 100%; height: 44px; margin: 0; cursor: pointer; background:
  linear-gradient(to right, var(--filled) var(--share), var(--track) var(--share)) center / 100% 4px no-repeat; }
.tessarin-slider::-webkit-slider-thumb { ${thumb} }
.tessarin-slider::-moz-range-thumb { ${thumb} }
@media (forced-colors: active) {
  .tessarin-slider { --filled: CanvasText !important; --track: GrayText !important; forced-color-adjust: none; }
}`;

/** The browser's own slider, which supports keyboards, touch and screen readers. */
export function Slider({ value, min, max, step, onChange, onChangeFinish, label, valueText, testID }: SliderProps) {
  const share = `${(100 * (Math.min(max, Math.max(min, value)) - min)) / (max - min)}%`;
  const look = { '--filled': useTheme().colors.accent, '--track': Colors.buttonLinenSelected, '--share': share };
  return (
    <>
      <style>{css}</style>
      <input
        type="range"
        value={value}
        min={min}
        max={max}
        step={step}
        onChange={(event) => onChange(Number(event.target.value))}
        onPointerUp={onChangeFinish}
        onKeyUp={(event) => event.key !== 'Tab' && onChangeFinish?.()}
        aria-label={label}
        aria-valuetext={valueText}
        className="tessarin-slider"
        style={look as CSSProperties}
        data-testid={testID}
      />
    </>
  );
}

export default Slider;
