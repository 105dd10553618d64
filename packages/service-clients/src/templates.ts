import { createHttpClient } from '@tessarin/http';
import { config } from './config';
import { rememberLast } from './rememberLast';

const clientFor = (location: string) => {
  const headers = { 'Content-Type': 'application/json' };
  const api = createHttpClient({ baseURL: location, headers, timeout: config.TIMEOUT });
  return {
    getTemplates: async () => {
      const response = await api.get(location);
      if (!response.ok || response.data === undefined) throw response.problem ?? response.data;
      return { data: response.data };
    },
  };
};

const remembered = rememberLast<ReturnType<typeof clientFor>>();

export const Templates = {
  /** The name only separates clients with the same URL. */
  create: (name: string, location: string) => remembered(location + name, () => clientFor(location)),
};
