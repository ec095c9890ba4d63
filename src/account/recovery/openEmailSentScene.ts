import type { Id } from '@/api/parser';
import { RouteManager } from '@/app/router/RouteManager';
import type { LoginParams } from '../scenes';

/**
 * Opens the screen about a sent e-mail. If the e-mail contains a code, the screen asks for it. Replaces the screen
 * about an earlier e-mail.
 */
export function openEmailSentScene(params: LoginParams & { codeId?: Id }): void {
  const isShown = RouteManager.currentScene() === RouteManager.rememberPasswordMessage;
  RouteManager.route(RouteManager.rememberPasswordMessage, { ...params, type: isShown ? 'replace' : 'push' });
}
