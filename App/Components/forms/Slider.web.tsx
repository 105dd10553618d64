import type { CSSProperties } from 'react';
import { useTheme } from 'styled-components/native';
import type { SliderProps } from './Slider.types';

/** The browser's own, which knows keys, fingers and screen readers. */
export function Slider({ value, min, max, step, onChange, onChangeFinish, label, valueText, testID }: SliderProps) {
  const style: CSSProperties = { width: '100%', height: 44, margin: 0, accentColor: useTheme().colors.accent };
  return (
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
      style={style}
      data-testid={testID}
    />
  );
}

export default Slider;
