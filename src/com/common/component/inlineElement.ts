import {
  addressFrom,
  CSSStyle,
  HTMLChar,
  isMarkupElement,
  type LayoutEntry,
  type MarkupElement,
  markupDocument,
  type Node,
  Sprite,
  type StyleOwner,
  type UIComponent,
} from 'engine';

/** Gives a widget what it needs to stand in rich text: it joins the line of its parent as one box. */
export function inlineElement<Base extends new (...args: any[]) => UIComponent>(Widget: Base) {
  return class extends Widget implements MarkupElement, StyleOwner {
    declare style: CSSStyle;
    /** Folder that relative addresses count from. */
    declare URI: string | null;
    declare protected _href: string | null;
    declare private _innerTEXT: string;
    declare private words: HTMLChar[] | null;
    declare private textLayer: Sprite | null;

    protected override $initFields() {
      super.$initFields();
      this.URI = null;
      this._href = null;
      this._innerTEXT = '';
      this.words = null;
      this.textLayer = null;
      this.style = new CSSStyle(this);
      this.style.valign = 'middle';
      this.mouseEnabled = true;
    }

    get innerTEXT(): string {
      return this._innerTEXT;
    }

    set innerTEXT(value: string) {
      this._innerTEXT = String(value ?? '');
      this.renewWords();
    }

    get text(): string {
      return this._innerTEXT;
    }

    set text(value: string) {
      this.innerTEXT = value;
    }

    get href(): string | null {
      return this._href;
    }

    set href(value: string | null) {
      this._href = value;
      this.renewWords();
    }

    set color(value: string) {
      this.style.color = value;
    }

    set className(value: string) {
      this.style.parse(markupDocument.rules.get(`.${value}`) ?? '');
    }

    set id(value: string) {
      markupDocument.elements.set(value, this);
    }

    /** Markup may name code to run on a click; it never runs. */
    set onClick(_code: string) {
      this.on('click', this, doNothing);
    }

    /** Takes an attribute of markup. */
    override setValue(name: string, text: string) {
      if (name === 'style') this.style.parse(text);
      else if (name === 'class') this.className = text;
      else if (name === 'href' || name === 'color') this[name] = text;
      else super.setValue(name, text);
    }

    formatURL(url: string): string {
      return addressFrom(this.URI, url);
    }

    appendChild(child: Node) {
      this.addChild(child);
    }

    _addToLayout(list: LayoutEntry[]) {
      if (this.style.absolute) return;
      this.drawText();
      list.push(this);
    }

    _layoutLater() {
      if (isMarkupElement(this.parent)) this.parent._layoutLater();
    }

    _onStyleChanged() {
      this.drawText();
      this._layoutLater();
    }

    /** The characters of the element's own text, measured in its present font. */
    _getWords(): HTMLChar[] | null {
      if (!this._innerTEXT) return null;
      this.words ??= HTMLChar.listOf(this._innerTEXT, this.style);
      for (const word of this.words) {
        word.measure();
        if (this.hasWordSprites) word.sprite ??= this.addWordSprite();
      }
      return this.words;
    }

    /** Underlines the characters that have a sprite. */
    updateHref() {
      for (const { sprite, width, height, style } of this.words ?? []) {
        if (!sprite) continue;
        sprite.setSize(width, height);
        sprite.graphics.clear();
        sprite.graphics.drawLine(0, height - 1, width, height - 1, style.color);
      }
    }

    override destroy(destroyChildren = true) {
      markupDocument.forget(this);
      super.destroy(destroyChildren);
    }

    /** Whether characters get sprites of their own, which underline them and take clicks. */
    protected get hasWordSprites(): boolean {
      return this._href !== null;
    }

    /** A click on a character; only the stage hears of links. */
    protected onLinkHandler() {}

    private addWordSprite(): Sprite {
      const sprite = this.textLayer!.addChild(new Sprite());
      sprite.on('click', this, this.onLinkHandler);
      return sprite;
    }

    private renewWords() {
      this.textLayer?.destroy();
      this.textLayer = null;
      this.words = null;
      this.drawText();
      this._layoutLater();
    }

    /** Draws the characters in one line. */
    private drawText() {
      if (!this._innerTEXT) return;
      this.textLayer ??= this.addChild(new Sprite());
      const words = this._getWords()!;
      const { font, color, stroke, strokeColor, letterSpacing } = this.style;
      let x = 0;
      for (const word of words) {
        word.x = x;
        x += word.width + letterSpacing;
      }
      this.textLayer.graphics.clear();
      this.textLayer.graphics.drawText(words, 0, 0, font, color, 'left', stroke, strokeColor);
      this.textLayer.setSize(x, Math.max(...words.map(({ height }) => height)));
      this.updateHref();
      this.$sizeChanged();
    }
  };
}

function doNothing() {}
