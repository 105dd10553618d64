import { AppConfig } from '../../Config/AppConfig';
import { documents } from '../../Platform/documents';
import { urlIsHttps, urlMatchesAuthWhitelist } from '../../Services/extraProps';

/** The chat server asks phones for the member's token. No other host may ever see it. */
function headersFor(address: string, accessToken: string | null): Record<string, string> {
  const { origin, username } = new URL(address);
  const isOurs = origin === new URL(AppConfig.MATTERMOST_API_URL).origin || urlMatchesAuthWhitelist(address);
  return accessToken && isOurs && !username && urlIsHttps(address) ? { cookie: `MMAUTHTOKEN=${accessToken}` } : {};
}

/** Fetches an attached file into the app's own folder. Whoever sent it has named it: the name must not choose another folder. */
export async function download(address: string, name: string, accessToken: string | null): Promise<string> {
  const file = name.split(/[/\\]/).at(-1) ?? '';
  if (/^\.{0,2}$/.test(file)) throw new Error(`"${name}" is not the name of a file`);
  return documents.download(address, file, headersFor(address, accessToken));
}
