/*
 * Makes two panels out of LinePanel, one for a new name and one for a gift code, each adding its
 * title, hint, length limit and request.
 */
import { SettingProtocol } from 'com/game/setting/protocol/SettingProtocol';
import { LinePanel } from './LinePanel';

/** The answer closes it, unless the name is refused. */
export class ChangeNamePanel extends LinePanel {
  protected override initFields() {
    super.initFields();
    this.title = '改名';
  }
  override onFirstLoad() {
    // Keep this call: it wires the button and the enter key.
    super.onFirstLoad();
    this.hint.text = '给自己取个新名字吧';
    this.field.maxChars = 14;
  }

  protected send(name: string) {
    SettingProtocol.ins.changeName(name);
  }
}

export class CDkeyPanel extends LinePanel {
  protected override initFields() {
    super.initFields();
    this.title = '兑换码';
  }
  override onFirstLoad() {
    super.onFirstLoad();
    this.hint.text = '输入兑换码，领取礼物';
    this.field.maxChars = 32;
    this.field.placeholder = 'WELCOME';
  }

  protected send(code: string) {
    // An empty line sends nothing and leaves the panel open; a code closes it without waiting for
    // the answer.
    if (!code) return;
    SettingProtocol.ins.activCode(code);
    this.close();
  }
}
