import type { GlobalConfig } from '@/app/configuration/configuration.fields';
import type { AccountDeletionConfig } from '@/app/configuration/globalConfig';

type DeletionConfig = AccountDeletionConfig | null | undefined;

/**
 * Reads the configuration of account deletion and of the security menu. By default, the app deletes an account without
 * a confirmation.
 */
export const AccountConfigHelper = {
  getMessage: (config: DeletionConfig): string => config?.message || '',
  getShowConfirm: (config: DeletionConfig): boolean => config?.show_confirm ?? false,
  getConfirmText: (config: DeletionConfig): string => config?.confirm_text || '',
  getLogout: (config: DeletionConfig): boolean => config?.logout ?? false,
  getSecurityMenuEnable: (config: GlobalConfig['security_config']): boolean => config?.security_menu_enable ?? false,
};
