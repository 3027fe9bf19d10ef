import { InputBoxUI } from 'com/ui/InputBoxUI';
import { ClassUtils, type Handler, single } from 'engine';

/** Asks for a line of text. There is one such dialog. */
export class InputBox extends InputBoxUI {
  declare titleParam: string;
  /** What the field starts with. */
  declare defaultContent: string;
  /** Gets the text. */
  declare onOk: Handler | null;
  declare onCancel: Handler | null;
  declare maxChars: number;
  /** The player has said no, and the dialog is about to close. */
  declare private $isRefused: boolean;

  static get panel(): InputBox {
    return single(InputBox);
  }

  /** Without a highest number of characters that of the last question stays. */
  static openInputBox(
    title: string,
    content: string,
    onOk: Handler | null,
    onCancel: Handler | null,
    maxChars = -1,
  ): InputBox {
    const { panel } = InputBox;
    Object.assign(panel, { titleParam: title, defaultContent: content, onOk, onCancel, maxChars });
    panel.open();
    return panel;
  }

  protected override $initFields() {
    super.$initFields();
    this.titleParam = '';
    this.defaultContent = '';
    this.onOk = null;
    this.onCancel = null;
    this.maxChars = 0;
    this.$isRefused = false;
    this.isCanClose = true;
    this.layerKind = 400;
  }

  override onFirstLoad() {
    const { confirmBtn } = this.alert2;
    confirmBtn.visible = true;
    confirmBtn.on('click', this, this.$confirm);
    this.content.on('enter', this, this.$confirm);
    this.closeButton?.on('click', this, this.$cancel);
  }

  override onOpen() {
    this.title = this.titleParam;
    this.content.text = this.defaultContent;
    if (this.maxChars >= 0) this.content.maxChars = this.maxChars;
  }

  /** There is no other way to say no than a click beside the dialog. */
  override onClickBack() {
    this.$isRefused = true;
  }

  /** The answer may ask the next question, in this same dialog. */
  override close(type = 0) {
    const refused = this.$isRefused ? this.onCancel : null;
    this.$isRefused = false;
    super.close(type);
    refused?.run();
  }

  private $confirm() {
    const { text } = this.content;
    this.close();
    this.onOk?.runWith([text]);
  }
  private $cancel() {
    this.$isRefused = true;
    this.close();
  }
}

ClassUtils.register('com.f1.ui.InputBox', InputBox);
