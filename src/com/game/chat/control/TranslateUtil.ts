import { Params } from 'app';
import { LangType } from 'com/lan/LangType';
import type { SM_TranslateResult } from 'com/zkProtocol/chat';
import { ChatProtocol } from '../protocol/ChatProtocol';

/** After a failure it gets the text as it was. */
type Callback = (text: string, isTranslated: boolean) => void;

const TRANSLATED = 0;
/** A developer's page pretends, with a text long enough to try the layout. */
const PRETENDED = 'test'.repeat(16);

/** Translates lines through the game server. */
export class TranslateUtil {
  /** Who waits for an answer, by the id of the request. */
  static readonly translationDic = new Map<string, { caller: unknown; callback: Callback }>();
  static _uniqueId = 0;

  /** Into the language with the translator's code `target`; else into `language`, by default the game's. */
  static getTranslation(text: string, caller: unknown, callback: Callback, language?: string | null, target?: string) {
    if (Params.isDebugMode) {
      callback.call(caller, text + PRETENDED, true);
      return;
    }
    const plain = text.replaceAll('&nbsp;', ' ');
    const code = target || LangType.translationType[language || Params.Language];
    if (!code) {
      callback.call(caller, plain, false);
      return;
    }
    // Two requests may fall into one millisecond.
    TranslateUtil._uniqueId = Math.max(Date.now(), TranslateUtil._uniqueId + 1);
    const id = String(TranslateUtil._uniqueId);
    TranslateUtil.translationDic.set(id, { caller, callback });
    ChatProtocol.ins.sendTranslateText(id, plain, code);
  }

  static translationBack({ uniqueId, result, textSource, translateResult }: SM_TranslateResult) {
    const waiting = TranslateUtil.translationDic.get(uniqueId);
    if (!waiting) {
      console.log(`nobody waits for translation ${uniqueId}`);
      return;
    }
    TranslateUtil.translationDic.delete(uniqueId);
    const isTranslated = result === TRANSLATED;
    waiting.callback.call(waiting.caller, isTranslated ? translateResult : textSource, isTranslated);
  }

  static clearTranslation() {
    TranslateUtil.translationDic.clear();
  }
}
