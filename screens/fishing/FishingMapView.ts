/*
 * Runs a fishing round frame by frame. `initInfo` reads the tackle levels and fills `fishes`; from
 * then on `step` moves the hook, scrolls the scenery by its depth, places the fish and collects
 * hits in `landed`. Once the hook is back at depth 0 on its way up, `land` stops the frames, hands
 * the catch to the model and polls for the answer, which closes the view. `onClose` stops the
 * timers and returns fish and pictures to the model before the view is destroyed.
 */
import { BaseBox } from 'com/f1/ui/BaseBox';
import { FishingMapControl } from 'com/game/fishing/control/FishingMapControl';
import { FishingEnum, PIXELS_PER_METRE } from 'com/game/fishing/module/FishingEnum';
import { CollisionVo } from 'com/game/fishing/vo/CollisionVo';
import { type FishVo, fishPicture, frameMs } from 'com/game/fishing/vo/FishVo';
import { FishingChampionshipsEquipmentType as Tool } from 'com/game/fishingChampionships/enum/FishingChampionshipsEquipmentType';
import { type Box, type Image, type Label, type Sprite, stage, timer, type ViewDescription } from 'engine';
import { say } from '../kit';
import { text } from '../kit/parts';

/** Above the windows, below the fights. */
const SEA_KIND = 450;
const MUSIC = 46;
const WIDTH = 576;
/** Where the hook stays on the screen while the sea scrolls. */
const HOOK_Y = 400;
/** The server's fish can lie so many metres below the depth that the sea is filled for. */
const OVERSHOOT = 10;
/** Pixels in a millisecond. */
const SPEED = { sinking: 1.1, rising: 0.4, full: 1.2, sideways: 1.2 };
/** Fish get a picture from so far outside the view. */
const NEAR = 200;
/**
 * The view closes after this wait even when no answer has come, so a silent server cannot hold the
 * player in the sea.
 */
const ANSWER_MS = 10_000;
const WATER_HEIGHT = 10_000;

/**
 * The name is what counts: `onClose` finds 'ui_biteLayer' by it. The order of the layers in the
 * tree decides which one is drawn on top.
 */
const layer = (name: string): ViewDescription => ({ type: 'Box', props: { name } });
const CAPTION = { y: 60, width: 240, fontSize: 30, color: '#ffffff', stroke: 4, strokeColor: '#12305e' };

/** The sea of one round. The hook follows the pointer, sinks, and catches on its way up. */
export class FishingMapView extends BaseBox {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'BaseBox', props: { width: WIDTH, height: 1024 }, child: [
      { type: 'Box', props: { var: 'scenery' }, child: [
        { type: 'Image', props: { skin: 'art/res/fish/sky.jpg', y: -HOOK_Y } },
        { type: 'Image', props: { skin: 'art/res/fish/water.jpg', width: WIDTH, height: WATER_HEIGHT } },
        { type: 'Box', props: { var: 'bubbles' } },
      ] },
      { type: 'Box', props: { var: 'sea', width: WIDTH }, child: [
        layer('ui_effBehindLayer'), layer('ui_imgLayer'), layer('ui_spLayer'), layer('ui_effFrontLayer'),
        { type: 'Box', props: { var: 'tackle', x: WIDTH / 2, y: HOOK_Y }, child: [
          { type: 'Box', props: { var: 'line' } },
          { type: 'Image', props: { skin: 'art/res/fish/hook.png', x: -20, y: -50 } },
        ] },
        layer('ui_biteLayer'),
      ] },
      text({ var: 'depthLabel', x: 24, ...CAPTION }),
      text({ var: 'catchLabel', x: WIDTH - 24 - CAPTION.width, align: 'right', ...CAPTION }),
    ],
  };

  /**
   * `declare` emits no field, so the class does not reset what is assigned under the layout's
   * `var` names.
   */
  declare scenery: Box;
  declare bubbles: Box;
  declare sea: Box;
  declare tackle: Box;
  declare line: Box;
  declare depthLabel: Label;
  declare catchLabel: Label;

  /**
   * A caught fish stays in this list as well as in `landed`. Closing empties this one and leaves
   * `landed` readable.
   */
  fishes: FishVo[] = [];
  readonly landed: FishVo[] = [];
  /** Of the hook, in pixels. */
  depth = 0;
  /** 1 while it sinks. */
  direction = 1;
  /** Where the player wants the hook. */
  aimX = WIDTH / 2;

  private readonly control = FishingMapControl.ins;
  /**
   * In screen pixels, like the fish it is tested against: `initInfo` fixes its y, `moveHook` its
   * x.
   */
  private readonly hook = new CollisionVo();
  private deepest = 0;
  private capacity = 0;
  /**
   * No depth rounds to -1, so the first frame writes the label even at 0 m.
   */
  private shownMetres = -1;

  constructor() {
    super();
    this.layerKind = SEA_KIND;
    this.isNeedMask = this.isCanClose = this.isNeedBackPressedClose = false;
    this.needHideTop = true;
  }

  override onFirstLoad() {
    this.height = this.sea.height = stage.height;
    this.mouseThrough = false;
    this.mouseEnabled = true;
    // Reaches from the top of the screen to 46 pixels above the hook. `step` scales it about the
    // hook: at depth 0 the factor is 46 / 400 and the line is short, from depth 354 on it is 1.
    this.line.graphics.drawRect(9, -HOOK_Y, 2, HOOK_Y - 46, '#ffffff');
    this.bubbles.alpha = 0.25;
    // A formula instead of chance gives the same bubbles each time. For y = 100, x is 730 % 576 =
    // 154 and the radius is 3 + 2 = 5.
    for (let y = 100; y < WATER_HEIGHT; y += 130)
      this.bubbles.graphics.drawCircle((y * 7.3) % WIDTH, y, 3 + (y % 7), '#ffffff');
  }

  override onOpen() {
    for (const event of ['mousedown', 'mousemove']) stage.on(event, this, this.aim);
    this.control.openMusic(MUSIC);
    this.control.openFishingMapView();
  }

  initInfo() {
    const { control, hook } = this;
    // Without info the round falls back on fish type 0, season 0 and level 1 for each tool.
    const { fishType = 0, season = 0, equipmentMap } = control.model.getInfo() ?? {};
    const levelOf = (tool: number) => equipmentMap?.get(tool) ?? 1;
    const metres = control.getValueByType(Tool.FISHING_LINE, levelOf(Tool.FISHING_LINE));
    this.deepest = metres * PIXELS_PER_METRE;
    this.capacity = control.getValueByType(Tool.FISH_DROP, levelOf(Tool.FISH_DROP));
    [hook.collisionW, hook.collisionH] = control.getCollisionByType(levelOf(Tool.FISHHOOK));
    // Centres the hit box on the height of the hook.
    hook.y = HOOK_Y - hook.collisionH / 2;
    control.model.initFishPool();
    // Asks for less than the line's length, so that the lowest fish stay within reach: a 50 m line
    // asks for 40 m, and fish may then lie down to 50 m.
    this.fishes = Object.values(control.getFishList(metres - OVERSHOOT, fishType, season)).flat();
    for (const fish of this.fishes) {
      control.res.loadFish(fishPicture(fish.cfg));
      fish.initLayer(this.sea);
      // The local world runs in debug mode; hit boxes show only with the panels' names.
      if (fish.collisionImg) fish.collisionImg.visible = BaseBox.isShowUI;
    }
    this.showCatch();
    // Places everything at once, so nothing shows unplaced before the first timed frame.
    this.step();
    timer.frameLoop(1, this, this.step);
  }

  override onClose() {
    const { control } = this;
    // Comes first, so that no frame moves a fish already given back and neither the poll nor the
    // timeout closes the view again.
    timer.clearAll(this);
    for (const event of ['mousedown', 'mousemove']) stage.off(event, this, this.aim);
    for (const fish of this.fishes.splice(0)) control.model.recoverFish(fish);
    const hooked = this.sea.getChildByName('ui_biteLayer') as Sprite;
    // Loops over a copy, because giving a picture back may take it out of the layer.
    for (const picture of [...hooked._children]) control.model.recoverFishImg(picture as Image);
    control.res.clearFish();
    control.clearMusic();
    // Put off until the running call is over, so code that follows `onClose` still finds a whole
    // view.
    timer.callLater(this, this.destroy);
  }

  private aim() {
    this.aimX = Math.max(0, Math.min(this.mouseX, WIDTH));
  }

  /**
   * The hook moves first, since the scroll and the hit tests need its new place. At depth 1000 the
   * scroll is 600, so a fish at 1000 appears at 400, level with the hook.
   */
  private step() {
    this.moveHook();
    const scroll = this.depth - HOOK_Y;
    this.scenery.y = -scroll;
    // The line ends at the boat.
    this.line.scaleY = Math.min((this.depth + 46) / HOOK_Y, 1);
    for (const fish of this.fishes) this.moveFish(fish, scroll);
    // Depth is 0 at the start too, hence the check for the direction.
    if (this.isRising && this.depth === 0) this.land();
  }

  private get isRising(): boolean {
    return this.direction === FishingEnum.TYPE_UP;
  }
  private get isFull(): boolean {
    return this.landed.length >= this.capacity;
  }

  private moveHook() {
    const { tackle, hook } = this;
    const elapsed = frameMs();
    // Limits the sideways speed: in a frame of 16 ms the hook moves at most 19.2 pixels, so a
    // target 100 pixels away takes six frames.
    const reach = SPEED.sideways * elapsed;
    tackle.x += Math.max(-reach, Math.min(this.aimX - tackle.x, reach));
    hook.x = tackle.x - hook.collisionW / 2;
    // With no room left nothing more can bite, so the hook comes up three times as fast.
    const upwards = this.isFull ? SPEED.full : SPEED.rising;
    const way = this.direction * elapsed * (this.isRising ? upwards : SPEED.sinking);
    this.depth = Math.max(0, Math.min(this.depth + way, this.deepest));
    // The exact comparison works because the line above clamps the depth to `deepest`. The
    // direction turns once and never back.
    if (this.depth === this.deepest) this.direction = FishingEnum.TYPE_UP;
    const metres = Math.round(this.depth / PIXELS_PER_METRE);
    if (metres !== this.shownMetres) this.depthLabel.text = say(`${metres}米`, `${metres} m`);
    this.shownMetres = metres;
  }

  /** Fish far from the view rest. */
  private moveFish(fish: FishVo, scroll: number) {
    // A hooked fish is held at the hook's height whatever its own depth, so it always counts as
    // near.
    const y = fish.bite ? HOOK_Y : fish.fishY - scroll;
    const isNear = -NEAR < y && y < this.sea.height + NEAR;
    if (isNear && !fish.inMap) fish.addMap();
    else if (!isNear && fish.inMap) fish.removerMap();
    if (!isNear) return;
    fish.setFishY(y);
    fish.updateToFishhookState(HOOK_Y);
    fish.updateMove(this.tackle.x);
    // `isFull` is asked anew for each fish, so two hits in one frame cannot exceed the capacity.
    if (this.isRising && !this.isFull && !fish.bite && this.hook.cuboidColCuboid(fish.collision)) {
      fish.setBite();
      this.landed.push(fish);
      this.showCatch();
    }
  }

  private showCatch() {
    this.catchLabel.text = `${this.landed.length} / ${this.capacity}`;
  }

  /** The answer raises no event, so it is looked for. */
  private land() {
    // Both conditions for landing would still hold in the next frame, and the catch would be sent
    // again.
    timer.clear(this, this.step);
    this.control.model.tocFishEnd(this.landed);
    timer.loop(300, this, this.awaitAnswer);
    timer.once(ANSWER_MS, this, this.close);
  }

  private awaitAnswer() {
    const { model } = this.control;
    if (!model.getRewardInfo()) return;
    // This also clears the poll and the timeout through `onClose`. After a timeout this line is
    // not reached and no reward is shown from here.
    this.close();
    model.showRewardByType();
  }
}
