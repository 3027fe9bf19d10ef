import { Ease } from 'engine';

/** What an animation changes; its config names the index. */
export const aniTypes = 'alpha pos x y scale scaleX scaleY pivotX pivotY rotation vmc'.split(' ');
/** Their labels in the editor. */
export const aniNames = '透明度 坐标 X坐标 Y坐标 缩放 X缩放 Y缩放 X偏移 Y偏移 旋转 序列帧'.split(' ');
/** The index of the kind that plays a frame sequence. */
export const SEQUENCE = aniTypes.indexOf('vmc');

const curves = ['cubic', 'back', 'elastic', 'bounce'] as const;
/** The engine's eases that a config can name by their index. */
export const easeTypes: (keyof typeof Ease)[] = [
  'linearNone',
  ...curves.flatMap((curve) => [`${curve}InOut`, `${curve}In`, `${curve}Out`] as const),
];

export const easeOf = (index: number) => Ease[easeTypes[index] ?? 'linearNone'];

/** Properties that one value text sets together. */
const PAIRS: Record<string, [string, string]> = { pos: ['x', 'y'], scale: ['scaleX', 'scaleY'] };

const propertiesOf = (aniType: number) => PAIRS[aniTypes[aniType]] ?? [aniTypes[aniType]];

/** "10,20" as two numbers; a single one counts twice. */
export function parsePair(text: string): [number, number] {
  const [first, second = first] = text.split(',').map((part) => Number.parseFloat(part) || 0);
  return [first, second];
}

/** The properties that a value text sets. */
export function str2obj(aniType: number, text: string): Record<string, number> {
  const values = parsePair(text);
  return Object.fromEntries(propertiesOf(aniType).map((name, i) => [name, values[i]]));
}

export function obj2str(aniType: number, record: Record<string, number>): string {
  return propertiesOf(aniType)
    .map((name) => record[name])
    .join(',');
}
