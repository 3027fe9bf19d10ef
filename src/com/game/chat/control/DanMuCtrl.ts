import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { DanMuControl } from 'com/game/danmu/DanMuControl';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import { ForestBossControl } from 'com/game/forestBoss/control/ForestBossControl';
import { ForestBossModel } from 'com/game/forestBoss/model/ForestBossModel';
import { SettingControl } from 'com/game/setting/control/SettingControl';
import { HtmlTextUtil } from 'com/utils/HtmlTextUtil';
import type { Sender, SM_Chat } from 'com/zkProtocol/chat';
import { Rectangle, type Sprite, single } from 'engine';
import { ChatModel } from '../model/ChatModel';
import { attachedText, ChatUtil } from '../model/ChatUtil';
import { Attachment } from '../model/codes';
import { RandomDanMuVo } from './RandomDanMuVo';

const FLIGHT_SECONDS = 10408;
const PRESET_SECONDS = 10;
const colors = { name: '#bfffba', server: '#d3eaf9' };

/** Turns chat lines and the texts of events into bullet comments. */
export class DanMuCtrl {
  static get ins() {
    return single(DanMuCtrl);
  }

  static readonly danMuVoMap = new Map<string, RandomDanMuVo>();

  /** Lanes above the middle of the view: for plain lines, and for those with a large face. */
  readonly DANMU_Y = [200, 245, 290, 335, 380];
  readonly DAMMU_Y2 = [350, 270];
  curIndexY = 0;
  curIndexY2 = 0;
  /** Of a line's flight, in seconds; 0 until the first one. */
  time = 0;

  constructor() {
    const lanes = (count: number, first: number, step: number) =>
      Array.from({ length: count }, (_, i) => first + i * step);
    const preset = (key: string, area: Rectangle, heights: number[]) =>
      this.initRandomDanMuVo(key, area, PRESET_SECONDS, heights);
    preset('KEY_MOUSE_YEAR_FIGHT_ENTER_PANEL', new Rectangle(0, 0, 502, 320), lanes(8, 0, 40));
    preset('NEW_YEAR_2022_DAN_MU', new Rectangle(0, 0, 502, 125), lanes(6, 0, 25));
    preset('KEY_MOUSE_YEAR_FIGHT_MAP', sceneArea(), lanes(6, FrameworkGlobal.viewHeight / 2 - 300, 100));
  }

  initRandomDanMuVo(key: string, area: Rectangle, seconds: number, laneHeights: readonly number[]) {
    const preset = new RandomDanMuVo();
    preset.key = key;
    preset.showRect = area;
    preset.duration = seconds;
    preset.showYArr = laneHeights;
    DanMuCtrl.danMuVoMap.set(key, preset);
  }

  play(line: SM_Chat) {
    const flights = DanMuControl.ins;
    if (!line.sender || !flights.admits(line.channel) || !isFromHere(line)) return;
    const faceId = ChatModel.getHasChatFace(line)?.id ?? 0;
    const words = HtmlTextUtil.escape(ChatUtil.wordsOf(line));
    const text = `${signature(line.sender)}:${faceId ? ChatUtil.parseParams(words, line.infos) : words}`;
    const y = FrameworkGlobal.viewHeight / 2 - (faceId ? this.DAMMU_Y2[this.curIndexY2] : this.DANMU_Y[this.curIndexY]);
    this.time ||= ConfigCfgObj.ins.getInteger(FLIGHT_SECONDS);
    flights.play(text, LayerManager.ins.effectLayer, sceneArea(), y, this.time, true, faceId);
    this.moveLanes();
  }

  /** Flies markup in a random lane of a preset. */
  playTextRandom(key: string, text: string, parent: Sprite | null, skin = '') {
    const preset = DanMuCtrl.danMuVoMap.get(key);
    if (!preset?.showRect) console.error('没有初始化弹幕参数');
    else DanMuControl.ins.play(text, parent, preset.showRect, preset.drawLane(), preset.duration, true, 0, skin);
  }

  clearAll() {
    DanMuControl.ins.clearAll();
  }

  /** A face keeps clear of a plain line in the lowest or the highest lane. */
  private moveLanes() {
    this.curIndexY = (this.curIndexY + 1) % this.DANMU_Y.length;
    this.curIndexY2 = (this.curIndexY2 + 1) % this.DAMMU_Y2.length;
    if (this.curIndexY === 0) this.curIndexY2 = 0;
    if (this.curIndexY === this.DANMU_Y.length - 1) this.curIndexY2 = 1;
  }
}

function sceneArea(): Rectangle {
  return new Rectangle(0, 100, LayerManager.ins.effectLayer.width, 500);
}

/** Before a field boss, only what is said in its room and on the player's line of the map flies. */
function isFromHere({ infos }: SM_Chat): boolean {
  const boss = ForestBossControl.ins.curCfg;
  if (!boss) return true;
  const place = infos.find(({ type }) => type === Attachment.FIELD_LINE);
  const [bossId, lineId] = place ? attachedText(place).split('_').map(Number) : [];
  return bossId === boss.id && lineId === ForestBossModel.ins.curLineId;
}

function signature({ serverId, nickName }: Sender): string {
  const server = HtmlTextUtil.color(SettingControl.ins.getServerNameByServerId(serverId), colors.server);
  return `${server}&nbsp;${HtmlTextUtil.color(HtmlTextUtil.escape(nickName ?? ''), colors.name)}`;
}
