import { ConchSDK, miniBridge, Params } from 'app';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { Lan } from 'com/lan/Lan';
import { Browser, stage, timer } from 'engine';

interface VibratingHost {
  vibrateLong?(): void;
  vibrateShort?(options: { type: string }): void;
}

/** Copies a text and tells the player so. A developer's client writes it to the console instead. */
export function setClipboardData(text: string) {
  if (Params.isDebugMode) {
    console.log(`copy info: ${text}`);
    return;
  }
  const bridge = miniBridge();
  if (!Browser.native && !bridge) {
    copyInPage(text).then(tellCopied, (error) => console.warn('nothing was copied', error));
    return;
  }
  if (Browser.native) ConchSDK.setClip(text);
  else bridge?.setClipboardData(text);
  tellCopied();
}

async function copyInPage(text: string) {
  if (navigator.clipboard) return navigator.clipboard.writeText(text);
  // Pages without a secure connection have only the old way.
  const field = document.createElement('textarea');
  field.value = text;
  document.body.append(field);
  field.select();
  const isCopied = document.execCommand('copy');
  field.remove();
  if (!isCopied) throw new Error('the page may not copy');
}

function tellCopied() {
  NoticeControl.ins.addToGeneral(Lan.getLan(12372));
}

/** Offers a text as a file to download. */
export function saveFile(name: string, content: string) {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(new Blob([content]));
  link.download = name;
  link.click();
  // Some browsers begin to read the file only later.
  timer.once(10_000, URL, URL.revokeObjectURL, [link.href]);
}

/** The WeChat host, while the stage allows vibration. */
export function vibratingHost(): VibratingHost | undefined {
  return stage.suportShock ? (globalThis as { wx?: VibratingHost }).wx : undefined;
}
