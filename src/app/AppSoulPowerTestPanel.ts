/*
 * Shows a crystal ball, waits for a touch or a timeout, then plays a timed chain of effects that
 * ends with the panel closing. Opening arms two triggers, a stage listener and a timer, which both
 * lead to startTestHandler; whichever comes first removes the other. From there timers carry the
 * run through showLight, showHalo and offerReturn to closeByPlayer. The pointing finger and later
 * the halo share _contentBox, while the four ball effects have a box each. onClose drops timers,
 * listeners and effects before it calls completeFun.
 */
import { Browser, loader, SoundManager, single, stage, timer } from 'engine';
import { App } from './App';
import { AppAnimationView } from './animation/AppAnimationView';
import { AppParticleShow } from './animation/AppParticleShow';
import { AppToolKit } from './animation/AppToolKit';
import { designSize } from './BasePanel';
import { miniBridge } from './hosts';
import { LangControl } from './LangControl';
import { AppSoulPowerTestPanelUI, contentSize } from './layouts/AppSoulPowerTestPanelUI';
import { soulPowerSparks } from './panelParts/soulPowerSparks';

const atlases = ['createRole', 'hlcsl_cnq1', 'hlcsl_cnq2', 'hlcsl_cnq3', 'hlcsl_cnq4', 'fx_ztxhbj', 'xtmhl'];
/** Sizes of the four effects that the ball goes through. */
const SCALES = [1.21, 1.25, 2.42, 1.667];
/** Where light breaks out above the ball. */
const LIGHT = { x: 140, y: -130 };
const RETURN_WIDTH = 293;

/** The test starts by itself after this time. */
const WAIT_MS = 5000;
/** Times of the test, from its start. */
const LIGHT_MS = 1100;
/**
 * Counted from showLight, so the halo comes 1100 + 28 = 1128 ms into the test.
 */
const HALO_MS = 28;
/**
 * Also counted from showLight: a click can close the panel from 1100 + 1000 = 2100 ms on, 2900 ms
 * before END_MS does.
 */
const RETURN_MS = 1000;
const END_MS = 5000;

const path = (file: string) => LangControl.getImgPath(`img/${file}`);

/** The test of the soul's power: a touch, or some patience, and the crystal ball lights up. */
export class AppSoulPowerTestPanel extends AppSoulPowerTestPanelUI {
  static createSoulPowerTestPanel(): AppSoulPowerTestPanel {
    return single(AppSoulPowerTestPanel);
  }

  /** Runs when the panel closes. */
  declare completeFun: (() => void) | null;
  /** Runs when the test starts. */
  declare clickFun: (() => void) | null;
  declare private sparks: AppParticleShow | null;
  declare private light: AppAnimationView | null;
  /** A test has been started before. */
  declare private isStarted: boolean;

  /**
   * The fields are only declared above, which emits no code, so they get their first values here.
   */
  protected override $initFields() {
    super.$initFields();
    this.completeFun = null;
    this.clickFun = null;
    this.sparks = null;
    this.light = null;
    this.isStarted = false;
  }

  protected override getAltas(): string[] {
    return atlases.map((name) => path(`${name}.json`));
  }

  protected override onOpen() {
    loader.load(soundFile(), null, null, 'sound');
    this.mouseEnabled = true;
    this.fresh();
    timer.once(WAIT_MS, this, this.startTestHandler, ['10105']);
  }

  protected override onClose() {
    // The listeners sit on the stage, not on the panel, so they would outlive it and act on a
    // closed panel.
    timer.clearAll(this);
    stage.off('mousedown', this, this.startTestHandler);
    stage.off('click', this, this.closeByPlayer);
    stage.off('resizeComplete', this, this.layOut);
    this.clearEffects();
    this.sparks?.stop();
    this.sparks?.destroy();
    this.sparks = null;
    // Comes last, so a callback that opens the panel again finds the old run cleared away.
    this.completeFun?.();
  }

  /** Waits for the player: the ball glows, a finger points at it. */
  private fresh() {
    stage.on('mousedown', this, this.startTestHandler, ['10104']);
    stage.on('resizeComplete', this, this.layOut);
    this._imgReturn.visible = false;
    this.clearEffects();
    this._box2.visible = true;
    AppToolKit.playSimpleVmc(this._contentBox, path('zhiyin_01.json'), 120, 120, 1, true);
    this.sparks ??= this._touchPanel.addChild(new AppParticleShow());
    this.layOut();
    this.sparks.play(soulPowerSparks);
    this.playEffect(1, true);
  }

  private layOut() {
    const { width, height } = designSize;
    this.setSize(width, height);
    this._touchPanel.setSize(width, height);
    this._contentBox.pos((width - contentSize) / 2, (height - contentSize) / 2 - 30);
    // While the picture still has width 0, the constant stands in: on a width of 720, x is (720 -
    // 293) / 2 = 213.5.
    this._imgReturn.x = (width - (this._imgReturn.width || RETURN_WIDTH)) / 2;
    this.sparks?.pos(width / 2, height / 2);
  }

  private startTestHandler(report: string) {
    // onClose leaves isStarted set, so a later opening of the same panel does not ask for these
    // downloads again.
    if (!this.isStarted && App.isNewUser) {
      miniBridge()?.loadFont();
      miniBridge()?.preloadSubpack2();
    }
    this.isStarted = true;
    App.send(report);
    this.clickFun?.();
    stage.off('mousedown', this, this.startTestHandler);
    timer.clear(this, this.startTestHandler);
    this._box2.visible = false;
    AppToolKit.playSimpleVmc(this._contentBox, '');
    // Effect 2 is started below before the glowing ball in effectBox1 goes, two frames later.
    timer.frameOnce(2, this, this.stopBall);
    if (!Browser.native) SoundManager.playSound(soundFile());
    this.playEffect(2, false);
    timer.once(LIGHT_MS, this, this.showLight);
    timer.once(END_MS, this, this.closeByPlayer);
  }

  private stopBall() {
    AppToolKit.playSimpleVmc(this.effectBox1, '');
  }

  private showLight() {
    this.playEffect(3, false);
    this.playEffect(4, true);
    this.light = AppAnimationView.createAnimationView();
    this.light.updatePose(path('fx_ztxhbj.ani'), 1, true, null);
    this.light.move(LIGHT.x, LIGHT.y);
    this.lightBox.addChild(this.light);
    this.light.play();
    App.send('3710');
    timer.once(HALO_MS, this, this.showHalo);
    timer.once(RETURN_MS, this, this.offerReturn);
  }

  private showHalo() {
    AppToolKit.playSimpleVmc(this._contentBox, path('xtmhl.json'), LIGHT.x, LIGHT.y, 1, true);
  }

  private offerReturn() {
    this._imgReturn.visible = true;
    // Listening starts only now, so clicks during the earlier effects do not close the panel.
    stage.once('click', this, this.closeByPlayer);
  }

  /** By a click, or when the player has let the time pass. */
  private closeByPlayer() {
    App.send('10106');
    this.close();
  }

  private playEffect(number: 1 | 2 | 3 | 4, repeat: boolean) {
    const file = path(`hlcsl_cnq${number}.json`);
    // Effect 3, for example, plays hlcsl_cnq3.json in effectBox3 at SCALES[2], which is 2.42.
    AppToolKit.playSimpleVmc(this[`effectBox${number}`], file, 0, 0, SCALES[number - 1], repeat);
  }

  private clearEffects() {
    const { effectBox1, effectBox2, effectBox3, effectBox4, _contentBox } = this;
    for (const box of [effectBox1, effectBox2, effectBox3, effectBox4, _contentBox]) AppToolKit.playSimpleVmc(box, '');
    this.light?.recover();
    this.light = null;
  }
}

/**
 * A function, so the path is worked out at each use and not while the module loads.
 */
const soundFile = () => Browser.CheckSound('img/creatball.mp3');
