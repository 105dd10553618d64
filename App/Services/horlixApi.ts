import { createHttpClient } from '@tessarin/http';
import {
  AppointmentsApiFactory,
  AvailabilitiesApiFactory,
  Configuration,
  instanceOf,
  ProvidersApiFactory,
} from '@tessarin/service-clients/horlix';
import { AppConfig } from '../Config/AppConfig';
import { memberHeaders } from './memberHeaders';

const TIMEOUT_MILLISECONDS = 30_000;

/** The client of the service that keeps the providers' calendars. Each call reads its address anew. */
export function horlixApi(accessToken: string | null) {
  if (!accessToken) throw new Error('Missing access token');
  const basePath = AppConfig.HORLIX_DOMAIN;
  if (!basePath) throw new Error('Horlix domain is not set');
  const headers = { 'Cache-Control': 'no-cache', ...memberHeaders(accessToken) };
  const instance = instanceOf(createHttpClient({ baseURL: basePath, headers, timeout: TIMEOUT_MILLISECONDS }));
  const configuration = new Configuration({ accessToken, basePath });
  return {
    appointments: AppointmentsApiFactory(configuration, '', instance),
    availabilities: AvailabilitiesApiFactory(configuration, '', instance),
    providers: ProvidersApiFactory(configuration, '', instance),
  };
}
