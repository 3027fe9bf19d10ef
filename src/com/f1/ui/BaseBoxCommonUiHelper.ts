/*
 * Finds the frame parts of a panel by field name and changes them. A panel can hold several
 * frames; the lookups walk them in the order of COMMON_PANEL_VAR_LIST and take the first that has
 * the part, and a missing frame or part yields null or leaves things as they are. Setting a title
 * goes through titlePart, which also hides titles of the other kind in earlier frames. The methods
 * for backgrounds take the frame itself, not the panel, and some of them act on the second common
 * window alone.
 */
import { late } from 'com/f1/late';
import { ClassUtils, Handler, type Image, type Label, type Node, type Sprite, Tween, timer } from 'engine';

/**
 * One ring takes 1200 ms: 100 at the starting angle of 22, then 500 + 300 + 300 for these steps.
 * The last step has to end at 0, or the bell stays tilted.
 */
const SWING = [
  { rotation: -10, time: 500 },
  { rotation: 3, time: 300 },
  { rotation: 0, time: 300 },
];

/** The parts that a window frame may have. */
interface Frame extends Node {
  titleLabel?: Label;
  titleImg?: Image;
  closeBtn?: Sprite;
  btnClose?: Sprite;
  closeImg?: Sprite;
  tipsBtn?: Sprite;
  img_bg?: Sprite;
  beAlert?: Sprite;
}

/** Titles, buttons and backgrounds of the window frame that a panel's layout holds. */
export class BaseBoxCommonUiHelper {
  /** Names under which a panel keeps its window frame, in the order of the search. */
  static readonly COMMON_PANEL_VAR_LIST = ['win', 'alert1', 'alert2', 'alert3', 'alert4', 'alert5'];

  static setTitle(panel: Node, text: string) {
    const label = titlePart(panel, 'titleLabel', 'titleImg');
    if (label) label.text = text;
  }

  static setAlertTitle(panel: Node, text: string) {
    const label = BaseBoxCommonUiHelper.getTitleLabel(panel);
    if (!label) return;
    label.visible = true;
    label.text = text;
  }

  /** A bare name is a file in the folder of titles; a whole path can bring its place. */
  static setTitlePic(panel: Node, ...place: [picture?: string, x?: number, y?: number]) {
    // The number of arguments counts, not their values: ('shop', undefined, undefined) goes on,
    // while ('shop') returns before the picture is even shown.
    if (place.length < 3) return;
    const [picture, x, y] = place;
    const image = showTitlePicture(panel);
    if (!image || !picture) return;
    if (!picture.includes('/')) image.skin = `art/res/uititle/${picture}.png`;
    else {
      image.skin = picture;
      // Both must be other than 0; otherwise the picture keeps its present place.
      if (x && y) image.pos(x, y);
    }
  }

  static zkSetTitle(panel: Node, name: string) {
    const image = showTitlePicture(panel);
    const file = name === 'dezarAwake' ? 'dezarAwake2' : name;
    if (image && name) image.skin = name.includes('/') ? name : `art/res/uiTitle/zk/${file}.png`;
  }

  static getCloseButton(panel: Node): Sprite | null {
    // Within one frame closeBtn wins, but a btnClose in an earlier frame comes before a closeBtn
    // in a later one.
    return find(panel, ({ closeBtn, btnClose }) => closeBtn ?? btnClose);
  }
  static getReturnButton(panel: Node): Sprite | null {
    return find(panel, ({ closeImg }) => closeImg);
  }
  static getTipsButton(panel: Node): Sprite | null {
    return find(panel, ({ tipsBtn }) => tipsBtn);
  }
  static getTitleLabel(panel: Node): Label | null {
    return find(panel, ({ titleLabel }) => titleLabel);
  }
  static getCommonTab(panel: Node): Node | null {
    return panel.getChildAt(0)?.getChildByName('commtab') ?? null;
  }

  static setTipsButtonVisible(panel: Node, isVisible: boolean) {
    for (const { tipsBtn } of framesOf(panel)) if (tipsBtn) tipsBtn.visible = isVisible;
  }

  /** Shows the help button, which opens this text. */
  static setTips(
    panel: Node,
    text: string,
    title = late.Lan?.getLan(1426800038) ?? '',
    color = '#FFFFFF',
    size = 8,
    width = 500,
  ) {
    const button = BaseBoxCommonUiHelper.getTipsButton(panel);
    if (!button) return;
    button.visible = true;
    button.on('click', BaseBoxCommonUiHelper, openHelp, [text, title, color, size, width]);
  }

  /** Shows the inner rectangle of the second common window. */
  static setRect(frame: Frame) {
    const { beAlert } = frame;
    if (!beAlert || !isSecondWindow(frame)) return;
    beAlert.visible = true;
    beAlert.pos(44, 167);
    beAlert.setSize(488, 748);
  }
  static hideRect({ beAlert }: Frame) {
    if (beAlert) beAlert.visible = false;
  }

  /** Makes the second common window higher, upwards. */
  static setBgHeight(frame: Frame, extra: number) {
    const { img_bg, titleLabel, closeBtn, tipsBtn } = frame;
    if (!img_bg || !isSecondWindow(frame)) return;
    // Height and top add up to 938 whatever the extra is, so the lower edge stays put: 20 gives
    // 848 and 90. The sums start from fixed numbers, so a second call replaces the first instead
    // of adding to it.
    img_bg.height = 828 + extra;
    img_bg.y = 110 - extra;
    setY(titleLabel, 122 - extra);
    setY(closeBtn, 114 - extra);
    setY(tipsBtn, 119 - extra);
  }
  static setBgWidthHeight(
    { img_bg, titleLabel, closeBtn }: Frame,
    x: number,
    y: number,
    width: number,
    height: number,
  ) {
    if (!img_bg) return;
    img_bg.pos(x, y);
    img_bg.setSize(width, height);
    setY(titleLabel, y + 13);
    setY(closeBtn, y + 5);
  }

  /** Rings the bell of a panel. */
  static movieLingdang(panel: Node & { movie0?: Sprite; topBox?: Sprite }, container: Node) {
    const { movie0: bell, topBox } = panel;
    if (!bell) return;
    // A swing still running would go on turning the bell against the new one.
    Tween.clearAll(bell);
    if (topBox) {
      topBox.mouseThrough = true;
      container.addChild(topBox);
    }
    bell.rotation = 22;
    timer.once(100, bell, swing, [bell, 0]);
  }
}

function showTitlePicture(panel: Node): Image | null {
  const image = titlePart(panel, 'titleImg', 'titleLabel');
  if (image) image.visible = true;
  return image;
}

/** The title of one kind in the first frame that has it. Frames before that one lose their title of the other kind. */
function titlePart<Kind extends 'titleLabel' | 'titleImg'>(
  panel: Node,
  kind: Kind,
  other: 'titleLabel' | 'titleImg',
): NonNullable<Frame[Kind]> | null {
  const frames = framesOf(panel);
  const at = frames.findIndex((frame) => frame[kind]);
  // With no match the index is -1: nothing is hidden, and the lookup below gives undefined, hence
  // null.
  for (const frame of frames.slice(0, Math.max(at, 0))) {
    const hidden = frame[other];
    if (hidden) hidden.visible = false;
  }
  return frames[at]?.[kind] ?? null;
}

function framesOf(panel: Node): Frame[] {
  const variables = panel as unknown as Record<string, Frame | undefined>;
  // The empty array makes flatMap drop the names that the panel lacks, so callers meet existing
  // frames only.
  return BaseBoxCommonUiHelper.COMMON_PANEL_VAR_LIST.flatMap((name) => variables[name] ?? []);
}

function find<T>(panel: Node, partOf: (frame: Frame) => T | undefined): T | null {
  for (const frame of framesOf(panel)) {
    const part = partOf(frame);
    if (part) return part;
  }
  return null;
}

function isSecondWindow(frame: Frame): boolean {
  // Compares the registered name, so a window class has to be registered with ClassUtils under it
  // to count.
  return ClassUtils.nameOf(frame) === 'com.ui.CommonWindow2UI';
}

function setY(part: Sprite | undefined, y: number) {
  if (part) part.y = y;
}

function openHelp(text: string, title: string, color: string, size: number, width: number) {
  late.HelpCtrl?.ins.showDescPanel(text, title, color, size, width);
}

function swing(bell: Sprite, step: number) {
  const { rotation, time } = SWING[step];
  // Each step starts the next when its tween ends; the last one passes null, which ends the chain.
  const next = step + 1 < SWING.length ? Handler.create(null, swing, [bell, step + 1]) : null;
  Tween.to(bell, { rotation }, time, null, next);
}
