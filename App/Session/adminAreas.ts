import { AppConfig } from '../Config/AppConfig';
import { I18n } from '../I18n/I18n';

/** A province or territory in the app's current region. */
export type AdminArea = { key: string; value: string; label: string; serviced: boolean };

const textKey = (key: string) => `AdminAreas.${AppConfig.REGION}.${key}`;

export const getAdminAreas = (): AdminArea[] =>
  AppConfig.ADMIN_AREAS.map(({ key, serviced }) => ({ key, value: key, label: I18n.t(textKey(key)), serviced }));

/** The name of an area, or undefined if the region has no such area. */
export const getAdminAreaString = (key?: string | null): string | undefined =>
  key && I18n.exists(textKey(key)) ? I18n.t(textKey(key)) : undefined;

export const isAreaServiced = (key: string): boolean | undefined =>
  AppConfig.ADMIN_AREAS.find((area) => area.key === key)?.serviced;

export const filterAreasServiced = <Area extends { serviced: boolean }>(areas: readonly Area[]): Area[] =>
  areas.filter(({ serviced }) => serviced);

/** Lists the areas in which the service is available: "Ontario, Alberta and Yukon". */
export function getServicedAdminAreasString(areas: readonly AdminArea[]): string {
  const names = filterAreasServiced(areas).map(({ label }) => label);
  const last = names.pop() ?? '';
  return names.length > 0 ? `${names.join(', ')} ${I18n.t('Common.and')} ${last}` : last;
}

export default { getAdminAreaString, getAdminAreas, isAreaServiced, filterAreasServiced };
