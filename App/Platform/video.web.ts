import settings from 'deployment-settings';
import { videoAt } from './videoAt';
import type { BrowserVideoClient } from './videoMedia.types';
import { videoService } from './videoService';

export const video: BrowserVideoClient = settings.VIDEO_URL ? videoAt(settings.VIDEO_URL) : videoService();
