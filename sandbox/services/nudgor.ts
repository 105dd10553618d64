import { memberOf, needToken } from '../bearer';
import { bodyOf } from '../query';
import type { Service } from '../sandbox';
import type { PushDevice } from '../world/world';
import { answerEmpty } from './emptyAnswers';

const NEVER_CALLED = `
  POST /v1/practitioner/:practitionerId/device
  DELETE /v1/practitioner/:practitionerId/device`;

type Registration = Omit<PushDevice, 'memberId'> & { device_id: string };

const isRegistration = (data: Partial<Registration> | undefined): data is Registration =>
  Boolean(data?.device_id) &&
  Boolean(data?.tokens?.length) &&
  Boolean(data?.tokens?.every(({ token, platform }) => token && (platform === 'APNS' || platform === 'FCM')));

/** The phones that receive a member's notifications. */
export const nudgor: Service = (app, sandbox) => {
  app.register(async (scope) => {
    needToken(scope, sandbox);
    answerEmpty(scope, NEVER_CALLED);

    scope.post('/v1/devices', async (request, reply) => {
      const { data } = bodyOf<{ data: Partial<Registration> }>(request);
      if (!isRegistration(data)) return reply.code(400).send({ error: 'device' });
      const { device_id, tokens, language_tag } = data;
      sandbox.world.pushDevices.set(device_id, { memberId: memberOf(request).id, tokens, language_tag });
      return {};
    });

    scope.delete('/v1/devices/:deviceId', async (request) => {
      const { deviceId } = request.params as { deviceId: string };
      const { pushDevices } = sandbox.world;
      // Another member may have signed in on this phone since then.
      if (pushDevices.get(deviceId)?.memberId === memberOf(request).id) pushDevices.delete(deviceId);
      return {};
    });
  });
};
