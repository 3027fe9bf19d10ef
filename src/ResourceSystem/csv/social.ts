// biome-ignore-all format: a table is easier to read with several fields on a line
import { list, number, row, text } from '../row';

/** Chat channels. */
export class CHANNELRESOURCE extends row({
  id: number, name: text, scope: text, cd: number, messageNum: number, conditions: list, filterConditions: list,
  acts: list,
}) {}

/** Chat faces. */
export class EXPRESSRESOURCE extends row({
  id: number, name: text,
  belong: number, // tab
  face: text, // picture strip
  width: number, height: number,
  num: number, // frames
  rowNum: number, // frames in a row
  itemId: number, chargeId: number, vipLevel: number, specLimit: number,
}) {}

/** Lines for the world chat. */
export class WORLDTALKRESOURCE extends row({ id: number, group: number, count: number, type: number, content: text }) {}

/** Entries of the board of the best. */
export class BESTRANKRESOURCE extends row({
  id: number, rankType: number, type: number, showType: number, position: list, table: number, title: text,
  i18: number, titleI18: number,
}) {}

/** Rewards for inviting friends. */
export class INVITEFRIENDRESOURCE extends row({
  id: number, activityOnlyId: number, targetText: text, inviteNum: number, rewardId: number, sort: number,
}) {}
