import { registerRootComponent } from 'expo';
import { AppConfig } from '../App/Config/AppConfig';
import { _Analytics } from '../App/Core/analytics';
import { asked } from './address';
import { Kit } from './Kit';

async function start() {
  await AppConfig.overrideKey('BRAND_ID', asked.tenant);
  await AppConfig.overrideKey('TESSARIN_BRANDING_ENABLED', true);
  _Analytics.init();
  registerRootComponent(Kit);
}

start();
