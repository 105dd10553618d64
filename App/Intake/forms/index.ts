export { IntakeAddressSearch } from './IntakeAddressSearch';
export { IntakeMultiChoice } from './IntakeMultiChoice';
export { IntakeMultiSubPrompt } from './IntakeMultiSubPrompt';
export { IntakePhoto } from './IntakePhoto';
export { IntakeSearchChoice } from './IntakeSearchChoice';
export { IntakeSingleChoice } from './IntakeSingleChoice';
export { IntakeText } from './IntakeText';
