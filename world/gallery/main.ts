/*
 * Starts the engine, loads atlases, fonts and configuration, and then shows one group of examples
 * at a time. The address hash is the only state that picks the group: the menu writes it, and its
 * change event runs show, which empties the page and fills it again. Ordinary examples are laid
 * out in lines by place, while dialog groups become buttons that open them. The page must have its
 * size before anything is placed, and start may run only after the configuration has loaded.
 */
import { Global, Params } from 'app';
import 'com';
import { CustomUiManager } from 'com/common/component/CustomUiManager';
import { HTMLClipElement } from 'com/common/component/HTMLClipElement';
import { HtmlPlayerElement } from 'com/common/component/HtmlPlayerElement';
import { BaseBox } from 'com/f1/ui/BaseBox';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import { PopManager } from 'com/game/f1/layer/PopManager';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { Lan } from 'com/lan/Lan';
import { Engine, Handler, HTMLElement, loader, Panel, Sprite, stage, Text, View } from 'engine';
import { dialogs } from './dialogs';
import { effects } from './effects';
import { engineParts } from './engine/index';
import type { Example } from './example';
import { widgets } from './widgets';

const HEIGHT = 1024;
const GAP = 24;
const TOP = 70;
const CAPTION = { fontSize: 15, color: '#aab4dc' };

export * as engine from 'engine';

/** Holds the examples under each other. */
export const page = new Panel();
/** The examples on the page by their names. */
export const shown = new Map<string, Sprite>();

/** Everything there is to see: "section/group" → what it shows → example or opener. */
const pages: Record<string, Record<string, Example | (() => void)>> = {};
for (const [section, groups] of Object.entries({
  Engine: engineParts,
  Widgets: widgets,
  Effects: effects,
  Dialogs: dialogs,
})) {
  // Gives keys such as "Widgets/GameButton". Their order of insertion is the order of the menu,
  // and the first is the page shown by default.
  for (const [group, examples] of Object.entries(groups)) pages[`${section}/${group}`] = examples;
}

/**
 * The HTML page must contain a select and a nav; the exclamation marks only silence the compiler.
 */
const menu = document.querySelector('select')!;
const openers = document.querySelector('nav')!;

function resize() {
  // The height stays 1024 and the width follows the window's shape: 1600 by 800 gives 1024 * 1600
  // / 800 = 2048.
  stage.setSize((HEIGHT * innerWidth) / innerHeight, HEIGHT);
  page.setSize(stage.width, HEIGHT - TOP);
  Object.assign(FrameworkGlobal, { viewWidth: stage.width, viewHeight: HEIGHT });
  // Sent last, so that listeners find the new sizes already in place.
  stage.event('resizeComplete');
}

/** The examples side by side, each over its name. */
function place(name: string, example: Example, at: { x: number; y: number; line: number }) {
  const sprite: Sprite = typeof example === 'function' ? example() : View.createComp(example);
  const bounds = sprite.getBounds();
  // Content may reach beyond the declared size, so the larger of the two counts. The minimum keeps
  // a place for an example without any size.
  const size = { width: Math.max(sprite.width, bounds.width, 90), height: Math.max(sprite.height, bounds.height, 20) };
  // Starts a new line unless the sprite is the first in its line, so one that is too wide still
  // gets placed. On a page 768 wide, a sprite of 400 at x 348 would end at 748, past 744, and
  // moves down.
  if (at.x > GAP && at.x + size.width > page.width - GAP) {
    at.x = GAP;
    at.y += at.line + GAP;
    at.line = 0;
  }
  // Shifts a sprite whose content begins left of or above its own origin: an overhang of 10 moves
  // it 10 further, so it does not cover its neighbour.
  sprite.pos(at.x - Math.min(bounds.x - sprite.x, 0), at.y - Math.min(bounds.y - sprite.y, 0));
  const caption = new Text();
  Object.assign(caption, CAPTION, { text: name, x: at.x, y: at.y + size.height + 6 });
  page.addChild(sprite);
  shown.set(name, sprite);
  page.addChild(caption);
  // A caption wider than its sprite pushes the next example away too.
  at.x += Math.max(size.width, caption.textWidth) + GAP;
  at.line = Math.max(at.line, size.height + 28);
}

/** Closes what the dialog groups have opened. */
export function closeDialogs() {
  const { popLayer, cueLayer } = LayerManager.ins;
  // Loops over copies, since closing a panel may take it out of the very list being walked.
  for (const panel of [...popLayer._children, ...cueLayer._children]) if (panel instanceof BaseBox) panel.close();
  PopManager.ins.closeInputNumPanel();
}

function show() {
  const chosen = decodeURIComponent(location.hash.slice(1));
  // An empty or unknown hash falls back to the first page.
  const key = pages[chosen] ? chosen : Object.keys(pages)[0];
  menu.value = key;
  closeDialogs();
  page.content.removeChildren();
  page.scrollTo();
  shown.clear();
  openers.replaceChildren();
  const at = { x: GAP, y: GAP, line: 0 };
  for (const [name, example] of Object.entries(pages[key])) {
    if (!key.startsWith('Dialogs/')) {
      place(name, example as Example, at);
      continue;
    }
    const button = document.createElement('button');
    button.textContent = name;
    button.onclick = () => (example as () => void)();
    openers.append(button);
  }
  // Set last, so whoever waits for this attribute finds the group complete.
  document.documentElement.dataset.shown = key;
}

function start() {
  CustomUiManager.ins.init();
  FrameworkGlobal.popmanager = PopManager.ins;
  LayerManager.ins.initAddScene();
  page.pos(0, TOP);
  page.scrollDir = 'vertical';
  // Index 0 puts the page beneath everything else on the stage, so dialogs open above it.
  stage.addChildAt(page, 0);
  for (const key of Object.keys(pages)) menu.add(new Option(key, key));
  menu.onchange = () => (location.hash = menu.value);
  onhashchange = show;
  // Called directly, because loading the page fires no hashchange.
  show();
}

Params.gamePlat = 'Morvik';
Global.published = false;
Engine.setup();
Engine.init(768, HEIGHT);
stage.scaleMode = 'fixed-height';
stage.bgColor = '#262c48';
stage.on('resize', null, resize);
// Both tags must be known before an example parses markup that uses them.
HTMLElement.registerTag('htmlplayerelement', HtmlPlayerElement);
HTMLElement.registerTag('clip', HTMLClipElement);
// Sets the first size by hand, without waiting for a resize event.
resize();
const files = ['res/skins.json', 'res/comm.json'].map((url) => ({ url, type: 'atlas' }));
const fonts = ['img/FZZhunYuan-M02S.ttf', 'img/FZCuYuan-M03S.ttf', 'res/font/score.fnt'].map((url) => ({ url }));
loader.load(
  [...files, ...fonts],
  Handler.create(null, () => CfgManager.ins.loadCfg(Lan.getCfgPath(), Handler.create(null, start))),
);
