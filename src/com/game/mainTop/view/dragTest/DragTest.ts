import type { MAINSHOWRESOURCE, NPCRESOURCE } from 'ResourceSystem/csv';
import { MainRoleControl, STRETCH_WIDTH } from 'com/game/mainTop/control/MainRoleControl';
import { Image, Label, type Sprite, stage, View } from 'engine';

const SIZE = 70;
/** Lines of text, seen from the middle. */
const LINES = [-10, 10, 30];

/** What can be dragged, with the row that says where it stands. */
type Target = Sprite & { npcCfg?: NPCRESOURCE | null; effCfg?: MAINSHOWRESOURCE };

/** The screen of a field boss; the boss moves in place of it. */
interface BossScreen extends Sprite {
  _itemBoss: Sprite;
  cfg: { pos: number[] };
  updatePos(): void;
}

/** The handle of something in the scene: shows where that stands, and drags it with the right mouse button. */
export class DragTest extends View {
  declare curPosX: number;
  declare curPosY: number;
  declare isDraging: boolean;
  declare private startMousePosX: number;
  declare private startMousePosY: number;
  declare private startPosX: number;
  declare private startPosY: number;
  declare private ground: Image;
  declare private labels: Label[];

  constructor(readonly target: Target) {
    super();
  }

  protected override $initFields() {
    super.$initFields();
    this.curPosX = 0;
    this.curPosY = 0;
    this.isDraging = false;
  }

  protected override createChildren() {
    this.ground = this.addChild(new Image('skins/bg_black.png'));
    this.ground.alpha = 0.3;
    this.labels = LINES.map(() => this.addChild(new Label()));
    for (const label of this.labels) {
      Object.assign(label, { fontSize: 20, color: '#ffffff', align: 'center', anchorX: 0.5, anchorY: 0.5 });
    }
  }

  protected override initialize() {
    super.initialize();
    this.anchorX = 0.5;
    this.anchorY = 0.5;
    this.setSize(SIZE, SIZE);
    this.on('rightdown', this, this.startDrag);
  }

  override setSize(width: number, height: number) {
    super.setSize(width, height);
    this.ground.setSize(width, height);
    this.labels.forEach((label, i) => label.pos(width / 2, height / 2 + LINES[i]));
    return this;
  }

  override destroy(destroyChildren = true) {
    this.endDrag();
    super.destroy(destroyChildren);
  }

  /** Once a frame. */
  loop() {
    const { x, y } = this.moved;
    if (this.isDraging) this.moveTarget();
    else Object.assign(this, { curPosX: x, curPosY: y });
    this.pos(this.curPosX, this.curPosY);
    const { offset, dezarId } = this.stretch;
    const lines = [`G:${this.curPosX}, ${this.curPosY}`, `${offset}, ${this.curPosY}`, `dezar：${dezarId}`];
    this.labels.forEach((label, i) => (label.text = lines[i]));
  }

  private get boss(): BossScreen | null {
    return this.target.name === 'ForestBossView' ? (this.target as unknown as BossScreen) : null;
  }
  private get moved(): Sprite {
    return this.boss?._itemBoss ?? this.target;
  }
  private get stretch() {
    const { curPosX } = this;
    return {
      offset: curPosX % STRETCH_WIDTH,
      dezarId: MainRoleControl.ins.dezarMapIdArr[Math.floor(curPosX / STRETCH_WIDTH)],
    };
  }

  private startDrag() {
    if (this.isDraging) return;
    this.isDraging = true;
    const { x, y } = this.moved;
    Object.assign(this, { startMousePosX: stage.mouseX, startMousePosY: stage.mouseY, startPosX: x, startPosY: y });
    stage.on('mousemove', this, this.drag);
    stage.on('rightup', this, this.endDrag);
  }
  private drag() {
    this.curPosX = this.startPosX + stage.mouseX - this.startMousePosX;
    this.curPosY = this.startPosY + stage.mouseY - this.startMousePosY;
  }
  private endDrag() {
    this.isDraging = false;
    stage.off('mousemove', this, this.drag);
    stage.off('rightup', this, this.endDrag);
  }

  /** The tables in memory follow, so that the scene goes on with the new place. */
  private moveTarget() {
    const { curPosX, curPosY, moved, boss, stretch, target } = this;
    moved.pos(curPosX, curPosY);
    const { npcCfg, effCfg } = target;
    if (npcCfg) Object.assign(npcCfg, { px: stretch.offset, py: curPosY, mapDezarId: stretch.dezarId });
    if (effCfg) Object.assign(effCfg, { pivotX: stretch.offset, pivotY: curPosY, mapDezarId: stretch.dezarId });
    if (boss) {
      boss.cfg.pos = [curPosX, curPosY];
      boss.updatePos();
    }
    console.log('drag:', moved.x, moved.y);
  }
}
