import { Zk_BottomButtonUI } from 'com/ui/mainMenus';
import { ToolKit } from 'com/utils/ToolKit';
import { ClassUtils, type Handler } from 'engine';
import { ButtonCaption, captionStyles } from '../ButtonCaption';
import { BottomBtnControl } from './BottomBtnControl';
import type { BottomBtnVo } from './BottomBtnVo';

const HEIGHT = 66;
const LAST_HOUR = 3600;
const colors = { late: '#FF2C3B', usual: '#34e973' };

/** A small button at the lower right of the scene. */
export class BottomButton extends Zk_BottomButtonUI {
  declare key: string;
  declare private handler: Handler | null;
  /** End of the countdown, 0 for none. */
  declare private endTime: number;
  declare private caption: ButtonCaption | null;

  protected override $initFields() {
    super.$initFields();
    this.key = '';
    this.handler = null;
    this.endTime = 0;
    this.caption = null;
  }
  protected override initialize() {
    super.initialize();
    this.height = HEIGHT;
    this.bg.on('click', this, this.onClick);
  }

  setData(record: BottomBtnVo) {
    this.key = record.key ?? '';
    if (!record.isChange) return;
    this.handler = record.handler;
    this.tipText.visible = record.red > 1;
    this.tipText.text = record.red;
    this.tipGroup.visible = record.red > 0;
    this.endTime = record.time;
    this.updateTime();
    this.bg.skin = `art/res/buttons2/${record.iconUrl || this.key}.png`;
  }

  updateTime() {
    const isOver = this.endTime <= ToolKit.getServerTimeMS();
    const hadTime = this.endTime > 0;
    this.setTime(hadTime && !isOver ? this.endTime : 0);
    if (hadTime && isOver) BottomBtnControl.ins.updateXY();
  }

  recover() {
    this.bg.off('click', this, this.onClick);
    this.setTime(0);
  }

  private setTime(end: number) {
    if (!(end > 0)) {
      this.caption?.remove();
      this.caption = null;
      this.endTime = 0;
      return;
    }
    const { view } = BottomBtnControl.ins;
    const key = `bottombtn_time${this.key}`;
    this.caption ??= new ButtonCaption(key, this, captionStyles.bottomRight(), view ? [view] : []);
    const seconds = Math.floor((end - ToolKit.getServerTimeMS()) / 1000);
    this.caption.label.color = seconds <= LAST_HOUR ? colors.late : colors.usual;
    this.caption.text = ToolKit.timerFormat(seconds, 5);
  }

  private onClick() {
    this.handler?.run();
  }
}

ClassUtils.register('com.game.mainview.bottombtn.BottomButton', BottomButton);
