export * from './navigation';
export * from './RootStack';
export * from './routes';
export { STACK_SIDE_MENUS } from './stackSideMenus';
