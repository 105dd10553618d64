/** Bundled together, so that the drawings of the body load only when a question needs them. */
export { BodyPart } from './BodyPart';
export { BodyPartScreen } from './BodyPartScreen';
export { ImageMapAnswer } from './ImageMapAnswer';
export { IntakeImageMap } from './ImageMapForm';
