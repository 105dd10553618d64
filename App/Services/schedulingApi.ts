import { createHttpClient, isUnanswered, path } from '@tessarin/http';
import { AppConfig } from '../Config/AppConfig';
import { memberHeaders } from './memberHeaders';

/** The service that keeps the providers' calendars. */
export const SchedulingApi = {
  /** Rejects unless the service has said yes: a member who trusts a cancellation does not show up, or pays for nothing. */
  async cancelAppointment(accessToken: string | null, appointmentId: string | undefined): Promise<void> {
    if (!appointmentId) throw new Error('The appointment is not known to the scheduling service');
    const headers = { 'Cache-Control': 'no-cache', ...memberHeaders(accessToken) };
    const api = createHttpClient({ baseURL: AppConfig.HORLIX_DOMAIN, headers, timeout: 15_000 });
    const cancel = () => api.patch(path`/appointments/${appointmentId}`, { status: 'cancelled' });
    let answer = await cancel();
    // It may have been cancelled all the same. To do so twice does no harm, and tells.
    if (isUnanswered(answer.problem)) answer = await cancel();
    const { ok, status, problem } = answer;
    if (!ok) throw new Error(`The appointment could not be cancelled: ${problem} ${status ?? ''}`);
  },
};
