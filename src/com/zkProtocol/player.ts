import { bool, byte, int, itemMap, list, long, map, message, record, text } from 'com/common/connect/structure/declare';
import { BoneVo } from './bone';
import { EliteMonsterVO } from './elitemonster';
import { EliteSpecialVO } from './elitespecial';
import { EquipmentHoldVO } from './equip';
import { SingleEquipAwakeVO } from './equipawake';
import { AttributeContainerVO } from './gameobjects';
import { HunheVO } from './hunhe';
import { ItemInfo } from './item';
import { AccountAlterDetailInfo } from './packet';
import { RuneHoldVO } from './rune';
import { SoulLoopIntimacyVO } from './soulloopintimacy';
import { TalentVO } from './talent';
import { WingAlterVO, WingVO } from './wing';

// The player: login, connection, the character and its state, and what others see of it.

export class AllianceSimpleVO extends record({
  allianceName: text,
  allianceLevel: int,
  flag: int,
  currMemberNum: int,
  maxMemberNum: int,
}) {}

export class LoginPlayerInfo extends record({
  playerId: long,
  name: text,
  job: int,
  level: int,
  battleScore: long,
  expiredTime: int, // s
  sex: int,
}) {}

export class PlayerAppearVO extends record({ levelStageName: text, profileId: int }) {}

export class PlayerDetailInfo extends record({
  id: long,
  name: text,
  level: int,
  exp: long,
  expiredTime: int, // s
  battleScore: long,
  createTime: int, // s
  sex: int,
  job: int,
  wingVO: () => WingVO,
  attributeContainerVO: () => AttributeContainerVO,
}) {}

export class PlayerI18nInfo extends record({ playerId: long, name: text, job: int, serverId: int, serverName: text }) {}

export class RuneInfoVO extends record({
  realmLevel: int,
  runeHolds: list(() => RuneHoldVO),
  allAttributes: map(int, long),
}) {}

export class PlayerShowInfo extends record({
  account: text,
  playerId: long,
  nickerName: text,
  level: int,
  rebirthLevel: int,
  job: int,
  headUrl: text,
  serverId: int,
  battleScore: long,
  allianceSimpleVO: AllianceSimpleVO,
  wingAlterVO: () => WingAlterVO,
  equipmentHoldVOs: list(() => EquipmentHoldVO),
  guardInfo: () => ItemInfo,
  attributeContainerVO: () => AttributeContainerVO,
  ipLocation: text,
  eliteMonsterVOList: list(() => EliteMonsterVO),
  runeInfoVO: RuneInfoVO,
  talentVOList: list(() => TalentVO),
  dezarType: int,
  skinDisguise: int,
  headDisguise: int,
  titleDisguise: int,
  guardSecondInfo: () => ItemInfo,
  guardThirdInfo: () => ItemInfo,
  guardSecondIsOpen: bool,
  guardThirdIsOpen: bool,
  thumbsTotleCount: long, // likes
  boneInfoMap: map(
    int,
    list(() => BoneVo),
  ), // bones by place of the guard
  hunheVOList: list(() => HunheVO),
  equipAwakeVOMap: map(int, () => SingleEquipAwakeVO),
  isSameRegion: bool,
  soulLoopIntimacyInfo: () => SoulLoopIntimacyVO,
  eliteSpecialLevel: int,
  eliteSpecialInfo: () => EliteSpecialVO,
  fightArmorOpen: bool,
}) {}

export class PlayerVO extends record({
  nickName: text,
  level: int,
  breaklevel: int, // breakthroughs
  attack: int,
}) {}

export class PopUpMessageVo extends record({
  type: int, // button that lists it; 1 is 90003, 2 is 90002
  buttonId: text,
  url: text,
  red: bool,
  endTime: long,
}) {}

export class CM_Heartbeat extends message(-1005, {
  clientTime: text, // ms
}) {}

export class CM_Recharge extends message(-1012, {
  rechargeId: int,
  plus: text, // picture of the goods, for QQ lobby
}) {}

export class SM_Recharge extends message(-1013, {
  params: text, // for the host's payment
  flag: bool, // opens the web payment
  needMoney: text,
  currMoney: text,
  rechargeID: int,
  time: long,
  customMeta: text,
  url: text,
}) {}

export class SM_RechargePurchase extends message(-1014, {
  idDailyRechargeCountMap: map(int, int), // purchases of the day by recharge id
  isOpenOneTime: bool,
  superRechargeCountMap: map(int, int),
}) {}

export class CM_RechargeOpen extends message(-1015, {}) {}
export class CM_CutOut extends message(-1016, {}) {}
export class CM_CutIn extends message(-1017, {}) {}
export class SM_UpdateOpenServerTime extends message(-1021, { openServerTime: long }) {}

export class CM_Login extends message(-1101, {
  account: text,
  op: text, // channel
  server: int,
  referer: text,
  time: int,
  sign: text,
  ext: text, // further values of the launch
  gid: text, // game
  pid: text, // package
  networkType: int,
  guid: text, // model of the device
  openId: text,
  language: text,
  platCode: text,
}) {}

export class SM_LoginPlayerInfoList extends message(-1102, {
  loginPlayerInfo: LoginPlayerInfo, // absent for an account without a player
}) {}

export class CM_LoginSelectPlayer extends message(-1103, { playerId: long }) {}
export class CM_LoginCreatePlayer extends message(-1104, { name: text, job: int, sex: int }) {}
export class SM_LoginSuccess extends message(-1105, { mapId: int }) {}
export class CM_LoginLoadMapFinish extends message(-1106, { loginDeviceType: int }) {}

export class SM_LoginPlayerDetailInfo extends message(-1107, {
  detailInfo: PlayerDetailInfo,
  currencies: map(int, int), // amount by type
  isOpenGm: bool,
  allianceId: long,
  allianceName: text,
  position: byte,
  nickName: text,
  headUrl: text,
  firstLogin: bool,
  itemInfos: itemMap(() => ItemInfo), // the bag
  equipPackGrids: int,
  openServerTime: long,
  reconnectSign: text, // proves who comes back; never to be logged
  createAccountTime: long,
  account: text,
  serverName: text,
  orgServerName: text,
  serverId: int,
  orgServerId: int, // before servers were merged
  mergeStatus: int,
  platFormName: text,
  dezarType: int, // martial soul
  currSkin: int, // 0 stands for 3
  accRechargeGold: long,
}) {}

export class SM_LoginFail extends message(-1108, {
  code: int, // chooses the text that is shown when the link closes
}) {}

export class SM_SystemTime extends message(-1113, {
  currTime: int, // s
}) {}

export class CM_Rename extends message(-1115, { playerId: long, name: text }) {}
export class SM_WindowsStatus extends message(-1124, { close: bool }) {}

export class CM_Reconnect extends message(-1125, {
  account: text,
  op: text,
  server: int,
  referer: text,
  time: int,
  sign: text,
  gid: text,
  platform: int, // 1 Android, 2 other
  openkey: text,
  app: text,
  qua: text,
  via: text,
  ext: text,
  loginPlatform: int, // 1 web or mini-game, 2 native shell, 3 open platform, 4 QQ browser, 5 QQ lobby
  playerId: long,
  mapId: int,
  reconnectSign: text,
  loginDeviceType: int, // 1 computer, 2 Android, 3 other
  doNotLogout: byte,
  openId: text,
  QQBSRspsig: text,
  qqOpenId: text,
  pfKey: text,
  qqHomeExt: text,
  networkType: int,
}) {}

export class SM_ReconnectFail extends message(-1126, {
  errorCode: int, // chooses the text that is shown when the link closes
}) {}

export class SM_ReconnectSuccess extends message(-1127, {}) {}

export class SM_UpdateReconnectKey extends message(-1128, {
  reconnectSign: text, // proves who comes back; never to be logged
}) {}

export class CM_FirstLoginRefresh extends message(-1132, {}) {}
export class CM_ChangePlayerModel extends message(-1135, { showPlayerId: long }) {}

export class SM_PlayerIpInfo extends message(-1142, {
  ipLocation: text, // region of the player's address
}) {}

export class SM_RefreshPush extends message(-1143, {
  force: bool, // reloads the game after the text
  content: text,
}) {}

export class SM_CurrentGameType extends message(-1146, { gameType: int }) {}

export class CM_LoadPlayer extends message(-1320, {}) {}
export class SM_LoadPlayer extends message(-1321, { playerVO: PlayerVO }) {}

export class CM_PlayerLevelup extends message(-1322, { count: int }) {}
export class SM_PlayerLevelup extends message(-1323, { playerVO: PlayerVO }) {}

export class CM_PlayerBreakLevel extends message(-1324, {}) {}
export class SM_PlayerBreakLevel extends message(-1325, { playerVO: PlayerVO }) {}

export class SM_PlayerUpgrade extends message(-1401, { level: int, addExp: long, exp: long, playerId: long }) {}

export class SM_PlayerAddExp extends message(-1402, {
  exp: long,
  playerId: long,
  reasonId: int,
  expToPool: long,
  expReal: long,
}) {}

export class CM_ShowPlayerInfo extends message(-1405, { serverId: int, playerId: long }) {}
export class SM_ShowPlayerInfo extends message(-1406, { playerShowInfo: PlayerShowInfo }) {}

/** Never arrives: its id stands for `SM_ShowPlayerInfo`. */
export class SM_AccountAlterDetailInfo extends message(-1406, {
  accountAlterDetailInfo: () => AccountAlterDetailInfo,
  isCross: bool,
}) {}

export class CM_ShowRobotPlayerInfo extends message(-1407, { robotId: long, type: int }) {}
export class SM_BattleScore_Update extends message(-1411, { playerId: long, newBattleScore: long }) {}
