import { type Handler, type Node, Sprite } from 'engine';
import { VMCView2 } from '../VMCView2';
import { resetSprite } from './AnimationPlayer';
import { playSimple } from './simpleAnimation';

/** Pictures of each chat face, by its number; the codes reach the first 29. */
// biome-ignore format: a table
const FACE_FRAME_CONFIG = [
  8, 2, 12, 2, 4, 5, 2, 2, 4, 2, 4, 2, 8, 4, 13, 3, 10, 12, 8, 6, 9,
  4, 10, 4, 11, 6, 5, 8, 2, 8, 2, 12, 2, 2, 2, 4, 2, 4, 2, 3, 4,
];
const LAST_FACE = 28;
const PLACEHOLDER = /\$\{.*?\}/;

/** Small tools for texts, angles and sprites. Places are pixels with y growing downwards, angles are degrees. */
export class AppToolKit {
  static readonly FACE_FRAME_CONFIG = FACE_FRAME_CONFIG;
  /** Actions that are drawn from five sides. */
  static readonly fivePath = [['act03', 'act04', 'act103', 'act203']];

  static distance(x1: number, y1: number, x2: number, y2: number): number {
    return Math.sqrt(AppToolKit.distanceSQ(x1, y1, x2, y2));
  }

  static distanceSQ(x1: number, y1: number, x2: number, y2: number): number {
    return (x1 - x2) ** 2 + (y1 - y2) ** 2;
  }

  /** Whole degrees from the right over down, 0 to 360. */
  static getAngle(x1: number, y1: number, x2: number, y2: number): number {
    const length = AppToolKit.distance(x1, y1, x2, y2);
    if (length === 0) return 0;
    const angle = Math.floor((180 * Math.acos((x2 - x1) / length)) / Math.PI);
    return y2 < y1 ? 360 - angle : angle;
  }

  /** The way a figure faces: 0 up, 90 right, -90 left, -180 down. */
  static getAngleDir(x1: number, y1: number, x2: number, y2: number): number {
    const angle = (180 * Math.atan2(y2 - y1, x2 - x1)) / Math.PI + 90;
    return Math.trunc(angle >= 180 ? angle - 360 : angle);
  }

  /** The same angle from -180 to below 180. */
  static getTargetAnglt(angle: number): number {
    if (Number.isNaN(angle)) return angle;
    const turned = ((angle % 360) + 360) % 360;
    return turned >= 180 ? turned - 360 : turned;
  }

  /** The nearest direction in which an action is drawn; `directions` above 3, or some actions, have five. */
  static getFormatDir(angle: number, action: string, directions: number, twoOnly = false): number {
    const hasFive = directions > 0 && (directions >= 4 || AppToolKit.fivePath[0].includes(action));
    return AppToolKit.getFormatDirByNum(angle, hasFive && !twoOnly ? 5 : 2);
  }

  /** The nearest of 2, 3 or 5 drawn directions; the left side mirrors them. */
  static getFormatDirByNum(angle: number, count: number): number {
    const drawn = drawnDirection(Math.abs(angle), count);
    return angle < 0 ? 0 - drawn : drawn;
  }

  /** Copies all members; records are copied into those of the same name, where there are some. */
  static copyTo(source: object, target: object) {
    const into = target as Record<string, unknown>;
    for (const [key, value] of Object.entries(source)) {
      if (typeof value !== 'object' || value === null) into[key] = value;
      else if (into[key]) AppToolKit.copyTo(value, into[key]);
    }
  }

  /** Face codes, "#" and two digits, become animated pictures. Colour codes, "#" and six digits, stay. */
  static parseSmallFace(text: string | null | undefined): string {
    return (text ?? '').replace(/#[\da-f]{6}|#\d\d/gi, (code) => {
      const face = code.slice(1);
      if (face.length > 2 || Number(face) > LAST_FACE) return code;
      const frames = FACE_FRAME_CONFIG[Number(face)];
      const picture = `art/res/face2/${face}.png`;
      return `<clip clipYOffset="5" isClip="1" skin="${picture}" width="40" height="40" clipY="${frames}" autoPlay="true"/>`;
    });
  }

  /** "[ff0000]word[-]" → the word in a font tag of that colour. Any other text in square brackets counts as a colour. */
  static filterColor(text: string): string {
    return text.replaceAll('[-]', '</font>').replace(/\[([^\]]*)\]/g, "<font color='#$1'>");
  }

  /** Fills "${str1}" with the value of that number and "${str}" with that of its place. */
  static replaceInfos(text: string, values?: ArrayLike<unknown> | null): string {
    let place = -1;
    return text.replace(new RegExp(PLACEHOLDER, 'g'), (placeholder) => {
      place++;
      if (!values || place >= values.length) return placeholder;
      const number = AppToolKit.getNumber(placeholder);
      return AppToolKit.formatInfo(placeholder, values[number < 0 ? place : number]);
    });
  }

  /** Puts a number or a text in the place of the first placeholder; other values leave it. */
  static formatInfo(text: string, value: unknown): string {
    const fits = typeof value === 'number' || typeof value === 'string';
    return fits ? text.replace(PLACEHOLDER, () => String(value)) : text;
  }

  /** All digits of a text as one number; -1 without any. */
  static getNumber(text: string): number {
    const digits = text.replace(/\D/g, '');
    return digits ? Number(digits) : -1;
  }

  /** Shows markup in an element; false when it cannot be read. */
  static trySetHtml(element: { innerHTML: string }, html: string): boolean {
    try {
      element.innerHTML = html;
      return true;
    } catch {
      return false;
    }
  }

  /** Keeps one animation in a box: the same file again goes on, another takes its place, an empty path ends it. */
  static playSimpleVmc(
    box: Node,
    url: string | null,
    x = 0,
    y = 0,
    scale = 1,
    repeat = false,
    actCompleteCallBack: Handler | null = null,
    completeFun: Handler | null = null,
    recoverAtEnd = true,
    actionName = '90',
  ): VMCView2 | null {
    const play = { x, y, scale, repeat, complete: actCompleteCallBack, ready: completeFun, leaves: recoverAtEnd };
    return playSimple(box, VMCView2.createVMC, url, { ...play, actionName });
  }

  /** Makes a used sprite like a new one. Its animations are stopped or go back to their pool. */
  static resetSprite(sprite: Sprite) {
    resetSprite(sprite);
  }

  static disappear(node: Node | null | undefined) {
    node?.removeSelf();
  }

  /** With the usual values an unseen sprite that only takes touches: a rectangle is drawn once there is a line colour. */
  static creatRect(
    x: number,
    y: number,
    width: number,
    height: number,
    fill: string | number = '#000000',
    line = -1,
    alpha = 0,
    lineWidth = 2,
  ): Sprite {
    const sprite = new Sprite();
    if (line >= 0) sprite.graphics.drawRect(x, y, width, height, fill, line, lineWidth);
    sprite.alpha = alpha;
    return sprite.setSize(width, height);
  }

  /** Draws the sprite's rectangle anew. */
  static updateRect(
    sprite: Sprite,
    x: number,
    y: number,
    width: number,
    height: number,
    fill: string | number = 0xff0000,
    line = -1,
    alpha = 0,
    lineWidth = 2,
  ) {
    sprite.graphics.clear();
    sprite.graphics.drawRect(x, y, width, height, fill, line, lineWidth);
    sprite.setSize(width, height);
    sprite.alpha = alpha;
  }
}

function drawnDirection(angle: number, count: number): number {
  if (count === 5) return 45 * Math.min(4, Math.floor((angle + 22.5) / 45));
  if (count === 3) return angle < 45 ? 0 : angle <= 135 ? 90 : 180;
  return angle < 90 ? 45 : 135;
}
