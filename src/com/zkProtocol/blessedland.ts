/*
 * Declares the messages of the blessed land: one's own land, visits to others, finding them,
 * sending and recalling workers, and rewards. ResourceVO is a piece lying on a land, and its
 * grabVO the work going on there; the same ResourceGrabVO fills the player's list of work under
 * way. Requests about a piece name the land by account and the piece by objectId.
 */
import { bool, int, itemMap, list, long, map, message, record, text } from 'com/common/connect/structure/declare';
import { ItemInfo } from './item';

// The blessed land: workers fetch resources and fight for those of others. A land is named by its owner's account.

export class FindResultVO extends record({
  account: text,
  playerId: long,
  nickName: text,
  head: text,
  configIds: list(int),
  dezarType: int,
  headDisguise: int,
}) {}

export class RecordVO extends record({
  configId: int,
  account: text,
  winAccount: text,
  nickerName: text,
  headUrl: text,
  time: long,
  dezarType: int,
  headDisguise: int,
}) {}

/**
 * The owner and the grabber have matching sets of fields, so a change to one side usually needs
 * its twin on the other.
 */
export class ResourceGrabVO extends record({
  configId: int,
  objectId: long,
  owner: text,
  ownerName: text,
  ownerHeadUrl: text,
  ownerWorkerCount: int,
  grabberAccount: text,
  grabberName: text,
  grabberHeadUrl: text,
  grabberWorkerCount: int,
  startGrabDistance: int,
  startTime: long,
  endTime: long,
  ownerDezarType: int,
  ownerHeadDisguise: int,
  grabberDezarType: int,
  grabberHeadDisguise: int,
  isFree: bool,
  ownerOtherEnergy: bool,
  grabberOtherEnergy: bool,
}) {}

/**
 * Several pieces can share a configId, as it names only the row; use objectId to tell them apart.
 * The grabVO is null when absent.
 */
export class ResourceVO extends record({
  configId: int, // row of TERRITORYRESOURCE
  objectId: long, // the piece itself
  initialDistance: int,
  status: int,
  isFree: bool,
  endTime: long,
  grabVO: ResourceGrabVO, // who works on it
}) {}

export class CM_BlessedLandPanel extends message(-14761, {}) {}
export class CM_BlessedLandGoto extends message(-14762, { account: text }) {}
export class CM_BlessedLandHireWorker extends message(-14763, {}) {}
export class CM_BlessedLandFind extends message(-14764, {}) {}
/**
 * Needs the account of the land as well, because the work may be on someone else's.
 */
export class CM_BlessedLandRecall extends message(-14765, { targetAccount: text, objectId: long }) {}

export class CM_BlessedLandRefresh extends message(-14766, {
  isFree: bool, // uses a free refresh
}) {}

export class CM_BlessedLandWorker extends message(-14767, {}) {}

/**
 * Repeats counts of SM_BlessedLandInfo under other names: workerCount is totalWorker there, and
 * useWorkerCount is useWorker.
 */
export class SM_BlessedLandWorker extends message(-14770, {
  energy: int,
  workerCount: int,
  useWorkerCount: int,
  workers: list(ResourceGrabVO), // the work under way, on any land
}) {}

export class SM_BlessedLandInfo extends message(-14768, {
  account: text,
  totalWorker: int,
  useWorker: int,
  energy: int,
  useFreeRefreshTime: int, // free refreshes used
  resourceVos: list(ResourceVO),
  canReward: bool,
  nextFreeRefreshTime: long,
  otherEnergy: int,
}) {}

export class SM_BlessedLandRecords extends message(-14769, { records: list(RecordVO) }) {}
export class CM_BlessedLandRecord extends message(-14771, {}) {}
export class CM_BlessedLandGrab extends message(-14772, { targetAccount: text, workerCount: int, objectId: long }) {}

export class SM_BlessedLandFindInfo extends message(-14773, {
  nearbyInfos: list(FindResultVO),
  enemyInfos: list(FindResultVO),
  nextRefreshTime: long,
}) {}

export class CM_BlessedLandFindRefresh extends message(-14774, {}) {}

/**
 * The visited land, with fewer fields than SM_BlessedLandInfo: no workers, energy or refreshes.
 */
export class SM_BlessedLandWentInfo extends message(-14775, {
  account: text,
  nickName: text,
  resourceVos: list(ResourceVO),
}) {}

export class CM_BlessedLandReward extends message(-14776, {}) {}
export class SM_BlessedLandReward extends message(-14777, { rewardItemMap: itemMap(() => ItemInfo) }) {}

/**
 * Compare state with 1: off is 2, which is truthy, so a plain truth test would take it for on.
 * SM_BlessedLandAutoSetting has the same fields.
 */
export class CM_BlessedLandAutoDispatcher extends message(-14778, {
  state: int, // 1 on, 2 off
  autoSettings: map(int, int),
}) {}

export class SM_BlessedLandAutoSetting extends message(-14779, {
  state: int, // 1 on, 2 off
  autoSettings: map(int, int),
}) {}
