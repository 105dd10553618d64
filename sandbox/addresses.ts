import type { FastifyRequest } from 'fastify';
import type { PictureName } from './world/content/drawings';

/** The sandbox's address as the caller wrote it, because phones in the network use another name than this computer. */
export const originOf = ({ protocol, host }: FastifyRequest) => `${protocol}://${host}`;

export const pictureAddress = (request: FastifyRequest, name: PictureName) =>
  `${originOf(request)}/drawings/${name}.svg`;
