import { AppConfig } from '../../Config/AppConfig';
import { documents } from '../../Platform/documents';
import { urlIsHttps, urlMatchesAuthWhitelist } from '../../Services/extraProps';

/** On phones, the chat server needs the member's token. No other host may ever get it. */
function headersFor(address: string, accessToken: string | null): Record<string, string> {
  const { origin, username } = new URL(address);
  const isOurs = origin === new URL(AppConfig.MATTERMOST_API_URL).origin || urlMatchesAuthWhitelist(address);
  return accessToken && isOurs && !username && urlIsHttps(address) ? { cookie: `MMAUTHTOKEN=${accessToken}` } : {};
}

/** Downloads an attached file into the app's folder. The sender chose the name, which must not lead to another one. */
export async function download(address: string, name: string, accessToken: string | null): Promise<string> {
  const file = name.split(/[/\\]/).at(-1) ?? '';
  if (/^\.{0,2}$/.test(file)) throw new Error(`"${name}" is not a valid file name`);
  return documents.download(address, file, headersFor(address, accessToken));
}
