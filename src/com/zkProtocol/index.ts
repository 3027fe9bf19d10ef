/*
 * Builds a map from full dotted names to the classes that travel and hands its registration with
 * the engine to `registerLater`. Package names are assembled from export keys, so renaming an
 * export or a package key changes the registered name.
 */
import { Bean } from 'com/common/connect/structure/Bean';
import { Message } from 'com/common/connect/structure/Message';
import * as battleReport from 'com/game/battleReport/message/SM_BattleReportLoadOveride';
import * as bag from 'com/protocol/bag/bean';
import * as needMsg from 'com/sdks/needMsg/messages';
import { ClassUtils } from 'engine';
import * as packages from './packages';

/** Every class that travels, by its full name, such as "com.zkProtocol.mainbox.message.CM_OpenMainBox". */
export function wireClasses(): Map<string, typeof Bean> {
  // Taken out because its classes sit directly under the package name, without a `message` or
  // `bean` part.
  const { serverFight, ...others } = packages;
  const found = new Map<string, typeof Bean>();
  const add = (classes: object, packageOf: (Class: typeof Bean) => string) => {
    for (const [name, Class] of Object.entries(classes)) {
      // Skips exports that are not bean classes, such as the function `i18nRecordOf` in the i18n
      // package.
      if (Class.prototype instanceof Bean) found.set(`${packageOf(Class)}.${name}`, Class);
    }
  };
  for (const [name, classes] of Object.entries(others)) {
    add(classes, (Class) => `com.zkProtocol.${name}.${Class.prototype instanceof Message ? 'message' : 'bean'}`);
  }
  add(serverFight, () => 'com.zkProtocol.serverFight');
  add(bag, () => 'com.protocol.bag.bean');
  add(needMsg, () => 'com.sdks.needMsg');
  add(battleReport, () => 'com.game.battleReport.message');
  return found;
}

ClassUtils.registerLater(() => {
  for (const [name, Class] of wireClasses()) ClassUtils.register(name, Class);
});
