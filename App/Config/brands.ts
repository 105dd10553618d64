import settings from 'deployment-settings';

const sameInBoth = (name: string) => ({ en: name, fr: name });

/** The editions of the product, by brand id. `branchLinks` open the app of that edition. */
export const brandMap = {
  qel: {
    branchLinks: settings.BRANCH_LINKS.qel,
    appName: 'Tessarin',
    productName: sameInBoth('Tessarin'),
  },
  orlenza: {
    branchLinks: settings.BRANCH_LINKS.orlenza,
    appName: 'SarvelVC',
    productName: { en: 'Sarvel Health Virtual Care', fr: 'Soins virtuels Sarvel Santé' },
  },
  northvale: {
    branchLinks: settings.BRANCH_LINKS.northvale,
    appName: 'Mendara',
    productName: sameInBoth('Mendara'),
  },
  rodevavuv: {
    branchLinks: settings.BRANCH_LINKS.rodevavuv,
    appName: 'Vitalon',
    productName: sameInBoth('Orlenza Vitalon'),
  },
  brisko: {
    branchLinks: settings.BRANCH_LINKS.brisko,
    appName: 'Quorvel',
    productName: sameInBoth('Quorvel'),
  },
};
