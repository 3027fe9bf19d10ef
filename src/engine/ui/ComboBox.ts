import type { Event } from '../core/Event';
import { Handler } from '../core/Handler';
import type { Node } from '../display/Node';
import { stage } from '../display/Stage';
import { SoundManager } from '../media/SoundManager';
import { Box } from './Box';
import { Button, CLICK_SOUND } from './Button';
import { Label } from './Label';
import { List } from './List';
import { View } from './View';

/** Above everything else on the stage. */
const LIST_ORDER = 1001;
const LIST_GROUND = '#ffffff';
const LIST_BORDER = '#8c9aa5';
const ROW_MARGIN = 6;

/** A row of the open list. */
class ComboRow extends Box {
  protected override createChildren() {
    const label = this.addChild(new Label());
    label.name = 'label';
    label.valign = 'middle';
    label.padding = [0, ROW_MARGIN, 0, ROW_MARGIN];
  }
}

/** A button that shows the selected label and opens the list of all. */
export class ComboBox extends Box {
  declare button: Button;
  /** Gets the index that was selected. */
  declare selectHandler: Handler | null;
  /** The list shows this many rows at most and scrolls through the others. */
  declare rowCount: number;
  /** Place of the open list in the combo box; null puts it below or above. */
  declare listP: { x: number; y: number } | null;
  /** Kept for layouts; a click on a row always closes the list. */
  declare autoClose: boolean;
  declare private _listRoot: Node | null;
  declare private _list: List | null;
  declare private $isCustomList: boolean;
  declare private _labels: string[];
  declare private _listColors: string[];
  declare private _selectedIndex: number;
  declare private _isOpen: boolean;

  constructor(skin = '', labels = '') {
    super();
    if (skin) this.skin = skin;
    if (labels) this.labels = labels;
  }

  protected override $initFields() {
    super.$initFields();
    this.selectHandler = null;
    this.rowCount = 6;
    this.listP = null;
    this.autoClose = true;
    this._listRoot = null;
    this._list = null;
    this.$isCustomList = false;
    this._labels = [];
    this._listColors = ['#5d87a8', '#ffffff', '#333333'];
    this._selectedIndex = -1;
    this._isOpen = false;
  }

  protected override createChildren() {
    const button = this.addChild(new Button());
    button.left = button.right = button.top = button.bottom = 0;
    button.labelAlign = 'left';
    button.labelPadding = '0,0,0,0';
    button.labelStroke = 4;
    button.labelStrokeColor = '#5C5C5C';
    this.button = button;
  }

  protected override initialize() {
    this.button.on('mousedown', this, this.$onButtonMouseDown);
    this.on('undisplay', this, this.$close);
  }

  get skin(): string {
    return this.button.skin;
  }

  set skin(value: string) {
    this.button.skin = value;
  }

  /** Texts of the rows, parted by commas. */
  get labels(): string {
    return this._labels.join(',');
  }

  set labels(value: string) {
    this._labels = value ? value.split(',') : [];
    if (this._selectedIndex >= this._labels.length) this.selectedIndex = -1;
    else if (this._selectedIndex >= 0) this.setButtonLabel(this._labels[this._selectedIndex]);
    if (this._isOpen) this.$fillList();
  }

  get selectedIndex(): number {
    return this._selectedIndex;
  }

  set selectedIndex(value: number) {
    if (value === this._selectedIndex) return;
    this._selectedIndex = value;
    this.setButtonLabel(this._labels[value] ?? '');
    this.event('change');
    this.selectHandler?.runWith(value);
  }

  /** Text on the button only; the selection stays. */
  setButtonLabel(text: string) {
    this.button.label = text;
  }

  /** Ground and text of the row under the pointer, text of the others; parted by commas. */
  get listColors(): string {
    return this._listColors.join(',');
  }

  set listColors(value: string) {
    const given = value.split(',');
    this._listColors = this._listColors.map((colour, i) => given[i] || colour);
  }

  /** Takes the open list, which then keeps its own place. */
  set listRoot(value: Node | null) {
    this._listRoot = value;
  }

  /** The list of labels; one given from outside keeps its cells, size and colours. */
  get list(): List {
    this._list ??= this.$makeList();
    return this._list;
  }

  set list(value: List) {
    this.isOpen = false;
    this._list?.destroy();
    this._list = value;
    this.$isCustomList = true;
    value.mouseHandler = new Handler(this, this.onlistItemMouse);
  }

  get isOpen(): boolean {
    return this._isOpen;
  }

  set isOpen(value: boolean) {
    if (value === this._isOpen) return;
    this._isOpen = value;
    this.button.selected = value;
    SoundManager.dispatcher.event('start', [CLICK_SOUND]);
    const { list } = this;
    list.mouseEnabled = value;
    list.visible = value;
    if (value) {
      this.$fillList();
      this.$placeList();
      stage.on('mousedown', this, this.$onStageMouseDown);
      list.selectedIndex = this._selectedIndex;
    } else {
      stage.off('mousedown', this, this.$onStageMouseDown);
      list.removeSelf();
    }
  }

  /** A number is the selected index, a text the labels. */
  protected override $takeValue(value: number | string) {
    if (typeof value === 'number') this.selectedIndex = value;
    else this.labels = value;
  }

  override destroy(destroyChildren = true) {
    if (this.destroyed) return;
    stage.off('mousedown', this, this.$onStageMouseDown);
    super.destroy(destroyChildren);
    this._list?.destroy();
    this._list = null;
    this.selectHandler = null;
  }

  /** Pointer events of the rows. */
  onlistItemMouse(event: Event, index: number) {
    if (event.type === 'click') {
      // Forgotten first, so that a click on the selected row is told as well.
      this._selectedIndex = -1;
      this.selectedIndex = index;
      this.isOpen = false;
    } else if (event.type === 'mouseover') this.$colourRow(index, true);
    else if (event.type === 'mouseout') this.$colourRow(index, false);
  }

  private $makeList(): List {
    const list = new List();
    list.isFraming = false;
    list.itemTemplate = ComboRow;
    list.repeatX = 1;
    list.scrollDir = 'vertical';
    list.renderHandler = new Handler(this, this.$onRenderRow);
    list.mouseHandler = new Handler(this, this.onlistItemMouse);
    return list;
  }

  private $fillList() {
    const { list } = this;
    if (!this.$isCustomList) {
      const rowHeight = this.button.labelSize + 2 * ROW_MARGIN;
      const height = rowHeight * Math.min(this._labels.length, this.rowCount);
      list.trueCellWidth = this.width;
      list.trueCellHeight = rowHeight;
      list.setSize(this.width, height);
      list.graphics.clear();
      list.graphics.drawRect(0, 0, this.width, height, LIST_GROUND, LIST_BORDER);
    }
    list.array = this._labels.map((label) => ({ label }));
  }

  private $placeList() {
    const { list, listP, _listRoot } = this;
    if (_listRoot) {
      _listRoot.addChild(list);
      return;
    }
    const { x, y } = this.getGlobalScale();
    const place = this.toGlobal(listP ?? { x: 0, y: this.height });
    if (!listP && place.y + list.height * y > stage.height) place.y -= (this.height + list.height) * y;
    list.scale(x, y);
    list.pos(place.x, place.y);
    list.zOrder = LIST_ORDER;
    stage.addChild(list);
  }

  private $onRenderRow(row: ComboRow, index: number) {
    const label = row.getChildByName('label') as Label;
    label.width = row.width;
    label.height = row.height;
    label.fontSize = this.button.labelSize;
    this.$colourRow(index, false);
  }

  private $colourRow(index: number, isOver: boolean) {
    if (this.$isCustomList) return;
    const label = this.list.cellAt(index)?.getChildByName('label') as Label | null;
    if (!label) return;
    const [ground, text, otherText] = this._listColors;
    label.bgColor = isOver ? ground : null;
    label.color = isOver ? text : otherText;
  }

  private $onButtonMouseDown() {
    this.isOpen = !this._isOpen;
  }

  private $onStageMouseDown(event: Event) {
    if (!this.list.contains(event.target) && !this.contains(event.target)) this.isOpen = false;
  }

  private $close() {
    this.isOpen = false;
  }
}

View.registerComponent('ComboBox', ComboBox);
