/** One part of the code, so that the bodies come only when somebody is asked about theirs. */
export { BodyPart } from './BodyPart';
export { BodyPartScreen } from './BodyPartScreen';
export { ImageMapAnswer } from './ImageMapAnswer';
export { IntakeImageMap } from './ImageMapForm';
