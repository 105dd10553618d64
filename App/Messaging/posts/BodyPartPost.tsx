import { memo } from 'react';
import { TextMessage } from '../conversation/TextMessage';
import { fromOtherFeatures } from './fromOtherFeatures';

/** A question about the body, or its answer. The intake has the drawings; the bubble is ours. */
export const BodyPartPost = memo(() => {
  const { BodyPart } = fromOtherFeatures;
  return BodyPart ? <BodyPart message={<TextMessage />} /> : <TextMessage />;
});
