import { Browser, type Callback, toFunction } from 'engine';
import { miniBridge } from '../hosts';
import { LangControl } from '../LangControl';
import { page } from '../page';
import { maskSecrets } from '../reporting/secrets';

interface DialogHost {
  showDialog(options: {
    title: string;
    message: string;
    buttons: { text: string; color: string }[];
    complete: () => void;
  }): void;
}

/** A message with one button; the callback runs when it is closed. */
export function alert2(text: string, callback?: Callback) {
  const closed = toFunction(callback);
  const shown = maskSecrets(text);
  const title = LangControl.getI18(20019);
  if (Browser.native && page.g_showAlert) return page.g_showAlert(title, shown, LangControl.getI18(20020), closed);
  const bridge = miniBridge();
  if (bridge) return bridge.showModal(shown, title, closed);
  if (Browser.isMiniBase) {
    const { qg } = globalThis as unknown as { qg: DialogHost };
    const buttons = [{ text: '确定', color: '#ffffff' }];
    return qg.showDialog({ title, message: shown, buttons, complete: closed });
  }
  globalThis.alert?.(shown);
  closed();
}
