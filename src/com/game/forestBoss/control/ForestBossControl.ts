/*
 * Drives the player's stay on the boss field, with the server's answers as cues. A line is
 * requested behind a loading view, the answer opens the line map, and once that has shown the
 * server is told and the loading view goes. A room needs two screens: the answer starts both, and
 * the entry is complete when both have shown. The fields isEntering, isInDungeon and curCfg hold
 * the stage of that path, and exitMap takes it down again. News for the views goes out as events,
 * or directly to the fight screen while it is open.
 */
import type { FORESTBOSSRESOURCE } from 'ResourceSystem/csv/adventure';
import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { KeptScreen } from 'com/f1/ui/KeptScreen';
import { UIManager } from 'com/f1/ui/UIManager';
import { AssetDownMgr } from 'com/game/assetDown/AssetDownMgr';
import { DanMuCtrl } from 'com/game/chat/control/DanMuCtrl';
import { ChatModel } from 'com/game/chat/model/ChatModel';
import { Attachment, Channel } from 'com/game/chat/model/codes';
import { DanMuControl, EVERY_CHANNEL } from 'com/game/danmu/DanMuControl';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { CueParams } from 'com/game/f1/ui/vo/CueParams';
import { MonsterCfgObj } from 'com/game/info/vo/MonsterCfgObj';
import { DragTestHandler } from 'com/game/mainTop/view/dragTest/DragTestHandler';
import { MallModel } from 'com/game/mall/model/MallModel';
import { LoadingControl } from 'com/game/mapLoading/LoadingControl';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { Lan } from 'com/lan/Lan';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { ZkUtil } from 'com/utils/ZkUtil';
import { ChatParam } from 'com/zkProtocol/chat';
import type * as wire from 'com/zkProtocol/neutral';
import type { NeutralBossPlayerVO } from 'com/zkProtocol/packet';
import { EventDispatcher, Handler, type Sprite, single, timer } from 'engine';
import { DungeonForestBoss } from '../model/DungeonForestBoss';
import { ForestBossCfgObj, roomPictures } from '../model/ForestBossCfgObj';
import { FIELD_FUNCTION, ForestBossModel, NO_LINE } from '../model/ForestBossModel';
import { ForestBossProtocol } from '../protocol/ForestBossProtocol';
import { BossMapPanel } from '../view/BossMapPanel';
import { type FightScreen, type LineMapScreen, type ReliveScreen, screenName } from './screens';

const CLOSED = 1;
const RELIVE_PRICE = 104804;
const Notice = { BOSS_IS_DEAD: 1006206, FIELD_IS_CLOSED: 1006280, KICKED: 1006281 };
const Text = { CONDITION_UNMET: 13803, ENTRY_REFUSED: 13804, CHALLENGE: 14268000114 };
const Loading = { TO_FIELD: 1, OUT_OF_ROOM: 2, TO_OTHER_LINE: 3 };
/** How long the loading view stays, in milliseconds. */
const LoadingTime = { AT_MOST: 10_000, FIRST_MAP: 1500, LATER_MAPS: 500, OUT_OF_ROOM: 300, TO_OTHER_LINE: 600 };
const STATE_PAUSE = 100;
/** The scene and the fight screen. */
const ROOM_SCREENS = 2;
const DRAG_HANDLE_SIZE = 70;

export type FieldEvent =
  | 'MAIN_OPEN_LINEVIEW'
  | 'ForestBossEvents_GET_BOSS_INFO'
  | 'UPDATE_BOSS_STATE'
  | 'BOSS_DETAIL_UPDATE'
  | 'UP_BOSSDROPRECROD_INFO'
  | 'UP_BOSSKILLRECORED_INFO'
  | 'UP_LINE_BOSS_INFO'
  | 'UP_MAPLINE_INFO'
  | 'UPDATE_OTHER_PLAYER'
  | 'UPDATE_OTHER_MOVE'
  | 'UPDATE_OTHER_FIGHT'
  | 'PULL_BACK'
  | 'MOVE_TO_BOSS'
  | 'UPDATE_PANEL_VISIBLE'
  | 'UPDATE_RELIVE_BORN'
  | 'UP_INSPIRE_INFO'
  | 'PLAYER_CHANGE_HP'
  | 'BOSS_CHANGE_HP';

/** Leads the player onto a line of the field, from there into the room of a boss, and back. */
export class ForestBossControl extends EventDispatcher<FieldEvent> {
  static get ins() {
    return single(ForestBossControl);
  }

  readonly model = ForestBossModel.ins;
  readonly protocol = ForestBossProtocol.ins;
  /** The map has not shown yet. */
  isFirst = true;
  /** The room that the player enters or is in. */
  curCfg: FORESTBOSSRESOURCE | null = null;
  /** The server has let him in, and the room's screens are on their way. */
  isEntering = false;
  /**
   * Set once both room screens have shown and cleared by exitMap. It is never true together with
   * isEntering.
   */
  isInDungeon = false;
  mapPanel: BossMapPanel | null = null;
  /** There from the moment that the scene shows. */
  curDungeon: DungeonForestBoss | null = null;

  private readonly lineMap = new KeptScreen<LineMapScreen>(screenName('ForestBossMainPanel'));
  private readonly fightScreen = new KeptScreen<FightScreen>(screenName('ForestBossFightPanel'));
  private readonly reliveScreen = new KeptScreen<ReliveScreen>(screenName('ForestBossTiredRelivePanel'));
  private readonly endScreen = new KeptScreen(screenName('ForestBossEndPanel'));
  private shownCount = 0;
  /** Changes when an entry begins or is given up, so that a screen which comes late knows that it is not wanted. */
  private entry = 0;
  private dragHandler: DragTestHandler | null = null;

  get _mainPanel(): LineMapScreen | null {
    return this.lineMap.instance;
  }

  // The field.

  enterMoveMap() {
    if (!UIOperUtil.checkOpen(FIELD_FUNCTION, true)) return;
    if (this.model.funState === CLOSED) {
      ZkUtil.showMsgI18(Notice.FIELD_IS_CLOSED);
      return;
    }
    // This timer ends the loading view when the answer is a refusal or does not come, since
    // onMapEnter leaves the view alone on a refusal.
    timer.once(LoadingTime.AT_MOST, this, this.closeLoading);
    LoadingControl.ins.OpenMainDugeonProView(Loading.TO_FIELD, null, false, Handler.create(this, this.LoadResComplete));
    this.protocol.reqNeutralMapEnter(this.model.curLineId);
  }
  LoadResComplete() {}

  onMapEnter({ code, line }: wire.SM_NeutralMapEnter) {
    if (code !== 0) {
      ZkUtil.showMsg(Lan.getLan(Text.ENTRY_REFUSED));
      return;
    }
    const { model } = this;
    const isSwitch = model.curLineId > 0 && model.curLineId !== line;
    model.curLineId = line;
    if (isSwitch) this.closeForestBossMainPanel();
    else this.openMainPanel();
  }

  onKick() {
    const params = new CueParams();
    params.str = NoticeControl.ins.getNoticeConfig(Notice.KICKED);
    params.btnMode = 1;
    FrameworkGlobal.popmanager.cue(params);
    this.closeEndPanel();
    this.exitMap();
    // The line is cleared so that a reopening still pending from a line switch finds no line and
    // leaves the map shut. Passing false below keeps this closing from starting another one.
    this.model.curLineId = NO_LINE;
    this.closeForestBossMainPanel(false);
  }

  openMainPanel() {
    this.lineMap.use((screen) => screen.once('box_show', this, this.onMainPanelShown).open());
  }
  isMainOpen(): boolean {
    return this.lineMap.isOpen;
  }
  showOrHideMainPanel(isVisible: boolean) {
    this.event('UPDATE_PANEL_VISIBLE', [isVisible]);
  }
  closeForestBossMainPanel(reopen = true) {
    this.lineMap.close();
    if (!reopen) return;
    const after = Handler.create(this, this.reopenMainPanel);
    LoadingControl.ins.OpenMainDugeonProView(Loading.TO_OTHER_LINE, null, true, after, LoadingTime.TO_OTHER_LINE);
  }

  closeLoading() {
    // A closing that comes early also cancels the pending timer, which would otherwise shut a
    // later loading view.
    timer.clear(this, this.closeLoading);
    LoadingControl.ins.closeDungeonLoadingView();
    // The flag works once: it is lowered before the walk starts, so a later loading view does not
    // send the player off again. An id of zero starts no walk.
    if (!this.model.isMoveBs) return;
    this.model.isMoveBs = false;
    const roomId = this.model.aliveBoosId;
    if (roomId > 0) this.moveToBoss(roomId);
  }
  moveToBoss(roomId: number) {
    this.event('MOVE_TO_BOSS', [roomId]);
  }

  /** Asks again for the bosses on show. */
  reconnect() {
    if (this.model.curLineId > 0) this.protocol.getNeutralBossInfos(this.model.curLineId);
  }

  doNeutralBossUpdate({ voList }: wire.SM_NeutralBossUpdate) {
    for (const { bossId, bossMaxHp, bossCurrHp, dead, lootSize, lock, reliveTime } of voList) {
      // A boss that the model does not hold is passed over. For the others the fields are written
      // into the object already there, so whoever holds it sees the new values when the event
      // arrives.
      const boss = this.model.getForestBossMapBossVo(bossId);
      if (!boss) continue;
      Object.assign(boss, { bossMaxHp, bossCurrHp, dead, lootSize, lock, reliveTime });
      this.event('BOSS_DETAIL_UPDATE', [bossId]);
    }
  }

  /** The boss of that room speaks, and the player may take up his challenge. */
  gotoBossPos(roomId: number) {
    if (this.model.getForestBossMapBossVo(roomId)?.dead) {
      ZkUtil.showMsg(NoticeControl.ins.getNoticeConfig(Notice.BOSS_IS_DEAD));
      return;
    }
    const room = ForestBossCfgObj.ins.getForestBossMapById(roomId);
    // The chain stops at the first thing missing: an unknown room ends silently, unmet conditions
    // have already told the player why, and without a monster there is nobody to speak.
    const monster = room && checkConditions(room) && MonsterCfgObj.ins.getCfgById(room.objectId);
    if (!monster) return;
    for (const picture of roomPictures(room)) AssetDownMgr.ins.addRes(picture);
    UIManager.ins.openModuleByName('sub.thumbs.view.NpcDialogPanel', '', {
      scene: 'ForestScene',
      name: monster.name,
      content: NoticeControl.ins.filterColor(this.model.hasKillsLeft ? room.bossTalk1 : room.bossTalk2),
      confirmCallback: Handler.create(this, this.takeUpChallenge, [room]),
      bossId: room.objectId,
      btnType: 0,
      confirmBtnName: Lan.getLan(Text.CHALLENGE),
    });
  }

  openTips1(argument: unknown) {
    UIManager.ins.openModuleByName(screenName('ForestBossTips1'), '', argument);
  }
  openForestBossRecordPanel() {
    UIManager.ins.openModuleByName(screenName('ForestBossRecordPanel'));
  }
  closeForestBossRecordPanel() {
    UIManager.ins.closeModuleByName(screenName('ForestBossRecordPanel'));
  }
  openForestBossDropLogPanel() {
    UIManager.ins.openModuleByName(screenName('ForestBossDropLogPanel'));
  }
  closeForestBossDropLogPanel() {
    UIManager.ins.closeModuleByName(screenName('ForestBossDropLogPanel'));
  }
  openForestBossPrvLineBossPanel() {
    UIManager.ins.openModuleByName(screenName('ForestBossPrvLineBossPanel'));
  }
  openForestBossInspirePanel() {
    UIManager.ins.openModuleByName(screenName('ForestBossInspirePanel'));
  }

  /** Lets developers drag what stands on the map. */
  setDragHandler() {
    this.dragHandler?.destroy();
    // Without a line map the handler becomes null, and addDrag and removeDrag then do nothing.
    this.dragHandler = this._mainPanel && new DragTestHandler(this._mainPanel);
  }
  addDrag(target: Sprite, isInParent = false, size = DRAG_HANDLE_SIZE) {
    this.dragHandler?.addDrag(target, isInParent, size);
  }
  removeDrag(target: Sprite) {
    this.dragHandler?.removeDrag(target);
  }

  // The room.

  enterMap(room: FORESTBOSSRESOURCE, _unused = false) {
    // Being in a room or on the way into one blocks a new request. A request still unanswered does
    // not, so curCfg may be replaced by the room asked for last.
    if (this.isInDungeon) return;
    if (this.isEntering) {
      console.error('boss room: asked to enter while entering');
      return;
    }
    this.curCfg = room;
    this.enterAllianceScene();
  }
  enterAllianceScene() {
    if (this.curCfg) this.protocol.tosNeutralBossEnter(this.curCfg.id, this.model.curLineId);
  }
  toNeutralBossEnterFinish() {
    if (this.curCfg) this.protocol.toNeutralBossEnterFinish(this.curCfg.id, this.model.curLineId);
  }

  /** While an answer is slow the player may ask again, also for another room: he gets two, or is in the first one. */
  doEnterMap(roomId = 0) {
    if (this.isEntering || this.isInDungeon) return;
    if (!this.curCfg) {
      console.error('boss room: let into a room that was not asked for');
      return;
    }
    // The server's answer decides. If room 1 and then room 2 were asked for and the answer names
    // 1, curCfg goes back from 2 to 1. An id for which no room is found keeps the one asked for
    // last.
    this.curCfg = ForestBossCfgObj.ins.getForestBossMapById(roomId) ?? this.curCfg;
    this.entry++;
    this.isEntering = true;
    this.shownCount = 0;
    // Both screens are started here and may show in either order, because onShowPanel waits for
    // the count.
    this.EnterBossMap();
    this.doFightPanel();
  }
  EnterBossMap() {
    this.mapPanel ??= new BossMapPanel();
    this.mapPanel.once('box_show', this, this.onShowPanel1).open();
  }
  checkFightPanel() {
    this.doFightPanel();
  }
  doFightPanel() {
    // The number is remembered for the callback. If this entry is 3 and exitMap raises the count
    // to 4 before the screen arrives, 3 no longer matches and the screen stays unopened.
    const { entry } = this;
    this.fightScreen.use((screen) => {
      if (entry === this.entry) screen.once('box_show', this, this.onShowPanel2).open();
    });
  }

  onShowPanel1() {
    this.shownCount++;
    // The room object is made here, before isInDungeon is set, so it can take in the boss's detail
    // while the fight screen is still on its way.
    this.curDungeon = this.mapPanel && new DungeonForestBoss(this.mapPanel);
    this.curDungeon?.OnEnter();
    this.onShowPanel();
  }
  onShowPanel2() {
    this.shownCount++;
    this.onShowPanel();
  }
  onShowPanel() {
    // The first screen to show stops here with a count of 1; the second brings it to 2 and
    // completes the entry.
    if (this.shownCount !== ROOM_SCREENS || !this.curCfg) return;
    this.showOrHideMainPanel(false);
    this.toNeutralBossEnterFinish();
    this.isEntering = false;
    this.isInDungeon = true;
    joinRoomChat(this.curCfg.id, this.model.curLineId);
  }

  /** Leaves the room, or gives up entering it. With a room's id, the map is told where the player comes back from. */
  exitMap(roomId = 0, isForced = false) {
    // Outside a room this does nothing, which is why onKick can call it without asking where the
    // player is. A forced call goes past the check.
    if (!this.isInDungeon && !this.isEntering && !isForced) return;
    // Comes first, so that a screen still opening cannot complete the entry once the room has been
    // taken down.
    this.endEntry();
    this.curDungeon?.OnExit();
    this.curDungeon = null;
    this.isInDungeon = false;
    this.closeBossFightPanel();
    this.mapPanel?.close();
    // From here the revive requests have no room to name and send nothing, and a late answer to an
    // entry is turned away by doEnterMap.
    this.curCfg = null;
    this.closeRelivePanel();
    this.protocol.neutralBossExit();
    this.showOrHideMainPanel(true);
    leaveRoomChat();
    if (roomId) this.reliveToDefault(roomId);
    LoadingControl.ins.OpenMainDugeonProView(Loading.OUT_OF_ROOM, null, true, null, LoadingTime.OUT_OF_ROOM);
  }
  reliveToDefault(roomId: number) {
    this.event('UPDATE_RELIVE_BORN', [roomId]);
  }

  openRelivePanel(death: wire.SM_NeutralBossPlayerDie) {
    const { killerName, killerAllianceName, diedTimes, reliveTime } = death;
    this.reliveScreen.use((screen) => {
      screen.needGold = ConfigCfgObj.ins.getContenIntById(RELIVE_PRICE);
      // An alliance Oak and a killer Fern give [Oak]Fern. Without an alliance the brackets are
      // left out, and with neither name the text is empty.
      screen.pkKillName = (killerAllianceName ? `[${killerAllianceName}]` : '') + (killerName ?? '');
      screen.deadTime = diedTimes;
      screen.returnNeutralMapTime = reliveTime;
      screen.hand1 = Handler.create(this, this.reliveHandler, null, false);
      screen.hand2 = Handler.create(this, this.reliveHandler1, null, false);
      screen.open(death);
    });
  }
  reliveHandler() {
    if (this.curCfg) this.protocol.neutralMapRelive(this.curCfg.id, true);
  }
  reliveHandler1() {
    if (this.curCfg) this.protocol.neutralMapRelive(this.curCfg.id, false);
  }
  closeRelivePanel() {
    this.reliveScreen.close();
  }

  openEndPanel(loot: wire.SM_NeutralBossLootResult) {
    this.endScreen.open(loot);
  }
  closeEndPanel() {
    this.endScreen.close();
  }
  closeBossFightPanel() {
    this.fightScreen.close();
  }

  /** Many changes in a short time refresh the fight screen once. */
  updateState() {
    timer.once(STATE_PAUSE, this, this.doUpdateState);
  }
  doUpdateState() {
    this.shownFightScreen?.updateState();
  }
  updateBossInfo() {
    this.shownFightScreen?.updateBossInfo();
  }
  updateList() {
    this.shownFightScreen?.updateList();
  }
  showPkSucceed(beaten: NeutralBossPlayerVO) {
    this.shownFightScreen?.showPkSucceed(beaten);
  }

  /**
   * Null while the screen is closed, even if its instance is kept, so updates meant for it are
   * dropped then.
   */
  private get shownFightScreen(): FightScreen | null {
    return this.fightScreen.isOpen ? this.fightScreen.instance : null;
  }

  private onMainPanelShown() {
    // The server hears that the map is ready once it has really shown. The loading view stays a
    // little longer: 1500 ms the first time, 500 ms after that.
    this.protocol.reqNeutralMapEnterFinish(this.model.curLineId);
    timer.once(this.isFirst ? LoadingTime.FIRST_MAP : LoadingTime.LATER_MAPS, this, this.closeLoading);
    this.isFirst = false;
  }

  /** The player may have been sent off the field meanwhile. */
  private reopenMainPanel() {
    if (this.model.curLineId > 0) this.openMainPanel();
  }

  private takeUpChallenge(room: FORESTBOSSRESOURCE) {
    this.closeForestBossRecordPanel();
    this.closeForestBossDropLogPanel();
    // Checked again because time may have passed in the dialog since gotoBossPos checked.
    if (checkConditions(room)) this.enterMap(room);
  }

  /**
   * Covers both kinds of late screen: raising the count stops a fight screen that has not arrived
   * yet, and removing the listeners silences those already opening.
   */
  private endEntry() {
    this.entry++;
    this.isEntering = false;
    this.mapPanel?.off('box_show', this, this.onShowPanel1);
    this.fightScreen.instance?.off('box_show', this, this.onShowPanel2);
  }
}

/** Tells the player what he lacks for the room, if anything. */
function checkConditions({ condition }: FORESTBOSSRESOURCE): boolean {
  // The value of the first condition decides whether the list is checked at all. When it is 0 or
  // the list is empty, the text stays empty and the player may go in.
  const unmet = Number(condition[0]?.value ?? 0) !== 0 ? MallModel.ins.getConditionsStr(condition) : '';
  if (unmet) ZkUtil.showMsg(Lan.getLan(Text.CONDITION_UNMET, [unmet]));
  return !unmet;
}

/** What is said in the room flies across it. */
function joinRoomChat(roomId: number, lineId: number) {
  DanMuControl.ins.isOpen = true;
  DanMuControl.ins.checkPlayChannel = Channel.FIELD;
  ChatModel.forestBossParam = [ChatParam.of(Attachment.FIELD_LINE, `${roomId}_${lineId}`)];
}

/**
 * Also runs when an entry is given up before joinRoomChat was reached, so it sets fixed values and
 * does not rely on earlier ones.
 */
function leaveRoomChat() {
  DanMuControl.ins.isOpen = false;
  DanMuControl.ins.checkPlayChannel = EVERY_CHANNEL;
  DanMuCtrl.ins.clearAll();
  ChatModel.forestBossParam = null;
}
