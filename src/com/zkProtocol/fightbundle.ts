import { int, long, message } from 'com/common/connect/structure/declare';

// Several reports, played one after the other.

export class SM_BattleReportBundleSignal extends message(3400, { dungeonType: int, bundleId: long }) {}
export class CM_BattleReportBundle extends message(3401, { dungeonType: int, bundleId: long }) {}
