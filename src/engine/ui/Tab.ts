/*
 * Turns a comma-separated text into buttons and keeps one index that clicks, data or code can set.
 * New labels reuse the buttons there are and add or remove some at the end. Whatever affects
 * positions only asks the timer for `$arrange`, and the measuring getters have it done early when
 * a size is wanted.
 */
import type { Handler } from '../core/Handler';
import { timer } from '../core/Timer';
import { Box } from './Box';
import { Button } from './Button';
import { View } from './View';

/** A row or column of buttons, one of which is selected. */
export class Tab extends Box {
  /** Gets the index that was selected. */
  declare selectHandler: Handler | null;
  /** The buttons; their labels can be styled one by one. */
  declare items: Button[];
  declare private _labels: string;
  declare private _skin: string;
  declare private _space: number;
  declare private _isVertical: boolean;
  declare private _selectedIndex: number;

  constructor(labels = '', skin = '') {
    super();
    if (skin) this.skin = skin;
    if (labels) this.labels = labels;
  }

  protected override $initFields() {
    super.$initFields();
    this.selectHandler = null;
    this.items = [];
    this._labels = '';
    this._skin = '';
    this._space = 0;
    this._isVertical = false;
    // Matches no button, so none starts out selected.
    this._selectedIndex = -1;
  }

  /** Texts of the buttons, parted by commas. */
  get labels(): string {
    return this._labels;
  }

  set labels(value: string) {
    if (value === this._labels) return;
    this._labels = value;
    // Splitting an empty text would give one empty label, hence one blank button; it has to give
    // none.
    const texts = value ? value.split(',') : [];
    // With five buttons and three labels, `splice(3)` takes out and destroys the last two; the
    // first three keep their styling.
    for (const surplus of this.items.splice(texts.length)) surplus.destroy();
    while (this.items.length < texts.length) this.$addItem();
    for (let i = 0; i < texts.length; i++) this.items[i].label = texts[i];
    // Buttons just made may include the selected index, which can be set before there are labels.
    this.$markSelected();
    this.$arrangeLater();
  }

  /** Skin of every button. */
  get skin(): string {
    return this._skin;
  }

  set skin(value: string) {
    this._skin = value;
    for (const item of this.items) item.skin = value;
  }

  /** Between the buttons. */
  get space(): number {
    return this._space;
  }

  set space(value: number) {
    this._space = value;
    this.$arrangeLater();
  }

  get isVertical(): boolean {
    return this._isVertical;
  }

  set isVertical(value: boolean) {
    this._isVertical = value;
    this.$arrangeLater();
  }

  get selectedIndex(): number {
    return this._selectedIndex;
  }

  set selectedIndex(value: number) {
    if (value === this._selectedIndex) return;
    // Comes before the event and the handler, so that both find the new index in place.
    this.setIndexQuietly(value);
    this.event('change');
    this.selectHandler?.runWith(value);
  }

  /** Selects without telling anybody. */
  setIndexQuietly(index: number) {
    this._selectedIndex = index;
    this.$markSelected();
  }

  override get measureWidth(): number {
    timer.runCallLater(this, this.$arrange);
    return super.measureWidth;
  }

  override get measureHeight(): number {
    timer.runCallLater(this, this.$arrange);
    return super.measureHeight;
  }

  /** A number is the selected index, a text the labels. */
  protected override $takeValue(value: number | string) {
    // Goes by type, not content: the text "2" makes one button labelled 2, while the number 2
    // selects the third.
    if (typeof value === 'number') this.selectedIndex = value;
    else this.labels = value;
  }

  override destroy(destroyChildren = true) {
    super.destroy(destroyChildren);
    // A waiting `$arrange` would otherwise still run on the destroyed buttons.
    timer.clear(this, this.$arrange);
    this.selectHandler = null;
  }

  private $addItem() {
    const item = this.addChild(new Button(this._skin));
    // Bound before the push, the length is this button's own index. It stays right because buttons
    // leave only from the end.
    item.on('click', this, this.$onItemClick, [this.items.length]);
    item.on('resize', this, this.$arrangeLater);
    this.items.push(item);
  }

  private $onItemClick(index: number) {
    this.selectedIndex = index;
  }

  private $markSelected() {
    this.items.forEach((item, index) => {
      item.selected = index === this._selectedIndex;
    });
  }

  private $arrangeLater() {
    timer.callLater(this, this.$arrange);
  }

  private $arrange() {
    let place = 0;
    for (const item of this.items) {
      if (this._isVertical) item.pos(0, place);
      else item.pos(place, 0);
      // Widths of 80 and 100 with a space of 10 put the buttons at 0 and 90.
      place += (this._isVertical ? item.height : item.width) + this._space;
    }
    this.$sizeChanged();
  }
}

View.registerComponent('Tab', Tab);
