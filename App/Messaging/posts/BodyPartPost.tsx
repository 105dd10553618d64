import { memo } from 'react';
import { TextMessage } from '../conversation/TextMessage';
import { fromOtherFeatures } from './fromOtherFeatures';

/** A question about the body, or its answer. The intake provides the drawings, and this folder the bubble. */
export const BodyPartPost = memo(() => {
  const { BodyPart } = fromOtherFeatures;
  return BodyPart ? <BodyPart message={<TextMessage />} /> : <TextMessage />;
});
