import type { HandlerClass } from './common/connect/MessagePool';
import { BaseHandler } from './common/connect/structure/BaseHandler';

const files = import.meta.glob<object>(['./**/handlers.ts', './**/handler/*Handler.ts'], { eager: true });

/** The handlers of all features by the class names that `serverMessages` asks for. The build finds their files. */
export const handlers: Record<string, HandlerClass> = {};

for (const [name, Class] of Object.values(files).flatMap((file) => Object.entries(file))) {
  if (!(Class.prototype instanceof BaseHandler)) continue;
  if ((handlers[name] ??= Class) !== Class) throw new Error(`two handlers are named ${name}`);
}
