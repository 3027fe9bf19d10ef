import { RangeValue } from 'com/utils/RangeValue';

// biome-ignore format: a list of names
const ranges = [
  'num', 'time', 'angleStart', 'angleSpace', 'offsetStart', 'offsetSpace', 'offsetYStart', 'offsetYSpace',
  'scaleStart', 'scaleSpace', 'delayStart', 'delaySpace',
] as const;
/** These take whatever the JSON holds, also nothing. */
const takenAsGiven = [
  'direction',
  'onBody',
  'color',
  'mulEffDelayArr',
  'disable',
  'viewOffset',
  'weaponEffect',
] as const;

/** How an effect is shown. */
export class EffectShowCfg {
  id = 0;
  effect: string | number = '';
  desc = '';
  layer = 0;
  num = new RangeValue();
  time = new RangeValue();
  angleType = 0;
  angleStart = new RangeValue();
  angleSpace = new RangeValue();
  offsetStart = new RangeValue();
  offsetSpace = new RangeValue();
  offsetYStart = new RangeValue();
  offsetYSpace = new RangeValue();
  scaleStart = new RangeValue();
  scaleSpace = new RangeValue();
  scaleStart2 = new RangeValue();
  delayStart = new RangeValue();
  delaySpace = new RangeValue();
  ballType = 0;
  ballParams: any[] | null = null;
  perspective = 0;
  skillspeed = 65;
  fadeIn: any[] | null = null;
  fadeOut: any[] | null = null;
  ghost: any = null;
  direction: number | undefined = 0;
  onBody: number | undefined = 0;
  color: number | undefined = 0;
  transparency = Number.NaN;
  layoutGroup = 0;
  layoutSort = 0;
  layoutEffect: any = null;
  mulEffDelayArr: any[] | null | undefined = null;
  disable: number | undefined = 0;
  viewOffset: any = null;
  weaponEffect: any = null;

  parseByJson(json: any) {
    if (!json) return;
    for (const name of ranges) this[name].parseByObject(json[name]);
    for (const name of ['id', 'angleType', 'ballType', 'perspective', 'skillspeed'] as const)
      this[name] = json[name] || 0;
    for (const name of ['effect', 'desc'] as const) this[name] = json[name] || '';
    for (const name of ['ballParams', 'fadeIn', 'fadeOut'] as const) this[name] = json[name] || [];
    this.ghost = json.ghost || null;
    for (const name of takenAsGiven) this[name] = json[name];
  }

  toJson(): string {
    return JSON.stringify(this);
  }
}
