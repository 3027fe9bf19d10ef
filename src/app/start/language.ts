/** The launcher's code for a phone's language, such as "zh_TW_#Hant", "zh-Hant-TW" or "en-US". */
export function parseDeviceLanguage(text: string): string {
  const isAndroid = text.indexOf('_') > 0;
  const parts = text.split(isAndroid ? '_' : '-');
  return parts[0] === 'zh' && parts.includes(isAndroid ? '#Hant' : 'Hant') ? 'zh_tw' : parts[0];
}
