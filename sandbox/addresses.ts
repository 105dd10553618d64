import type { FastifyRequest } from 'fastify';
import type { PictureName } from './world/content/drawings';

/** The sandbox as the caller reaches it: a phone in the same network knows it by another name than this machine does. */
export const originOf = ({ protocol, host }: FastifyRequest) => `${protocol}://${host}`;

export const pictureAddress = (request: FastifyRequest, name: PictureName) =>
  `${originOf(request)}/drawings/${name}.svg`;
