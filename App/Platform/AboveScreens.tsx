/** Shows its children above all screens. This only needs code on iOS, where modal screens cover the app's root. */
export { Fragment as AboveScreens } from 'react';
