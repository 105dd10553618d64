/**
 * The parts that only signed-in members see, in one file, so that they load together. Code that several lazy parts
 * share is loaded with the first of them.
 */
export { TabBarSideMenu } from './SideMenu';
export { TabBarScreen as default } from './TabBarScreen';
