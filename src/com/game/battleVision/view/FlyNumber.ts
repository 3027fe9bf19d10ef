import { BattleFlyNumberCfgObj } from 'ResourceSystem/data/BattleFlyNumberCfgObj';
import { MiniGameControl } from 'com/game/miniGame/control/MiniGameControl';
import { Loader, Pool, Sprite, type Texture, timerDungoen } from 'engine';
import { BattleMapControl } from '../control/BattleMapControl';
import { BattleTalentSkillNameItem } from './BattleTalentSkillNameItem';
import { FlyNumberItem } from './FlyNumberItem';
import { flyName, namePictureOf } from './flyName';

const ITEM_POOL = 'FlyNumberItem';
/** Battle time between the starts of two numbers of one unit. */
const SPACING = 400;
const Display = { RISING: 1, BANNER: 2 };

/** Lets numbers and names fly over the units of a fight. */
export class FlyNumber {
  /** The numbers of each unit. The first has started, and holds the others back for a while. */
  static readonly targetFlyDamageDic = new Map<number, FlyNumberItem[]>();
  static readonly spritePool: Sprite[] = [];

  static PlayFlyDamage(
    targetKey: number,
    x: number,
    y: number,
    text: string | null,
    layer: Sprite,
    style: number,
    tweenType: number,
    labels: readonly string[] | null,
  ) {
    if (!BattleMapControl.ins.IsMapPanelOpen() && !MiniGameControl.ins.IsMapPanelOpen()) return;
    const item = FlyNumber.createItem();
    item.SetDataByDamage(layer, x, y, tweenType, style, text, labels);
    const queue = FlyNumber.targetFlyDamageDic.get(targetKey) ?? [];
    FlyNumber.targetFlyDamageDic.set(targetKey, queue);
    if (queue.push(item) === 1) startFirst(queue);
  }

  /** Drops the numbers of a unit that have not started yet. */
  static TryResetIndex(targetKey: number) {
    const queue = FlyNumber.targetFlyDamageDic.get(targetKey);
    if (!queue) return;
    timerDungoen.clear(queue, startNext);
    for (const waiting of queue.splice(0).slice(1)) waiting.recover();
  }

  /** A name that rises takes its position in the name layer, a banner on the stage. */
  static PlayFlyNameEffect(unit: { camp: number }, flyId: number, position: { x: number; y: number }) {
    const row = BattleFlyNumberCfgObj.ins.GetCfg(flyId);
    if (row?.displayType === Display.RISING) {
      flyName(namePictureOf(row), position.x, position.y, () => BattleMapControl.ins.GetFlyNameLayer());
    } else if (row?.displayType === Display.BANNER) {
      BattleTalentSkillNameItem.create().Play(position, unit.camp, namePictureOf(row));
    }
  }

  /** A glyph that shows a frame of the atlas, and has its size. */
  static GetSprite(frame: string): Sprite {
    const texture: Texture | null = Loader.getRes(frame) ?? null;
    const sprite = FlyNumber.spritePool.pop() ?? new Sprite();
    sprite.texture = texture;
    return sprite.setSize(texture?.width ?? 0, texture?.height ?? 0);
  }

  static RecoverSprite(sprite: Sprite) {
    sprite.texture = null;
    FlyNumber.spritePool.push(sprite.removeSelf());
  }

  static createItem(): FlyNumberItem {
    return Pool.getItemByClass(ITEM_POOL, FlyNumberItem);
  }
  static recover(item: FlyNumberItem) {
    Pool.recover(ITEM_POOL, item);
  }

  static RecoverFlyNumber(image: Sprite) {
    image.destroy();
  }
}

function startFirst(queue: FlyNumberItem[]) {
  // With the queue as the caller, every unit has a timer entry of its own.
  timerDungoen.once(SPACING, queue, startNext, [queue]);
  queue[0].DoFly();
}

function startNext(queue: FlyNumberItem[]) {
  queue.shift();
  if (queue.length > 0) startFirst(queue);
}
