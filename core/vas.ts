import { cache } from './cache';
import { config } from './config';
import { Fetch } from './fetch';
import { storage } from './storage';

/** Names of the services that a shop may have booked beside its back-end. */
export const VASConst = {
  /** Enterprise customers. */
  IEP: 'vas_iep_setting',
  CRM: 'vas_crm_setting',
  SAAS: 'vas_saas_setting',
} as const;

export interface VasEntry {
  serviceName: string;
  serviceStatus: boolean;
}

/** The shop's settings for enterprise customers. */
export interface IepSetting {
  /** Name under which enterprise prices are shown. */
  enterprisePriceName?: string;
  enterpriseCustomerName?: string;
  /** JSON text of a list of pictures with their `url`. */
  enterpriseCustomerLogo?: string;
  /** Agreement shown at an enterprise registration, as HTML. */
  enterpriseCustomerRegisterContent?: string;
  /** 1 = the shop checks a registered company before it may buy. */
  enterpriseCustomerAuditFlag?: number;
}

/** The booked services, asked for once per device; nothing when the back-end refuses. */
async function fetchAllVAS(): Promise<readonly VasEntry[] | undefined> {
  const stored = await storage.getJson<readonly VasEntry[]>(cache.VALUE_ADDED_SERVICES);
  if (stored) return stored;
  const { code, context } = await Fetch<{ services?: readonly VasEntry[] }>('/vas/setting/list');
  if (code !== config.SUCCESS_CODE || !context?.services) return undefined;
  await storage.setJson(cache.VALUE_ADDED_SERVICES, context.services);
  return context.services;
}

async function fetchVASStatus(serviceName: string): Promise<boolean> {
  const services = await fetchAllVAS();
  return services?.find((service) => service.serviceName === serviceName)?.serviceStatus ?? false;
}

const checkIepAuth = (): Promise<boolean> => fetchVASStatus(VASConst.IEP);

async function fetchIepInfo(): Promise<{ isIepAuth: boolean; iepInfo: IepSetting }> {
  if (!(await checkIepAuth())) return { isIepAuth: false, iepInfo: {} };
  const { code, context } = await Fetch<{ iepSettingVO?: IepSetting }>('/vas/iep/setting/cache');
  return { isIepAuth: true, iepInfo: (code === config.SUCCESS_CODE && context?.iepSettingVO) || {} };
}

export const VAS = { fetchAllVAS, fetchVASStatus, checkIepAuth, fetchIepInfo };
