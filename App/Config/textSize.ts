import settings from 'deployment-settings';
import { type ComponentType, createElement } from 'react';

/** `require`, because an `import` would give a copy whose members can't be replaced. */
const toolkit = require('react-native');

// The toolkit has no setting for the size of all texts, so this replaces its text components with fixed-size ones.
if (settings.ALLOW_TEXT_FONT_SCALING === false) {
  for (const name of ['Text', 'TextInput']) {
    const Scaled: ComponentType<{ allowFontScaling: boolean }> = toolkit[name];
    const AtOneSize = (props: object) => createElement(Scaled, { ...props, allowFontScaling: false });
    Object.defineProperty(toolkit, name, { value: Object.assign(AtOneSize, Scaled) });
  }
}
