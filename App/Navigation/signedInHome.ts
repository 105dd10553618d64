/** One door to what only signed-in members see, since what two late parts share would load with the first screen. */
export { TabBarSideMenu } from './SideMenu';
export { TabBarScreen as default } from './TabBarScreen';
