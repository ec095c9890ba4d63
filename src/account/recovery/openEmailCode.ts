import type { Id } from '@/api/parser';
import { RouteManager } from '@/app/router/RouteManager';
import type { LoginParams } from '../scenes';

/** Asks for the code that was sent by e-mail. A newer code takes the old one's place. */
export function openEmailCode(params: LoginParams & { codeId?: Id }): void {
  const isShown = RouteManager.currentScene() === RouteManager.rememberPasswordMessage;
  RouteManager.route(RouteManager.rememberPasswordMessage, { ...params, type: isShown ? 'replace' : 'push' });
}
