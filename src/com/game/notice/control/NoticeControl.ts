import { Params } from 'app';
import { colorMarksToMarkup } from 'com/utils/colorMarks';
import { TimeUtil } from 'com/utils/TimeUtil';
import { ToolKit } from 'com/utils/ToolKit';
import type { SM_Notify_Message } from 'com/zkProtocol/notify';
import { pending, single } from 'engine';

const placeholder = /\$\{([^}]*)\}/g;

/** Turns notices into text on the screen. */
export class NoticeControl {
  static get ins() {
    return single(NoticeControl);
  }

  /** Shows a notice on its channels. */
  noticeConfig(_id: number, _args?: readonly unknown[] | null): void {
    return pending('NoticeControl.noticeConfig');
  }
  /** The text of a notice, with its colours as markup. */
  getNoticeConfig(_id: number, _args?: readonly unknown[] | null): string {
    return pending('NoticeControl.getNoticeConfig') ?? '';
  }
  /** Shows what the server has to say. */
  resServerNotice(_message: SM_Notify_Message): void {
    return pending('NoticeControl.resServerNotice');
  }
  /** Shows a text as a floating notice. */
  addToGeneral(_text: string, _type = 0): void {
    return pending('NoticeControl.addToGeneral');
  }

  /** Colour marks as markup: "[ff0000]red[-]". */
  filterColor(text: string | null | undefined): string {
    if (!text) {
      if (Params.isDebugMode) console.log('处理颜色格式传了空字符串');
      return '';
    }
    return colorMarksToMarkup(text);
  }

  /**
   * Fills placeholders such as "${str0}", one after the other. Digits in a name choose the argument, else its position
   * does. From the first position without an argument on, placeholders are removed.
   */
  replaceInfos(text: string, args?: readonly unknown[] | null, background?: string): string {
    const names = Array.from(text.matchAll(placeholder), (match) => match[1]);
    const missing = names.findIndex((_, position) => (args?.[position] ?? null) === null);
    const values = names
      .slice(0, missing < 0 ? names.length : missing)
      .map((name, position) => this.textOf(args?.[indexIn(name) ?? position], name, background))
      .filter((value) => value !== undefined);
    // One pass, so that a player's name cannot bring a placeholder of its own.
    let next = 0;
    return text.replace(placeholder, (mark) => values[next++] ?? (missing < 0 ? mark : ''));
  }

  /** What an argument puts in place of a placeholder; nothing when it has no form there. */
  private textOf(argument: unknown, name: string, _background?: string): string | undefined {
    if (typeof argument === 'number') return String(argument);
    if (typeof argument === 'string') return name === 'time' ? this.timeText(Number(argument)) : argument;
    if (typeof argument === 'object' && argument !== null) return pending('NoticeControl.replaceInfos of a record');
    return undefined;
  }

  private timeText(time: number): string {
    return TimeUtil.compareTwoTimes(time, ToolKit.getServerTimeMS()) || TimeUtil.starmpToChinese(time, 3) || '';
  }
}

/** The number that the digits of a placeholder's name form. */
function indexIn(name: string): number | undefined {
  const digits = name.replace(/\D/g, '');
  return digits ? Number(digits) : undefined;
}
