/*
 * Lets a developer switch diagnostics, free or fill memory, change frame rate and scale, and play
 * single animations in the running client. Some commands only set a static field of the class
 * concerned; others call a manager, the native host or the stage. Only the memory test keeps state
 * here, in blocks, which addmem fills and clearmem drops. The functions below the list do the work
 * that is shared or too long to stand in it.
 */
import { UIClearManager } from 'com/f1/ui/UIClearManager';
import { Game } from 'com/Game';
import { GMController } from 'com/game/controller/gm/GMController';
import { KovaAnimationView } from 'com/game/f1/animation/KovaAnimationView';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import { AtlasCheck } from 'com/game/f1/manager/AtlasCheck';
import { AtlasManager } from 'com/game/f1/manager/AtlasManager';
import { ResClearManager } from 'com/game/f1/manager/ResClearManager';
import { VMCView } from 'com/game/f1/vmc/VMCView';
import { GameControl } from 'com/game/GameControl';
import { MapControl } from 'com/game/map/control/MapControl';
import { GSoundManager } from 'com/game/sound/control/GSoundManager';
import { ResourceNames } from 'com/game/staticdata/ResourceNames';
import { SystemSettingModel } from 'com/game/systemSetting/model/SystemSettingModel';
import { ZkUtil } from 'com/utils/ZkUtil';
import {
  AtlasSet,
  Browser,
  DrawText,
  FontInContext,
  Loader,
  LoaderManager,
  LocalStorage,
  loader,
  ResourceManager,
  Sprite,
  Stage,
  stage,
  Timer,
} from 'engine';
import {
  anything,
  type Command,
  type CommandLine,
  digits,
  firstItem,
  firstWord,
  fraction,
  has,
  is,
  isAndTells,
  name,
  starts,
  toNumber,
  toWhole,
} from '../Command';

/** Numbers in a block of the memory test, and as many blocks as a phone bears. */
const blockLength = 131_072;
const mostBlocks = 64;
/**
 * Held here so that the garbage collector can't take them. At the limit they make 64 x 131072 =
 * 8388608 numbers.
 */
let blocks: number[][] = [];

/** Engine, memory, animations and sound. */
export const engineCommands: readonly Command[] = [
  has('resconfig', saveResourceList),
  is('freeallres', () => AtlasSet.ins.freeAll()),
  is('sprites', () => AtlasCheck.open()),
  is('logmemadd', () => (ResourceManager.s_print = true)),
  isAndTells('openclear', () => (Loader.s_dontClear = false)),
  isAndTells('closeclear', () => (Loader.s_dontClear = true)),
  is('testclearres', () => ResClearManager.ins.clearAll()),
  is('testclearui', () => UIClearManager.ins.clearAll()),
  is('testclearspine', () => UIClearManager.ins.clearSpine()),
  is('testclearall', clearAll),
  is('testclearall1', () => {
    // The only difference from testclearall: the atlases are freed first.
    AtlasManager.freeAll();
    clearAll();
  }),
  firstWord('debugmemlessthan1g', ({ words: [, word] }) => (FrameworkGlobal.isIphoneMemLesThanOneG = word === '1')),
  starts('addmem', name, ({ rest }) => {
    // With 60 blocks held, "addmem 10" adds only 4. Text that is no number counts as 0, and then
    // the loop doesn't run, nor does it for a negative count.
    const count = Math.min(toWhole(rest), mostBlocks - blocks.length);
    // Filled because an array made from a length alone has holes in place of numbers.
    for (let i = 0; i < count; i++) blocks.push(new Array(blockLength).fill(0));
  }),
  is('clearmem', () => (blocks = [])),
  is('iosgc', () => {
    // Asks for three passes in a row; where the host has no collectGarbage, nothing happens.
    if (Browser.isIOS) for (let pass = 0; pass < 3; pass++) Browser.native?.collectGarbage?.();
  }),

  is('stoptimer', () => (Timer.s_stop = true)),
  is('starttimer', () => (Timer.s_stop = false)),
  isAndTells('debugmixcost', () => (Loader.s_debugCost = true)),
  isAndTells('debugtimercost', () => (Timer.m_debugOneCost = true)),
  isAndTells('debugvmccost', () => (VMCView.s_debugCost = true)),
  isAndTells('debugstagecost', () => (Stage.s_debug = true)),
  is('showfps', () => {
    // The native host has a counter of its own; elsewhere GMController shows one.
    if (Browser.native) Browser.native.showFps(0, 0);
    else GMController.ins.showFps();
  }),
  is('perfshow', () => Browser.native?.showFps(0, 0)),
  is('highfps', () => {
    // A native host may lack setFrameRate. The command then changes nothing, not even the rate of
    // the stage.
    if (Browser.native) Browser.native.setFrameRate?.(60);
    else stage.frameRate = 'fast';
  }),
  is('fixslowfps', () => (stage.frameRate = 'slow')),
  starts('setfps', fraction, ({ rest }) => (SystemSettingModel.ins.fps = toWhole(rest))),
  starts('monster', digits, ({ rest }) => {
    MapControl.monsterfake = toWhole(rest);
    GMController.ins.showFps();
  }),

  starts('hdfontadd', anything, ({ rest }) => {
    FontInContext.s_addHdSize = toWhole(rest);
    // Characters cached at the old size have to go, or texts would go on using them.
    DrawText._charsCache.clear();
    FontInContext.s_debugHdSizeSn++;
  }),
  starts('screen', digits, ({ rest }) => fitScreen({ maxHeight: toWhole(rest) })),
  starts('size', fraction, ({ rest }) => {
    // The form is width/parts: "size 1280/2" gives 640 and "size 750" gives 750. Parts that are
    // missing, zero or no number count as 1, so nothing is divided by zero.
    const [width, parts = 1] = rest.split('/').map((part) => toNumber(part));
    fitScreen({ roleWidthScreen: width / (parts || 1) });
  }),
  starts('rolescenescale', anything, ({ rest }) => {
    // Text that is no number keeps the present scale. The resize event then lets its listeners
    // work with the new value.
    FrameworkGlobal.ROLE_SCENE_SCALE = toNumber(rest, FrameworkGlobal.ROLE_SCENE_SCALE);
    stage.event('resize');
  }),
  is('hideui', () => {
    // A listener of its own each time.
    stage.on('dblclick', {}, flipSecondChild);
  }),

  starts('kovafx', anything, ({ rest }) => {
    const view = LayerManager.ins.loadingLayer.addChild(KovaAnimationView.createAnimationView());
    view.updatePose(ResourceNames.getKovaFxUrl(rest));
    view.move(...centreOfView());
    view.play();
  }),
  starts('vmcfx', anything, ({ rest }) => {
    // For "vmcfx boom hit 1" the file is boom.json, the action is hit, and it repeats. With
    // another third word, or none, it doesn't.
    const [file, action, repeats] = rest.split(' ');
    const place = LayerManager.ins.loadingLayer.addChild(new Sprite());
    ZkUtil.playSimpleVmc(place, `${file}.json`, ...centreOfView(), 1, repeats === '1', null, null, true, action);
  }),
  firstItem('killmonster222', ({ items: [, address, type] }) => loader.load(address ?? '', null, null, type)),

  is('opensoundlog', () => (GSoundManager.s_debug = true)),
  isAndTells('closesoundlog', () => (GSoundManager.s_debug = false)),
  isAndTells('soundforceclose', () => (GSoundManager.s_forceClose = true)),
];

/** What of the files loaded so far goes into a list: those without any of these parts, or only those with one. */
const resourceLists: Readonly<Record<string, { file: string; without?: string[]; only?: string }>> = {
  2: { file: 'resConfig.txt', without: ['res/face', '.txt', 'pages'] },
  4: { file: 'resConfig50.txt', without: ['res/face', 'img/', '.txt', '.bin', 'pages'] },
  5: { file: 'resConfigPages.txt', only: 'pages' },
};

/** Saves a list, or keeps the word for the next start. */
function saveResourceList({ words: [, word = ''] }: CommandLine) {
  // Only 2, 4 and 5 name a list. hasOwn keeps words such as "constructor", which every object
  // inherits, from passing for one; they are stored like any other word.
  if (!Object.hasOwn(resourceLists, word)) {
    LocalStorage.setItem('resConfig', word);
    return;
  }
  // These defaults let every address through: each text contains the empty one, and there is no
  // part to exclude it.
  const { file, without = [], only = '' } = resourceLists[word];
  // An address such as res/img/a.png goes into list 2 but not into list 4, which leaves out img/.
  // When nothing has been recorded, an empty list is saved.
  const urls = (LoaderManager.GameRecordRes ?? []).filter(
    (url) => url.includes(only) && !without.some((part) => url.includes(part)),
  );
  GameControl.savetestFile(file, urls.join('\n'));
}

function clearAll() {
  UIClearManager.ins.clearAll();
  ResClearManager.ins.clearAll();
}

/**
 * Sets just the field it is given and leaves the other as it was; resizeHandler then has to run
 * for the change to show. As long as Game has no gameCaller, the command does nothing.
 */
function fitScreen(settings: { maxHeight: number } | { roleWidthScreen: number }) {
  const { gameCaller } = Game;
  if (gameCaller) Object.assign(gameCaller, settings).resizeHandler();
}

/**
 * Worked out at each call, so that it follows a view whose size has changed.
 */
function centreOfView(): [x: number, y: number] {
  return [FrameworkGlobal.viewWidth / 2, FrameworkGlobal.viewHeight / 2];
}

function flipSecondChild() {
  // Children count from 0, so this is the second one. The stage may have fewer, hence the check.
  const child = stage.getChildAt(1) as Sprite | null;
  if (child) child.visible = !child.visible;
}
