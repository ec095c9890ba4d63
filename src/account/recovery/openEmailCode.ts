import type { Id } from '@/api/parser';
import { RouteManager } from '@/app/router/RouteManager';
import type { LoginParams } from '../scenes';

/** Opens the form for a code that was sent by e-mail. Replaces an open form, because its code is no longer valid. */
export function openEmailCode(params: LoginParams & { codeId?: Id }): void {
  const isShown = RouteManager.currentScene() === RouteManager.rememberPasswordMessage;
  RouteManager.route(RouteManager.rememberPasswordMessage, { ...params, type: isShown ? 'replace' : 'push' });
}
