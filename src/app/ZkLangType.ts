/** Language codes of the translation service. */
export class ZkLangType {
  static readonly translationType: Record<string, string> = {
    zh: 'zh-CN',
    zh_tw: 'zh_TW',
    en: 'en',
    kr: 'ko',
    jp: 'ja',
    vn: 'vi',
    td: 'th',
  };
}
