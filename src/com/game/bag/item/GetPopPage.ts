import { AccessCfgObj } from 'ResourceSystem/data/AccessCfgObj';
import { type AccessWay, GetPopWinControl } from 'com/game/getWin/control/GetPopWinControl';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { Box, timer } from 'engine';
import { GetPopBoxItem } from './GetPopBoxItem';

const buttonsAFrame = 6;
const columns = 3;
const pitch = 115;

/** The ways to get an item as a grid of buttons. Missing buttons are made over several frames. */
export class GetPopPage extends Box {
  /** The item that the player wants. */
  declare itemId: number;
  declare private $ways: readonly AccessWay[];
  declare private $buttons: GetPopBoxItem[];

  protected override $initFields() {
    super.$initFields();
    this.itemId = 0;
    this.$ways = [];
    this.$buttons = [];
  }

  override get dataSource(): any {
    return this.$ways;
  }
  override set dataSource(ways: readonly AccessWay[] | null) {
    this.$ways = ways ?? [];
    for (const button of this.$buttons) button.visible = false;
    timer.frameLoop(1, this, this.$build);
    this.$build();
  }

  override destroy(destroyChildren = true) {
    timer.clear(this, this.$build);
    super.destroy(destroyChildren);
  }

  private $build() {
    const { $ways: ways, $buttons: buttons } = this;
    const end = Math.min(buttons.length + buttonsAFrame, ways.length);
    while (buttons.length < end) buttons.push(this.$makeButton(buttons.length));
    if (buttons.length < ways.length) return;
    timer.clear(this, this.$build);
    ways.forEach((way, i) => this.$showWay(buttons[i], way));
  }

  private $makeButton(index: number): GetPopBoxItem {
    const button = this.addChild(new GetPopBoxItem());
    button.name = `btn_${index}`;
    button.visible = false;
    button.setColor('#929AA1');
    button.on('click', this, () => GetPopWinControl.clickHandler(this.$ways, index, this.itemId));
    return button.pos(pitch * (index % columns), pitch * Math.floor(index / columns));
  }

  private $showWay(button: GetPopBoxItem, { key, value }: AccessWay) {
    const access = AccessCfgObj.ins.GetCfg(key);
    button.dataSource = access ?? null;
    button.flag.visible = value > 0 && access !== undefined && UIOperUtil.checkOpen(access.icon);
    button.visible = true;
  }
}
