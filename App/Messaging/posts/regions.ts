import { AppConfig } from '../../Config/AppConfig';

export const REGIONS = { CANADA: 'CA', EUROPE: 'EU', USA: 'US' } as const;

export const isCanada = () => AppConfig.REGION === REGIONS.CANADA;
export const isEurope = () => AppConfig.REGION === REGIONS.EUROPE;
export const isUSA = () => AppConfig.REGION === REGIONS.USA;
