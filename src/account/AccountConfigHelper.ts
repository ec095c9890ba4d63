import type { GlobalConfig, RemoveCustomer } from '@/app/configuration/globalConfig';

type Deletion = RemoveCustomer | null | undefined;

/** Reads the chain's settings for accounts. By default, accounts are deleted without a confirmation. */
export const AccountConfigHelper = {
  getMessage: (config: Deletion): string => config?.message || '',
  getShowConfirm: (config: Deletion): boolean => config?.show_confirm ?? false,
  getConfirmText: (config: Deletion): string => config?.confirm_text || '',
  getLogout: (config: Deletion): boolean => config?.logout ?? false,
  getSecurityMenuEnable: (config: GlobalConfig['security_config']): boolean => config?.security_menu_enable ?? false,
};
