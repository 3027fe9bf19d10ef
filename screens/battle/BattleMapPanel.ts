import { DungeonCfgObj } from 'ResourceSystem/data/DungeonCfgObj';
import type { GameButton } from 'com/common/component/GameButton';
import { BaseBox } from 'com/f1/ui/BaseBox';
import { BattleVisionEvent } from 'com/game/battleVision/constant/BattleVisionEvent';
import { TimerType } from 'com/game/battleVision/constant/codes';
import { BattleMapControl, type BattleMapScreen } from 'com/game/battleVision/control/BattleMapControl';
import { BattleVisionControl } from 'com/game/battleVision/control/BattleVisionControl';
import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { PopManager } from 'com/game/f1/layer/PopManager';
import { Handler, type Image, type Label, loader, type Sprite, stage, timer, type ViewDescription } from 'engine';
import { say } from '../kit';
import { button, text } from '../kit/parts';
import { unitAt } from './Act';
import { Field } from './Field';
import { Playback } from './Playback';

/** Above the windows from which fights are started, which so are there again afterwards. */
const MAP_KIND = 460;
/** The dialogs of those windows would cover the fight. Bars that belong to it lie below these kinds, results above. */
const DIALOG_KINDS = { from: 500, below: 600 };
const SIZE = { width: 576, height: 1024 };
const GROUND = { width: 768, height: 1280, pictures: 6 };
const ATLASES = ['res/_battle.json', 'res/flynumber.json'];
/** With nothing to play for so long, the player is offered the way out. */
const STUCK_MS = 10_000;

const lowButton = { y: 920, sizeType: 'size_7' };

/** The screen on which every fight is played. */
export class BattleMapPanel extends BaseBox implements BattleMapScreen {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'BaseBox', props: SIZE, child: [
      { type: 'Sprite', props: { var: 'backdrop', mouseEnabled: true } },
      { type: 'Image', props: { var: 'ground' } },
      text({ var: 'ringLabel', y: 64, width: SIZE.width, align: 'center', fontSize: 30, color: '#fffbe8', stroke: 5, strokeColor: '#4a2c18' }),
      button({ ...lowButton, var: 'speedButton', x: 24, color: 'c_style1' }),
      button({ ...lowButton, var: 'leaveButton', x: 215, color: 'c_style1' }),
      button({ ...lowButton, var: 'skipButton', x: 406 }),
    ],
  };

  declare backdrop: Sprite;
  declare ground: Image;
  declare ringLabel: Label;
  declare speedButton: GameButton;
  declare leaveButton: GameButton;
  declare skipButton: GameButton;
  readonly field = new Field();
  readonly playback = new Playback(this.field);
  readonly boxFlyName = this.field.names;
  readonly flyNumberLayer1 = this.field.numbers1;
  readonly flyNumberLayer2 = this.field.numbers2;

  constructor() {
    super();
    this.layerKind = MAP_KIND;
    this.isNeedMask = this.isCanClose = this.isNeedBackPressedClose = false;
    this.needHideTop = true;
    this.startScale = 1;
  }

  GetRoleByCampAndStation(camp: number, station: number) {
    return this.field.viewOf(unitAt(camp, station));
  }
  AddPhantom(view: Sprite, x: number, y: number) {
    this.field.phantoms.addChild(view).pos(x, y);
  }
  RemovePhantom(view: Sprite) {
    view.removeSelf();
  }

  override onFirstLoad() {
    const vision = BattleVisionControl.ins;
    this.addChildAt(this.field, this.getChildIndex(this.ground) + 1);
    this.leaveButton.label = say('离开', 'Leave');
    this.skipButton.label = say('跳过', 'Skip');
    this.speedButton.on('click', vision, vision.OpenBattleSpeedView);
    this.skipButton.on('click', vision, vision.VisionRoundEnd);
    this.leaveButton.on('click', DungeonControl.ins, DungeonControl.ins.ExitDungeonMap);
    this.playback.on('CHANGE', this, this.onPlaybackChange);
  }

  override onOpen() {
    for (const panel of PopManager.ins.getMoreThenLayerKindBoxs(DIALOG_KINDS.from)) {
      if (panel.layerKind < DIALOG_KINDS.below) panel.close();
    }
    loader.load(ATLASES, Handler.create(BaseBox, BaseBox.resetSkin, [this.field]), null, 'atlas');
    this.listen('on');
    this.fitGround();
    this.showMap();
    this.onPlaybackChange();
    BattleMapControl.ins.event(BattleVisionEvent.MAP_PANEL_OPEN);
  }

  override onClose() {
    this.listen('off');
    this.playback.stop();
    this.field.empty();
    timer.clear(this, this.offerLeaving);
  }

  private listen(how: 'on' | 'off') {
    const { playback } = this;
    const vision = BattleVisionControl.ins;
    vision[how](BattleVisionEvent.SET_BEGIN_INFO, this, this.begin);
    vision[how](BattleVisionEvent.ADD_ROUND_ACTION_VO, playback, playback.resume);
    vision[how](BattleVisionEvent.SKIPTOSTOPACTION, playback, playback.stop);
    vision[how](BattleVisionEvent.SPEED_CHANGED, this, this.showSpeed);
    vision[how](BattleVisionEvent.PAUSE_CHANGED, this, this.showSpeed);
    BattleMapControl.ins[how](BattleVisionEvent.ENTER_MAP_START, this, this.showMap);
    stage[how]('resizeComplete', this, this.fitGround);
  }

  /** A report may come while another one plays. */
  private begin() {
    const model = BattleVisionControl.ins.GetModel();
    this.playback.stop();
    this.field.show([...model.GetSelfRoles(), ...model.GetEnemyRoles()]);
    this.playback.start();
  }

  /** The maps take turns with the pictures. */
  private showMap() {
    const map = BattleMapControl.ins;
    const skin = `art/res/battleMap/${(Math.max(map.model.curMapId - 1, 0) % GROUND.pictures) + 1}.jpg`;
    this.ground.skin = skin;
    loader.load(skin, Handler.create(map, map.ChangeMapFinishHandler));
  }

  /** Nothing of what lies below may be seen or touched, whatever the shape of the window. */
  private fitGround() {
    const scale = Math.max(1, FrameworkGlobal.viewWidth / GROUND.width, FrameworkGlobal.viewHeight / GROUND.height);
    const [width, height] = [GROUND.width * scale, GROUND.height * scale];
    for (const part of [this.backdrop, this.ground]) {
      part.setSize(width, height).pos((SIZE.width - width) / 2, (SIZE.height - height) / 2);
    }
    this.backdrop.graphics.clear();
    this.backdrop.graphics.drawRect(0, 0, width, height, '#2b2440');
  }

  private onPlaybackChange() {
    const { state, ring } = this.playback;
    const dungeons = DungeonControl.ins;
    const isReplay = dungeons.IsCurDungeonIsReplay();
    const isOn = state !== 'stopped';
    const rings = `${ring}/${BattleVisionControl.ins.GetModel().GetMaxRing()}`;
    this.ringLabel.text = isOn ? say(`第${rings}回合`, `Round ${rings}`) : '';
    this.skipButton.visible = isOn && (isReplay || ring >= DungeonCfgObj.ins.GetSkipRing(dungeons.curDungeonType));
    this.speedButton.visible = isOn && DungeonCfgObj.ins.CanShowSpeed(dungeons.curDungeonType);
    this.leaveButton.visible = isReplay;
    this.showSpeed();
    if (state === 'playing') timer.clear(this, this.offerLeaving);
    else timer.once(STUCK_MS, this, this.offerLeaving);
  }

  private showSpeed() {
    const vision = BattleVisionControl.ins;
    this.speedButton.label = vision.isPause ? say('已暂停', 'Paused') : `×${vision.GetSpeed(TimerType.DUNGEON)}`;
  }

  private offerLeaving() {
    this.leaveButton.visible = true;
  }
}
