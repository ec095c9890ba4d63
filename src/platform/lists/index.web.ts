import InteractionManager from 'react-native-web/dist/exports/InteractionManager';

/**
 * Without a deadline, lists render more rows only when the browser is idle. On a slow device, customers would scroll
 * into an empty list.
 */
const RENDER_DEADLINE_MS = 16;

InteractionManager.setDeadline(RENDER_DEADLINE_MS);
