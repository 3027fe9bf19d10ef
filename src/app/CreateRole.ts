import {
  Browser,
  Ease,
  Handler,
  Image,
  loader,
  type SoundChannel,
  SoundManager,
  type Sprite,
  Tween,
  timer,
} from 'engine';
import { App } from './App';
import { AppSoulPowerTestPanel } from './AppSoulPowerTestPanel';
import { playAlone } from './animation/simpleAnimation';
import type { BasePanel } from './BasePanel';
import { CreateRoleSelectDezarView } from './CreateRoleSelectDezarView';
import { GameLogin } from './GameLogin';
import { LangControl } from './LangControl';
import { CreateRoleUI } from './layouts/CreateRoleUI';
import { TrackParamsApp } from './multiZone/TrackParamsApp';
import { CreateRoleSoul } from './panelParts/CreateRoleSoul';
import { VMCView2 } from './VMCView2';

interface Effect {
  eff: string;
  x: number;
  y: number;
}

/** A picture with words; it can be tapped, and have an effect of its own. */
interface TextPicture {
  src: string;
  x: number;
  y: number;
  click?: () => void;
  effect?: Effect;
}

interface StoryStep {
  id: number;
  bg: string;
  textList: TextPicture[];
  effs?: Effect[];
  /** A click moves on. */
  isClick?: boolean;
  /** It moves on by itself. */
  isNext?: boolean;
  /** It clears away what the step before has left. */
  isClose?: boolean;
  istestPower?: boolean;
}

const FADE_MS = 800;
const MUSIC_MS = 1000;
/** The first step gives way after this time. */
const FIRST_STEP_MS = 5000;

const skeletons = ['mainRole_2_01', 'mainRole_3_01', 'mainRole_1_01', 'mainrole_4_01', 'mainRole_5_01'];
const souls = [1, 2, 3, 4, 5];
/** What the story alone uses. */
// biome-ignore format: a table
const files = [
  ...['createRole', 'hlcsl_cnq1', 'hlcsl_cnq2', 'hlcsl_cnq3', 'hlcsl_cnq4', 'zhiyin_01', 'xtmhl'].map(
    (n) => `${n}.json`,
  ),
  'createRoleBg2.jpg', ...souls.map((soul) => `dezarBg${soul}.jpg`), 'tai3.png',
  ...souls.map((soul) => `settingDezarIcon${soul}.png`),
  ...skeletons.flatMap((name) => [`${name}.png`, `${name}.sk`]),
  'createRole2.json', 'fx_ztxhbj.json', 'fx_ztxhbj.ani', 'fx_hlcs_lz.png',
].map((name) => `img/${name}`);

/** The intro as a story: words on a dark screen, the test of the soul's power, the choice of a martial soul. */
export class CreateRole extends CreateRoleUI {
  /** Plays an animation alone in a box; an empty path only takes the present one away. */
  static playSimpleVmc(box: Sprite, url: string, repeat = false, complete: Handler | null = null): VMCView2 | null {
    return playAlone(box, VMCView2.createVMC, url, { repeat, complete, leaves: !repeat });
  }

  /** Runs when the story has closed. */
  declare complete: (() => void) | null;
  declare steps: StoryStep[];
  /** Pause before a step that comes by itself. */
  declare stopTime: number;
  /** Id of the last step. */
  declare endId: number;
  declare private index: number;
  /** The step is over: a click, or the end of a panel, moves on. */
  declare private isStepOver: boolean;
  declare private texts: Image[];
  declare private spareTexts: Image[];
  declare private music: SoundChannel | null;
  declare private soul: CreateRoleSoul | null;

  protected override $initFields() {
    super.$initFields();
    this.complete = null;
    this.steps = [
      {
        id: 1,
        bg: 'createRole2/bg2.png',
        textList: [
          { src: 'createRole2/txt2.png', x: 100, y: 340 },
          { src: 'createRole2/txt3.png', x: 150, y: 400 },
          { src: 'createRole2/txt4.png', x: 92, y: 460 },
        ],
      },
      { id: 2, bg: 'img/createRoleBg2.jpg', textList: [], isClick: false, istestPower: true },
      { id: 99, bg: 'img/createRoleBg2.jpg', textList: [] },
    ];
    this.stopTime = 1000;
    this.endId = 99;
    this.index = 0;
    this.isStepOver = false;
    this.texts = [];
    this.spareTexts = [];
    this.music = null;
    this.soul = null;
  }

  protected override getAltas(): string[] {
    return [LangControl.getImgPath('img/createRole2.json')];
  }

  protected override onOpen() {
    App.USE_COMIC = Date.now() - App.USE_COMIC;
    TrackParamsApp.trackEvent('gameRolePage');
    App.send('10101');
    this.stepControl(0);
    timer.once(FIRST_STEP_MS, this, this.leaveFirstStep, ['10103']);
    timer.once(MUSIC_MS, this, this.playMusic);
    SoundManager.playSound(Browser.CheckSound('img/creat_cv.mp3'));
  }

  protected override onClose() {
    timer.clearAll(this);
    this.music?.stop();
    App.send('10110');
    this.soul?.destroy();
    this.soul = null;
    this.complete?.();
    for (const file of files) loader.clearRes(LangControl.getImgPath(file));
  }

  /** Begins a step. */
  stepControl(index: number) {
    const step = this.steps[index];
    this.index = index;
    this.isStepOver = false;
    this.off('click', this, this.onClick);
    if (step.isClick !== false) this.on('click', this, this.onClick);
    this.ui_bg.skin = LangControl.getImgPath(step.bg);
    if (step.isClose !== false) this.clearStep();
    this.showText(step, 0);
    this.showEffect(step, 0);
    if (step.istestPower) this.openPowerTest();
  }

  /** Shows a martial soul in the story's own frame. */
  showRole(soul: number) {
    this.clearStep();
    this.soul ??= new CreateRoleSoul(this);
    this.soul.show(soul);
  }

  /** One text after the other fades in; then the step is over. */
  private showText(step: StoryStep, place: number) {
    const text = step.textList[place];
    if (!text) return this.finishStep(step);
    const picture = this.spareTexts.pop() ?? new Image();
    this.texts.push(picture);
    picture.skin = LangControl.getImgPath(text.src);
    picture.pos(text.x, text.y);
    picture.alpha = 0;
    this.itemBox.addChild(picture);
    if (text.click) picture.on('click', null, text.click);
    if (text.effect) CreateRole.playSimpleVmc(picture, text.effect.eff, true)?.move(text.effect.x, text.effect.y);
    const next = Handler.create(this, this.showText, [step, place + 1]);
    Tween.to(picture, { alpha: 1 }, FADE_MS, Ease.linearNone, next);
  }

  private showEffect(step: StoryStep, place: number) {
    const effect = step.effs?.[place];
    if (!effect) return;
    const next = Handler.create(this, this.showEffect, [step, place + 1]);
    CreateRole.playSimpleVmc(this.ui_effBox, effect.eff, false, next)?.move(effect.x, effect.y);
  }

  private clearStep() {
    for (const picture of this.texts) {
      Tween.clearAll(picture);
      picture.clearListeners('click');
      CreateRole.playSimpleVmc(picture, '');
      picture.removeSelf();
    }
    this.spareTexts.push(...this.texts);
    this.texts = [];
    CreateRole.playSimpleVmc(this.ui_effBox, '');
  }

  private finishStep(step: StoryStep) {
    if (step.id === this.endId) this.openChoice();
    else if (step.isNext) timer.once(this.stopTime, this, this.nextStep);
    else this.isStepOver = true;
  }

  private nextStep() {
    this.stepControl(this.index + 1);
  }

  private onClick() {
    if (!this.isStepOver) return;
    if (this.index === 0) this.leaveFirstStep('10102');
    else this.nextStep();
  }

  private leaveFirstStep(report: string) {
    timer.clear(this, this.leaveFirstStep);
    App.send(report);
    this.nextStep();
  }

  private openPowerTest() {
    App.send('3708');
    for (const name of skeletons) loader.load(LangControl.getImgPath(`img/${name}.sk`), null, null, 'arraybuffer', 0);
    const panel = AppSoulPowerTestPanel.createSoulPowerTestPanel();
    panel.completeFun = () => {
      this.isStepOver = true;
      this.nextStep();
    };
    openOnRoot(panel);
  }

  private openChoice() {
    const choice = CreateRoleSelectDezarView.ins();
    choice.completeFun = () => {
      this.isStepOver = true;
      this.close();
    };
    openOnRoot(choice);
  }

  private playMusic() {
    this.music = SoundManager.playMusic(Browser.CheckSound('img/creatrole.mp3'));
  }
}

function openOnRoot(panel: BasePanel) {
  GameLogin.ins.m_loginRoot?.addChild(panel);
  panel.open();
}
