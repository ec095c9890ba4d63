import { type Reader, flag, listOf, record } from '@/api/answer';
import { isConfiguration } from './configuration.rules';
import type { GlobalConfig } from './globalConfig';

// Switches come as booleans, as 0 and 1, or as texts: "0" is off.
const readMembers = record<GlobalConfig>(
  {},
  {
    alert_config: record({}, { enabled: flag }),
    anniversary2020: record({}, { is_active: flag }),
    delivery_topbar_config: record({}, { enabled: flag }),
    kupla_config: record({}, { enabled: flag, enabled_checkout: flag }),
    popup_config: record({}, { enabled: flag }),
    publitas_config: record({}, { enabled: flag }),
    remove_customer: record({}, { enabled: flag, logout: flag, show_confirm: flag }),
    section_eco_vemo: record({}, { available: flag }),
    security_config: record({}, { security_menu_enable: flag }),
    shipping_map_config: record({}, { auto_zoom: flag }),
    shipping_status: listOf(record({}, { show_topbar_button: flag })),
    tiendeo: record({}, { enabled: flag }),
    timeslot_rate_exception_config: record({}, { show_shipping_method_price: flag }),
  },
);

/** The app can do without any single member, but not without all. */
export const readGlobalConfig: Reader<GlobalConfig> = (sent) => {
  const config = readMembers(sent);
  return config && isConfiguration(config) ? config : undefined;
};
