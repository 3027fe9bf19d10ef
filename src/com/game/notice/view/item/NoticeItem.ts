import { GameHTMLDivElement } from 'com/common/component/GameHTMLDivElement';
import { HtmlTextUtil } from 'com/utils/HtmlTextUtil';
import { Box, type CSSStyle, Handler, Image, Tween, timer } from 'engine';

const FADE_TIME = 750;

export interface NoticeLook {
  text: Partial<Pick<CSSStyle, 'fontSize' | 'color' | 'align' | 'wordWrap' | 'leading' | 'stroke' | 'strokeColor'>>;
  ground?: { skin: string; sizeGrid?: string };
}

/** The dark strip behind most notices. */
export const strip = { skin: 'skins/mainview_bg_message.png', sizeGrid: '0,25,0,24' };

/** One text over the screen. Taps go through it. Raises its completion event when it has gone by itself. */
export abstract class NoticeItem extends Box {
  declare protected ground: Image | null;
  declare protected label: GameHTMLDivElement;
  declare private movement: Tween | null;

  protected abstract get look(): NoticeLook;
  protected get completion(): string {
    return 'GENERAL_NOTICE_COMPLETE';
  }
  /** Milliseconds before it goes; 0 leaves that to its control. */
  protected get stay(): number {
    return 1500;
  }

  protected override $initFields() {
    super.$initFields();
    this.movement = null;
  }
  protected override createChildren() {
    const { ground, text } = this.look;
    this.ground = ground ? this.addChild(Object.assign(new Image(), ground)) : null;
    this.label = this.addChild(new GameHTMLDivElement());
    Object.assign(this.label.style, { wordWrap: false, ...text });
  }
  protected override initialize() {
    this.mouseEnabled = false;
  }

  /** Shows another text from its beginning. Markup that cannot be read loses its tags. */
  setText(markup: string) {
    this.rest();
    try {
      this.label.innerHTML = markup;
    } catch {
      this.label.innerHTML = HtmlTextUtil.withoutTags(markup).replaceAll('<', '&lt;');
    }
    this.arrange(this.label.contextWidth, this.label.contextHeight);
    if (this.stay > 0) timer.once(this.stay, this, this.leave);
  }

  /** Stops where it is, fully visible. */
  rest() {
    timer.clearAll(this);
    Tween.clearAll(this);
    this.alpha = 1;
  }

  /** Leaves whatever else it does going on. */
  moveTo(y: number, time: number) {
    this.movement?.clear();
    this.movement = Tween.to(this, { y }, time);
  }

  /** Fits the ground to a text of that size. */
  protected abstract arrange(width: number, height: number): void;

  protected leave() {
    Tween.to(this, { alpha: 0 }, FADE_TIME, null, Handler.create(this, this.finish));
  }
  protected finish() {
    this.removeSelf();
    this.event(this.completion);
  }

  /** Sets the size, and that of the ground with it. */
  protected fit(width: number, height: number) {
    this.setSize(width, height);
    this.ground?.setSize(width, height);
  }
}
