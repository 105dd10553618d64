import { cloneElement, Fragment, type ReactElement } from 'react';
import { I18n } from './I18n';
import type { TextKey } from './textKeys';
import type { Options } from './translator';

type Props = {
  /** Key of a text with numbered tags, such as "Sent to <0>{{email}}</0>". */
  textKey: TextKey;
  values?: Options;
  /** The element for each tag number, without children. */
  tags: ReactElement[];
};

/** Draws a translated text with elements around some of its parts. Put it inside a text component. */
export function RichText({ textKey, values, tags }: Props) {
  return I18n.pieces(textKey, values).map(({ text, tag }, index) => {
    const element = tag === undefined ? undefined : tags[tag];
    // biome-ignore lint/suspicious/noArrayIndexKey: the pieces of a text never move
    return element ? cloneElement(element, { key: index }, text) : <Fragment key={index}>{text}</Fragment>;
  });
}
