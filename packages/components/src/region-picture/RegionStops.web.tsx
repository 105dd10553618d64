import { type KeyboardEvent, useId, useMemo, useState } from 'react';
import type { RegionStopsProps } from './RegionStops.types';
import { groupStop, placeOf, stopsOf } from './regions';
import { wordsOf } from './words';

const css = `
.tessarin-regions { position: absolute; inset: 0; outline: none; pointer-events: none; }
.tessarin-regions:focus-visible > .active {
  outline: calc(2.5px * var(--enlarged)) solid #103767; box-shadow: 0 0 0 calc(5px * var(--enlarged)) #FFFFFF;
}
`;

/** Makes the regions available by keyboard and to screen readers: Tab reaches the picture, arrow keys the regions. */
export function RegionStops({ regions, selected, onPress, lang, enlarged }: RegionStopsProps) {
  const id = useId();
  const stops = useMemo(() => stopsOf(regions), [regions]);
  const [active, setActive] = useState(0);
  const { regions: label, howTo } = wordsOf(lang);

  function onKeyDown(event: KeyboardEvent) {
    const last = stops.length - 1;
    const goals: Record<string, number> = {
      ArrowDown: Math.min(active + 1, last),
      ArrowUp: Math.max(active - 1, 0),
      ArrowRight: groupStop(stops, active, 1),
      ArrowLeft: groupStop(stops, active, -1),
      Home: 0,
      End: last,
    };
    const goal = Object.hasOwn(goals, event.key) ? goals[event.key] : undefined;
    const current = stops[active];
    if (goal !== undefined) setActive(goal);
    else if (current && (event.key === ' ' || event.key === 'Enter')) onPress(current.code);
    else return;
    event.preventDefault();
  }

  return (
    <div
      className="tessarin-regions"
      role="listbox"
      aria-multiselectable
      aria-label={label}
      aria-description={howTo}
      aria-activedescendant={`${id}${active}`}
      tabIndex={0}
      onKeyDown={onKeyDown}
      style={{ '--enlarged': enlarged } as object}
    >
      <style>{css}</style>
      {stops.map(({ code, name, coords }, index) => (
        // biome-ignore lint/a11y/useKeyWithClickEvents: the list hears the keys; a click comes only from screen readers
        // biome-ignore lint/a11y/useFocusableInteractive: the list has the focus
        <div
          key={code}
          id={`${id}${index}`}
          role="option"
          aria-label={name}
          aria-selected={selected.includes(code)}
          className={index === active ? 'active' : undefined}
          onClick={() => onPress(code)}
          style={placeOf(coords)}
        />
      ))}
    </div>
  );
}
