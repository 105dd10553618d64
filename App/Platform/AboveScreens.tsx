/** Shows above whatever screen is open. Only on iOS does the app's root not do so by itself. */
export { Fragment as AboveScreens } from 'react';
