import type { long } from 'com/common/connect/utils/long';
import type { BaseBox } from 'com/f1/ui/BaseBox';
import { UIManager } from 'com/f1/ui/UIManager';
import { ChatControl } from 'com/game/chat/control/ChatControl';
import { KelderWarCfgObj, type Layout } from 'com/game/kelderWar/model/KelderWarCfgObj';
import { Bubble, WarStatus } from 'com/game/kelderWar/model/KelderWarConst';
import { KelderWarModel } from 'com/game/kelderWar/model/KelderWarModel';
import { KelderWarProtocol } from 'com/game/kelderWar/protocol/KelderWarProtocol';
import { UserObj } from 'com/game/model/UserObj';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { otherPlayerInfoProtocal } from 'com/game/otherPlayerInfo/protocal/otherPlayerInfoProtocal';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import type { CityInfoVO, SM_ChallengeRecord } from 'com/zkProtocol/alliancecountrywar';
import { EventDispatcher, type Handler, LocalStorage, single } from 'engine';
import { MapGuide } from './MapGuide';

const MAIN = 'sub.kelderWar.view.KelderWarMainPanel';
const ENTER = 'sub.kelderWar.view.KelderWarEnterPanel';
const GAME = 'sub.kelderWar.view.KelderWarGamePanel';
const WORLD_MAP = 'sub.kelderWar.view.KelderWarWorldMapPanel';
const INTRODUCE = 'sub.kelderWar.view.KelderWarIntroducePanel';
const REPORT = 'sub.kelderWar.view.KelderWarReportPanel';
const SITUATION = 'sub.kelderWar.view.KelderWarSituationPanel';
const CITY = 'sub.kelderWar.view.KelderWarCityInfoPanel';
const RANK = 'sub.kelderWar.view.KelderWarRankPanel';
const END = 'sub.kelderWar.view.KelderWarEndPanel';
const GO_NEXT = 'sub.kelderWar.view.KelderWarGoNextAlert';
const CAPTURE = 'sub.kelderWar.view.KelderWarCaptureDetailInfoPanel';
const SCORE = 'sub.kelderWar.view.KelderWarScorePanel';
const FIGHT = 'sub.kelderWar.view.KelderWarFightPanel';
const SHOP = 'sub.kelderWar.view.KelderWarScoreShopPanel';
const INSPIRE = 'sub.kelderWar.view.KelderWarInspirePanel';
const BATTLE = 'sub.kelderWar.view.KelderWarBattleProcessPanel';
const DEBUFF = 'sub.kelderWar.view.KelderWarDebuffPanel';
const CHAT = 'sub.chat.view.CommonChatPanel';
const OVER_THE_MAP = [WORLD_MAP, INTRODUCE, REPORT, SITUATION, CITY, RANK, GO_NEXT, CHAT, INSPIRE];

const MOST_DEBT = -20_000;
const DEBT_NOTICE = 1000006;
const NOWHERE = -1;
/** Tiredness leaves at least this share of the health. */
const LEAST_HEALTH = 0.05;
const MOST_REDUCTION = 95;
const values = { areaNames: 203861, healthPerTiredness: 203804, functionOpen: 203857 };
const areaArt: Readonly<Record<number, [ground: string, name: string]>> = {
  1: ['area_outer', 'area_outer_name'],
  2: ['area_outer', 'area_outer_name'],
  3: ['area_center', 'area_center_name_1'],
  4: ['area_center', 'area_center_name_2'],
  5: ['area_inner', 'area_inner_name'],
};

/** What the map's screen offers. It raises "MOVE_COMPLETE" on the control when a move ends. */
export interface MapView {
  readonly mapImg: { x: number; y: number };
  moveToTarById(layoutId: number, isSought: boolean): void;
  moveToTarPos(x: number, y: number, flag: boolean): void;
  moveToTarSmoothById(layoutId: number): void;
}

export type KelderWarEvent =
  | 'UPDATE_BASE_INFO'
  | 'UPDATE_SCORE'
  | 'UPDATE_INSPIRE_TIMES'
  | 'UPDATE_KELDER_SHOW'
  | 'UPDATE_ONE_CITY_INFO'
  | 'UPDATE_CITY_INFOS'
  | `UPDATE_${'ALLIANCE' | 'PERSONAL' | 'SERVER'}_REWARD_RANK`
  | `UPDATE_MY_${'AREA' | 'POSITION' | 'TIRED_VALUE' | 'RECOVER_TIME' | 'REPOST_LIST'}`
  | 'MOVE_COMPLETE';

/** The city war of the alliances: its screens, the moves on its map, and all its events. */
export class KelderWarControl extends EventDispatcher<KelderWarEvent> {
  static get ins() {
    return single(KelderWarControl);
  }

  /** -1 until it has been read. */
  static functionOpenStr: number | string = -1;
  private static areaNames: Map<string, string> | undefined;

  static getCityName(layoutId: number): string {
    const layout = KelderWarCfgObj.ins.getCityLayoutCfgByLayoutId(layoutId);
    const city = layout && KelderWarCfgObj.ins.getCityDataById(layout.cityId);
    if (!city) return '';
    return city.needPre ? KelderWarControl.ins.model.getAreaName(layout.area) + city.name : city.name;
  }

  /** From another list than the model's names. */
  static getAreaName(area: number): string {
    KelderWarControl.areaNames ??= ConfigValueHelper.getTextPairs(values.areaNames);
    return KelderWarControl.areaNames.get(String(area)) ?? '';
  }
  static getAreaRes(area: number): string {
    return artUrl(areaArt[area]?.[0]);
  }
  static getAreaNameRes(area: number): string {
    return artUrl(areaArt[area]?.[1]);
  }

  static isRobot({ leader }: CityInfoVO): boolean {
    return Boolean(leader?.nickName) && leader?.allianceId.toNumber() === 0;
  }
  static isFriend(city: CityInfoVO): boolean {
    return !KelderWarControl.isRobot(city) && KelderWarControl.ins.model.isOfOwnSide(city);
  }
  static isEnmyCity(city: CityInfoVO): boolean {
    return !KelderWarControl.isFriend(city);
  }
  static isEmptyCity({ leader }: CityInfoVO): boolean {
    return !leader?.nickName;
  }
  static isEmptyAllianceStrongHold({ allianceName }: CityInfoVO): boolean {
    return !allianceName;
  }

  static isKelderWarPanel(panel: unknown): boolean {
    const screens = UIManager.ins;
    return OVER_THE_MAP.some((name) => screens.getModuleIsOpen(name) && screens.getModuleByName(name) === panel);
  }

  /** The share of his health with which a player enters a fight. The reduction is in percent. */
  static getHpRate2MaxHpByTiredValue(tiredness: number, reduction = 0): number {
    if (reduction > MOST_REDUCTION) return (100 - reduction) / 100;
    const lost = ConfigValueHelper.getInteger(values.healthPerTiredness) * tiredness + reduction;
    return Math.max(LEAST_HEALTH, (100 - lost) / 100);
  }

  static isKelderWarFunctionOpen(): number | string {
    if (KelderWarControl.functionOpenStr === -1) {
      const [isOn, value = ''] = ConfigValueHelper.getString(values.functionOpen).split('_');
      KelderWarControl.functionOpenStr = Number(isOn) === 0 ? 0 : value;
    }
    return KelderWarControl.functionOpenStr;
  }

  /** The layout whose guide belongs to a move: its goal, or one on the floors that it passes. */
  static getGuideCfg(from: number, to: number): Layout | null {
    const tables = KelderWarCfgObj.ins;
    const goal = from && to ? tables.getCityLayoutCfgByLayoutId(to) : null;
    if (!goal || goal.camera) return goal;
    const start = from === NOWHERE ? null : tables.getCityLayoutCfgByLayoutId(from);
    return start && tables.getGuideCfgBetween(start.floor, goal.floor);
  }

  readonly model: KelderWarModel = new KelderWarModel(this);
  readonly protocol = new KelderWarProtocol();
  /** The notices of goods that have come during challenges. */
  addAllMsg: unknown[] = [];
  recoderPos: { x: number; y: number } | null = null;
  /** A guide runs, and keeps the optional screens closed. */
  forceGuide = false;
  curBubbleType = 0;
  isInKelderWar = false;
  private readonly guide: MapGuide = new MapGuide(this);

  constructor() {
    super();
    this.initConfigData();
  }

  initConfigData() {
    this.model.initConfigData();
    KelderWarCfgObj.ins.initConfigData();
  }

  // The screens.

  openMainPanel(tab = 0) {
    open(MAIN, [tab]);
  }
  closeMainPanel() {
    close(MAIN);
  }
  openEnterPanel() {
    open(ENTER);
  }
  closeEnterPanel() {
    close(ENTER);
  }

  openGamePanel() {
    if (this.model.status === WarStatus.CLOSED) return;
    if (UserObj.ins.playerInfo.gold <= MOST_DEBT) return NoticeControl.ins.noticeConfig(DEBT_NOTICE);
    this.model.fixRedTips = false;
    this.model.occupyRedTips = false;
    this.closeMainPanel();
    // A move that was cut off by closing the map never ends.
    this.off('MOVE_COMPLETE', this, this.showSoughtCity);
    open(GAME);
  }
  closeGamePanel() {
    close(GAME);
  }
  /** The war has no scene of its own to enter. */
  enterMap() {}

  openWorldPanel() {
    this.openUnlessGuided(WORLD_MAP);
  }
  openIntroducePanel(isForced = false, closed: Handler | null = null) {
    if (isForced || !this.forceGuide) open(INTRODUCE, [closed]);
  }
  openReportPanel() {
    this.openUnlessGuided(REPORT);
  }
  openSituationPanel() {
    this.openUnlessGuided(SITUATION);
  }
  updateSituationPanel(records: SM_ChallengeRecord) {
    UIManager.ins.upModuleData(SITUATION, 'updateFromMsg', records);
  }
  openCityInfoPanel(city: CityInfoVO) {
    this.openUnlessGuided(CITY, [city]);
  }
  openRankPanel(kind: number) {
    this.openUnlessGuided(RANK, [kind]);
  }
  openInspirePanel() {
    this.openUnlessGuided(INSPIRE);
  }
  openWarResultPanel() {
    open(END);
  }
  openGoNextAlert(value: unknown) {
    open(GO_NEXT, [value]);
  }
  openCaptureDetailInfoPanel(first: unknown, second: unknown) {
    open(CAPTURE, [first, second]);
  }
  openDebuffPanel(first: unknown, second: unknown) {
    open(DEBUFF, [first, second]);
  }
  openScorePanel(tab = 0) {
    open(SCORE, [tab]);
  }
  openFightPanel() {
    open(FIGHT);
  }
  closeFightPanel() {
    close(FIGHT);
  }
  openScoreShopPanel() {
    open(SHOP);
  }
  /** Despite its name it closes the shop. */
  updateScoreShopPanel() {
    close(SHOP);
  }
  isShopPanelOpen(): boolean {
    return UIManager.ins.getModuleIsOpen(SHOP);
  }
  openBattlePanel() {
    open(BATTLE);
  }
  updateBattlePanel() {
    UIManager.ins.upModuleData(BATTLE, 'update');
  }
  openChatPanel() {
    ChatControl.ins.openCommonChatPanel();
  }
  openPlayerInfoPanel(playerId: long, serverId: number) {
    otherPlayerInfoProtocal.ins.ReqPlayerInfo(playerId, serverId);
  }

  private openUnlessGuided(name: string, args?: unknown[]) {
    if (!this.forceGuide) open(name, args);
  }

  // The map.

  get isGameOpen(): boolean {
    return UIManager.ins.getModuleIsOpen(GAME);
  }
  /** While it is open. */
  get gamePanel(): (BaseBox & { mapView?: MapView | null }) | null {
    return this.isGameOpen ? UIManager.ins.getModuleByName(GAME) : null;
  }

  /** Moves to a city and then shows it. */
  lookForTarCityById(layoutId: number) {
    const view = this.gamePanel?.mapView;
    if (!view) return;
    this.model.lookForTargetId = layoutId;
    this.once('MOVE_COMPLETE', this, this.showSoughtCity);
    view.moveToTarById(layoutId, true);
  }
  moveToTarPos(x: number, y: number, flag = false) {
    this.gamePanel?.mapView?.moveToTarPos(x, y, flag);
  }
  moveToTarByIdSmooth(layoutId: number) {
    this.gamePanel?.mapView?.moveToTarSmoothById(layoutId);
  }
  recoderCurPos() {
    const image = this.gamePanel?.mapView?.mapImg;
    if (image) this.recoderPos = { x: image.x, y: image.y };
  }

  private showSoughtCity() {
    const city = this.model.cityInfoVOMap.get(this.model.lookForTargetId);
    if (city) this.openCityInfoPanel(city);
  }

  /** An open map shows repairs and occupations by itself. */
  setBubbleTxt(type: number, _text: string) {
    const isOnMap = type === Bubble.REPAIR || type === Bubble.OCCUPATION;
    if (!isOnMap || !this.isGameOpen) this.curBubbleType = type;
  }
  /** No bubble is drawn, so there is none to clear. */
  clearBubbleTxt(_type: number) {}

  // The guide.

  /** Each guide runs once for a player on a device, and only on the open map. */
  triggerGuideEvent(to: number, from: number) {
    const layout = KelderWarControl.getGuideCfg(from, to);
    if (!layout || !this.isGameOpen) return;
    const key = `Kelder_WAR_GUIDE_ID_${layout.id}_${UserObj.ins.playerInfo.personId}`;
    if (LocalStorage.getItem(key) === '1' || !this.model.getAreaOk(layout.id)) return;
    LocalStorage.setItem(key, '1');
    this.guide.start(layout.camera);
  }
  excuteGuideFunc(index: number) {
    this.guide.runFrom(index);
  }
  excuteGuideFuncOne(index: number) {
    this.guide.perform(index);
  }

  // For developers.

  /** Runs guide steps, given as "key:step,step". */
  triggerGuideEventGM(text: string) {
    this.guide.start(text);
  }

  /** Writes a number onto the road between two cities. */
  drawPointsNum(layoutId: number, nextId: number, number?: number) {
    const layout = number ? KelderWarCfgObj.ins.getCityLayoutCfgByLayoutId(layoutId) : null;
    const road = layout?.nextPoints.indexOf(nextId) ?? -1;
    if (!layout || !number || road < 0) return;
    layout.debugPointsNum ??= [];
    layout.debugPointsNum[road] = number;
    this.event('UPDATE_CITY_INFOS');
  }
}

/** The war's screens take their arguments as one list. */
function open(name: string, args?: unknown[]) {
  UIManager.ins.openModuleByName(name, '', args);
}

function close(name: string) {
  UIManager.ins.closeModuleByName(name);
}

function artUrl(name = ''): string {
  return `art/res/allianceWar/${name}.png`;
}
