import settings from 'deployment-settings';

declare module 'branch-sdk' {
  /** Missing in the package's own types. */
  function setAPIUrl(address: string): void;
}

/**
 * The parameters of a link that led a browser to the app. The link service keeps them, and adds only the click's number
 * to the app's address.
 */
export async function paramsOfClick(click: string): Promise<Record<string, unknown>> {
  const { default: service } = await import('branch-sdk');
  if (settings.LINKS_URL) service.setAPIUrl(settings.LINKS_URL);
  // Unless tracking is off, the package first runs a script from the service, which our security policy blocks.
  const options = { tracking_disabled: true, branch_match_id: click };
  return new Promise((resolve, reject) => {
    service.init(settings.BRANCH_KEY, options, (error, link) => (link ? resolve(link.data_parsed) : reject(error)));
  });
}
