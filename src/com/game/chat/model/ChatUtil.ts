import type { I18nWrapInfo } from 'com/zkProtocol/model';
import { pending } from 'engine';

/** Turns lines of the chat into markup. */
export class ChatUtil {
  /** The text holds markup, or nothing at all. */
  static isForbidden(_text: string): boolean {
    return pending('ChatUtil.isForbidden') ?? false;
  }
  /** Typed faces become pictures. */
  static parse(text: string, _offset = 0, _width = 54, _height = 54, _clipping = 0): string {
    return pending('ChatUtil.parse') ?? text;
  }
  /** The same, and whether there was one. What stands in tags is no face: "#05a0ff" is a colour. */
  static parseFace(text: string): { msg: string; face: 0 | 1 } {
    return pending('ChatUtil.parseFace') ?? { msg: text, face: 0 };
  }
  /** Adds what a line brings besides its text. */
  static parseParams(
    text: string,
    _infos: readonly I18nWrapInfo[],
    _scale = 0,
    _hasFaces = true,
    _hasApplications = true,
    _offset = -8,
  ): string {
    return pending('ChatUtil.parseParams') ?? text;
  }
}
