import { playSimpleVmc } from 'com/utils/zkutil/motion';
import { Browser, ClassUtils, EventDispatcher, Handler, type Sprite, single, Tween, timer, UIComponent } from 'engine';
import * as targets from './aniTargets';
import { aniNames, aniTypes, easeOf, easeTypes, obj2str, parsePair, SEQUENCE, str2obj } from './aniValues';
import { UIAniCfg } from './cfg/UIAniCfg';
import { UIAniEventCfg } from './cfg/UIAniEventCfg';
import { UIAnisCfg } from './cfg/UIAnisCfg';

/** Names the targets of an event itself; without any its paths count. */
type TargetsHook = (panel: Sprite, event: UIAniEventCfg) => Sprite[] | null | undefined;
/** Changes the settings that an event has for one target. */
type TargetHook = (target: Sprite, event: UIAniEventCfg) => void;
type Panel = Sprite & { onGetAniGroups?: TargetsHook; onPlayOneAni?: TargetHook };
type Config = UIAnisCfg | null | undefined;

/** One target of an event, and its place among them. */
interface Part {
  target: Sprite;
  event: UIAniEventCfg;
  index: number;
}

/** The frame sequence of an event: endless, for some time, or once. */
interface Sequence {
  url?: string;
  repeat?: number;
  time?: number;
  x?: number;
  y?: number;
  scale?: number;
  actName?: string;
}

const startOf = ({ event, index }: Part) => event.delay + event.delaySpace * index;

/**
 * Plays the groups of animations that a panel's layout brings. Raises "ANI_TIME_UPDATE" while the time of the last play
 * goes on.
 */
export class UIAniControl extends EventDispatcher {
  static readonly s_aniType = aniTypes;
  static readonly s_aniName = aniNames;
  static readonly s_easeType = easeTypes;
  static findChildByPath = targets.findChildByPath;
  static findChildByMouse = targets.findChildByMouse;
  static getVariable = targets.getVariable;
  static getFullPath = targets.getFullPath;
  static getListPath = targets.getListPath;
  static str2obj = str2obj;
  static obj2str = obj2str;

  static get ins() {
    return single(UIAniControl);
  }

  private _curAniTime = 0;
  /** When the play will have ended. */
  private _maxAniTime = 0;
  private _bgnTimeStamp = 0;
  /** Counts the plays: the time is that of the last one. */
  private plays = 0;

  /** Fills in whatever the layout left out. */
  static fixUIAnisCfg(config: Config): UIAnisCfg {
    const fixed = new UIAnisCfg();
    if (config?.anis?.length) fixed.anis = config.anis;
    for (const group of fixed.anis) {
      fillIn(group, new UIAniCfg());
      for (const event of group.events) fillIn(event, new UIAniEventCfg());
    }
    return fixed;
  }

  /** Gives the target the event's anchor and leaves it where it is. */
  static checkTargetCenter(target: Sprite, { anchorValue }: UIAniEventCfg) {
    if (!anchorValue || !(target instanceof UIComponent)) return;
    const [x, y] = parsePair(anchorValue);
    const { width, height, anchorX, anchorY } = target;
    target.pos(target.x + (x - (anchorX || 0)) * width, target.y + (y - (anchorY || 0)) * height);
    target.anchorX = x;
    target.anchorY = y;
  }

  /** The event as the hook wants it for this target. */
  static checkOnPlayOneAni(target: Sprite, event: UIAniEventCfg, hook: TargetHook | null | undefined): UIAniEventCfg {
    if (!hook) return event;
    const own = Object.assign(new UIAniEventCfg(), event);
    hook(target, own);
    return own;
  }

  get curAniTime(): number {
    return this._curAniTime;
  }

  /** The group of that name; of several the last. */
  getAniCfg(config: Config, name: string): UIAniCfg | null {
    return config?.anis?.findLast(({ aniName }) => aniName === name) ?? null;
  }

  /** Plays a group. The handler runs when all of it has ended, at once when there is nothing to play it on. */
  play(
    panel: Panel,
    config: Config,
    name: string,
    allDone: Handler | null = null,
    targetsHook: TargetsHook | null = null,
    targetHook: TargetHook | null = null,
  ) {
    if (!this.hasEvents(config, name)) return;
    const parts = this.partsOf(panel, config, name, targetsHook);
    const hook = targetHook ?? panel.onPlayOneAni?.bind(panel);
    this.startTime();
    const { plays } = this;
    let left = parts.length;
    const end = () => {
      if (--left > 0) return;
      if (plays === this.plays) {
        this.stopTime();
        this.showTime(this._maxAniTime);
      }
      allDone?.run();
    };
    for (const part of parts) this.playOne(part, hook, end);
    if (parts.length === 0) end();
  }

  /** Shows the tweens of a group as they are at some time. */
  sample(
    panel: Panel,
    config: Config,
    name: string,
    time: number,
    targetsHook: TargetsHook | null = null,
    targetHook: TargetHook | null = null,
  ) {
    const hook = targetHook ?? panel.onPlayOneAni?.bind(panel);
    for (const part of this.partsOf(panel, config, name, targetsHook)) {
      if (part.event.aniType !== SEQUENCE) this.sampleOne(part, time, hook);
    }
  }

  /** Gives the targets of all tweens their first values. */
  reset(panel: Panel, config: Config, name: string, targetsHook: TargetsHook | null = null) {
    if (!this.hasEvents(config, name)) return;
    this.stopTime();
    for (const { target, event } of this.partsOf(panel, config, name, targetsHook)) {
      const { aniType, initValue, beginValue } = event;
      if (aniType !== SEQUENCE) Object.assign(target, str2obj(aniType, initValue || beginValue));
    }
  }

  /** Leaves all targets as they are; what has not started yet never does. */
  stop(panel: Panel, config: Config, name: string, targetsHook: TargetsHook | null = null) {
    if (!this.hasEvents(config, name)) return;
    this.stopTime();
    for (const { target } of this.partsOf(panel, config, name, targetsHook)) {
      timer.clearAll(target);
      Tween.clearAll(target);
    }
  }

  /** There is no editor. */
  open() {}

  private hasEvents(config: Config, name: string): boolean {
    return Boolean(this.getAniCfg(config, name)?.events.length);
  }

  private partsOf(panel: Panel, config: Config, name: string, hook: TargetsHook | null): Part[] {
    const events = this.getAniCfg(config, name)?.events ?? [];
    const find = hook ?? panel.onGetAniGroups?.bind(panel);
    return events
      .filter((event) => !event.isBan)
      .flatMap((event) => {
        const named = find?.(panel, event);
        return (named?.length ? named : targetsOf(panel, event)).map((target, index) => ({ target, event, index }));
      });
  }

  private playOne({ target, event, index }: Part, hook: TargetHook | undefined, end: () => void) {
    UIAniControl.checkTargetCenter(target, event);
    const own = UIAniControl.checkOnPlayOneAni(target, event, hook);
    const start = startOf({ target, event: own, index });
    this._maxAniTime = Math.max(this._maxAniTime, start + own.duration);
    const play = () => (own.aniType === SEQUENCE ? playSequence(target, own, end) : playTween(target, own, end));
    // Owned by the target, so that `stop` finds it.
    if (start > 0) timer.once(start, target, play);
    else play();
  }

  private sampleOne({ target, event, index }: Part, time: number, hook: TargetHook | undefined) {
    UIAniControl.checkTargetCenter(target, event);
    const own = UIAniControl.checkOnPlayOneAni(target, event, hook);
    const begin = str2obj(own.aniType, own.beginValue);
    const end = str2obj(own.aniType, own.endValue);
    const used = time - startOf({ target, event: own, index });
    if (used >= own.duration) Object.assign(target, end);
    else if (used <= 0) Object.assign(target, begin);
    else {
      const ease = easeOf(own.easeType);
      for (const key of Object.keys(end)) {
        (target as any)[key] = ease(used, begin[key], end[key] - begin[key], own.duration);
      }
    }
  }

  private startTime() {
    this.plays++;
    this._maxAniTime = 0;
    this._bgnTimeStamp = Browser.now();
    this.showTime(0);
    timer.frameLoop(1, this, this.onFrame);
  }
  private stopTime() {
    this.plays++;
    timer.clear(this, this.onFrame);
  }
  private onFrame() {
    this.showTime(Browser.now() - this._bgnTimeStamp);
  }
  private showTime(time: number) {
    this._curAniTime = time;
    this.event('ANI_TIME_UPDATE');
  }
}
ClassUtils.register('com.game.uiAni.UIAniControl', UIAniControl);

function fillIn<T extends object>(record: T, defaults: T) {
  for (const key of Object.keys(defaults) as (keyof T)[]) record[key] ??= defaults[key];
}

function targetsOf(panel: Sprite, { path, groupPath }: UIAniEventCfg): Sprite[] {
  const container = groupPath ? targets.findChildByPath(panel, groupPath) : null;
  const roots = groupPath ? (container ? targets.membersOf(container) : []) : [panel];
  return roots.map((root) => targets.findChildByPath(root, path)).filter((target) => target !== null);
}

function playTween(
  target: Sprite,
  { aniType, beginValue, endValue, duration, easeType }: UIAniEventCfg,
  end: () => void,
) {
  Object.assign(target, str2obj(aniType, beginValue));
  Tween.to(target, str2obj(aniType, endValue), duration, easeOf(easeType), Handler.create(null, end));
}

function playSequence(target: Sprite, { tab }: UIAniEventCfg, end: () => void) {
  const sequence = readSequence(tab);
  if (!sequence?.url) {
    console.warn('【动效编辑器】找不到特效数据', tab, sequence);
    return;
  }
  const { url, repeat, time = 0, x = 0, y = 0, scale = 1, actName = '90' } = sequence;
  const isLimited = repeat !== 1 && time > 0;
  const complete = repeat === 1 || isLimited ? null : Handler.create(null, end);
  playSimpleVmc(target, url, x, y, scale, repeat === 1 || isLimited, complete, null, true, actName);
  if (!isLimited) return;
  timer.once(time, target, () => {
    end();
    playSimpleVmc(target, null);
  });
}

function readSequence(tab: string): Sequence | null {
  try {
    return JSON.parse(tab || 'null');
  } catch {
    return null;
  }
}
