export { noOtherTabs as tabs } from './noOtherTabs';
