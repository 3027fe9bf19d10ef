/*
 * Builds the table of commands that open, close and test screens. Most entries forward to a
 * control; the two that take a class name, `open` and `testui`, go through the helpers at the end,
 * which look the class up while the game runs. `open` starts a panel in the regular way, whereas
 * `testui` puts a bare layout on the top layer without opening anything. `delay` and `hideui`
 * return at once and finish their work from a timer.
 */
import { PlatformTT } from 'app';
import { BaseBox } from 'com/f1/ui/BaseBox';
import { UIManager } from 'com/f1/ui/UIManager';
import { ActivityControl } from 'com/game/activity/control/ActivityControl';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { GMController } from 'com/game/controller/gm/GMController';
import { EditorController } from 'com/game/editor/EditorController';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import { PopManager } from 'com/game/f1/layer/PopManager';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { NoticeModel } from 'com/game/notice/model/NoticeModel';
import { SettingControl } from 'com/game/setting/control/SettingControl';
import { TestControl } from 'com/game/test/TestControl';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { ZkUtil } from 'com/utils/ZkUtil';
import { ClassUtils, timer } from 'engine';
import {
  anything,
  type Command,
  type CommandLine,
  digits,
  firstItem,
  fraction,
  has,
  is,
  name,
  starts,
  toNumber,
  toWhole,
} from '../Command';

/**
 * In milliseconds, as `timer.once` counts; the commands take whole seconds.
 */
const SECOND = 1000;

/** Screens, notices and the developers' editors. */
export const screenCommands: readonly Command[] = [
  has('openui', ({ items: [, type] }) => ZkUtil.openUIByType(toWhole(type))),
  has('openpanel', ({ words: [, type] }) => UIOperUtil.openUIByType(toNumber(type))),
  { match: ({ lower }) => /^open\b[^]/.test(lower), word: 'open', run: openByClassName },
  starts('testui', name, showLayout),
  is('setting', () => SettingControl.ins.openSettingMainPanel()),
  is('guardactivity', () => ActivityControl.ins.openGuardActivityMainPanel()),
  has('testappreview', () => UIManager.ins.openModuleByName('sub.gatherActivity.view.GatherEvaluatePanel')),
  has('testpanel', () => {
    // Set before the panel opens, so that code run by the opening already finds it true. It stays
    // true afterwards.
    PlatformTT.isTest = true;
    SettingControl.ins.openTTRewardPanel();
  }),
  has('comic', ({ words: [, id] }) => {
    UIManager.ins.openModuleByName('sub.comic.view.ComicMainPanel', '', toNumber(id));
  }),

  has('closepop', () => LayerManager.ins.popLayer.removeSelf()),
  starts('delay', anything, ({ rest }) => {
    // `delay 5` waits 5 * 1000 = 5000 ms, which leaves time to bring up the screens that are to be
    // closed.
    timer.once(toWhole(rest) * SECOND, null, () => UIOperUtil.closePanelByAll());
  }),
  starts('hideui', digits, ({ rest }) => {
    // Each `addHideMain` is paired with one `subHideMain` from its own timer, so `hideui 3` takes
    // its request back after 3000 ms. Keep the two calls in step when changing either.
    PopManager.ins.addHideMain();
    timer.once(toWhole(rest) * SECOND, null, () => PopManager.ins.subHideMain());
  }),

  has('testfont', () => ZkUtil.showMsgBox(`<img src='${BagCfgObj.ins.getItemIconById(21)}' width='30' height='30'/>`)),
  starts('cue', anything, ({ rest }) => ZkUtil.showMsgBox(rest, null, null, null, -1, 'GM命令')),
  starts('notice', fraction, ({ rest }) => NoticeControl.ins.noticeConfig(toWhole(rest))),
  is('testnotice', () => NoticeModel.ins.addToSystem('testnotice', 0)),
  is('showfightnum', () => MainTopControl.ins.showFightNumChange(4564564, 452345)),

  is('gmview', () => GMController.ins.onOpenGmView()),
  is('showgm', () => GMController.ins.onOpenGmView()),
  firstItem(
    'testobs',
    ({ items }) => {
      // Seven items are required, the command and six numbers, so none of these is missing.
      const [x, y, width, height, color, percent] = items.slice(1).map((item) => toWhole(item));
      // The last value is typed as a percentage because `toWhole` yields whole numbers: 80 arrives
      // as 0.8.
      GMController.ins.addTestBoxInGmView(x, y, width, height, color, percent / 100);
    },
    7,
  ),
  has('closedebugpanel', () => GMController.ins.onCloseDebugPanel()),
  has('debugtools1', () => GMController.ins.onOpenDebugToolsNoAnalyse()),
  has('debugtools2', () => GMController.ins.onOpenDebugToolsAnalyse()),
  is('skilltest', () => EditorController.ins.openSkillTestPanel()),
  is('fxeditor', () => EditorController.ins.openEffectShowEditor()),
  is('cfgeditor', () => EditorController.ins.openCfgEditor()),
  is('movieeditor', () => EditorController.ins.openMovieEditor()),
  is('colorfiltereditor', () => EditorController.ins.openColorFilterExEditor()),
  is('openparticleeditor', () => EditorController.ins.openZkParticleEditor()),
  is('spinetest', () => TestControl.ins.OpenSpineTest()),
  is('graphictest', () => TestControl.ins.OpenGraphicTest()),
];

/** Opens a panel whose class has this name; other classes are left alone. */
function openByClassName({ text }: CommandLine) {
  // Cuts the four letters of the command from `text` rather than from `lower`, since class names
  // depend on upper and lower case. An unknown name gives no class, which the optional chaining
  // below turns into a quiet no.
  const Class = ClassUtils.getClass(text.slice('open'.length).trim()) as (new () => unknown) | null;
  // The prototype is tested before anything is constructed, so the constructor of a class that is
  // no panel never runs. `BaseBox` itself fails the test too; only its subclasses pass.
  if (Class?.prototype instanceof BaseBox) (new Class() as BaseBox).open();
}

/** Shows a layout above everything else. Panels build theirs only when they open. */
function showLayout({ rest }: CommandLine) {
  const view = ClassUtils.create(`com.ui.${rest}`);
  if (!view) return;
  // `uiView` is static, so it is read from the class of the instance; a view without one skips the
  // building step.
  const { uiView } = view.constructor as typeof BaseBox;
  if (view instanceof BaseBox && uiView) {
    // Marks the first load as done, because the next line builds the layout by hand instead of
    // through opening.
    view._isFirstLoad = false;
    view.createView(uiView);
  }
  // Both kinds end here: a panel with the layout just built, anything else as it was created.
  LayerManager.ins.forceLayer.addChild(view);
}
