import settings from 'deployment-settings';
import type { BrowserVideoClient } from './media.types';
import { videoAt } from './ownServer';
import { videoService } from './service';

export const video: BrowserVideoClient = settings.VIDEO_URL ? videoAt(settings.VIDEO_URL) : videoService();
