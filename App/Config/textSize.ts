import settings from 'deployment-settings';
import { type ComponentType, createElement } from 'react';

/** What is imported is a copy, in which nothing could be replaced. */
const toolkit = require('react-native');

// The toolkit has no switch for all texts at once. Whoever takes one from it gets one that keeps its size.
if (settings.ALLOW_TEXT_FONT_SCALING === false) {
  for (const name of ['Text', 'TextInput']) {
    const Scaled: ComponentType<{ allowFontScaling: boolean }> = toolkit[name];
    const AtOneSize = (props: object) => createElement(Scaled, { ...props, allowFontScaling: false });
    Object.defineProperty(toolkit, name, { value: Object.assign(AtOneSize, Scaled) });
  }
}
