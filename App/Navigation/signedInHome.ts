/** What only signed-in members see, as one late part: code that two parts share loads with the first late screen of any. */
export { TabBarSideMenu } from './SideMenu';
export { TabBarScreen as default } from './TabBarScreen';
