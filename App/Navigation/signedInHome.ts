/** What only signed-in members see, as one part that loads late: code that two such parts share would load at once. */
export { TabBarSideMenu } from './SideMenu';
export { TabBarScreen as default } from './TabBarScreen';
