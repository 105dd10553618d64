/** Starts the service without its code for recording what visitors do on the page. */
export async function startSurveyService(environmentId) {
  const { sprig } = await import('@sprig-technologies/sprig-browser/core');
  return sprig.configure({ environmentId });
}
