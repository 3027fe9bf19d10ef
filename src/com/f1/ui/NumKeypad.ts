import { LayerManager } from 'com/game/f1/layer/LayerManager';
import { KeypadUI } from 'com/ui/keypads';
import { type Button, type Event, stage } from 'engine';
import { BaseBox } from './BaseBox';
import { UIClearManager } from './UIClearManager';

type NumberCall = ((num: number) => void) | null;

const NO_LIMIT = -1;
const DIGITS = [...'0123456789'];

/** A keypad beside a field for a number. It opens when it is made; a click elsewhere closes it. */
export class NumKeypad extends KeypadUI {
  /** The click that opened it has passed; the next one beside it closes it. */
  declare isOpen: boolean;
  /** The digits typed. */
  declare protected _curNum: string;
  /** What the clear key puts back. */
  declare protected _minNum: number;
  declare protected _maxNum: number;
  /** Hears of every key. */
  declare private _cbCaller: unknown;
  declare private _cbFunc: NumberCall;
  /** Hears of the number at the end. */
  declare private _cbCloseCaller: unknown;
  declare private _cbCloseFunc: NumberCall;
  /** The background in use. */
  declare private useImg: string;

  constructor() {
    super();
    this.mouseEnabled = true;
    this.open();
  }

  protected override $initFields() {
    super.$initFields();
    this.isOpen = false;
    this._curNum = '0';
    this._minNum = 0;
    this._maxNum = NO_LIMIT;
    this._cbCaller = null;
    this._cbFunc = null;
    this._cbCloseCaller = null;
    this._cbCloseFunc = null;
    this.useImg = '';
  }

  open() {
    this.isOpen = false;
    LayerManager.ins.popLayer.addChild(this);
    this.onOpen();
  }

  /** Starts anew; the lowest number and who hears of the end stay. */
  onOpen() {
    this.useImg = this.arrowBg.skin;
    UIClearManager.ins.useImg(this.useImg, this);
    BaseBox.resetSkin(this.arrowBg);
    for (const digit of DIGITS) this.$digitKey(digit).on('click', this, this.$onDigit, [digit]);
    this.btnC.on('click', this, this.$onClear);
    this.btnOK.on('click', this, this.$onOk);
    this.on('click', this, this.$onOwnClick);
    stage.on('click', this, this.$onStageClick);
    this.setChangeCallBack(null, null);
    this._curNum = '0';
    this._maxNum = NO_LIMIT;
  }

  close() {
    // Closing everything reaches keypads that are not shown, whose number is an old one.
    if (!this.parent) return;
    this.removeSelf();
    UIClearManager.ins.unuseImg(this.useImg, this);
    for (const digit of DIGITS) this.$digitKey(digit).off('click', this, this.$onDigit);
    this.btnC.off('click', this, this.$onClear);
    this.btnOK.off('click', this, this.$onOk);
    this.off('click', this, this.$onOwnClick);
    stage.off('click', this, this.$onStageClick);
    if (this._cbCloseCaller) this._cbCloseFunc?.call(this._cbCloseCaller, this.$number);
  }

  setCurNum(num: number) {
    this._curNum = String(num);
  }
  setMaxNum(num: number) {
    this._maxNum = num;
  }
  setMinNum(num: number) {
    this._minNum = num;
  }
  setChangeCallBack(caller: unknown, call: NumberCall) {
    this._cbCaller = caller;
    this._cbFunc = call;
  }
  setCloseCallBack(caller: unknown, call: NumberCall) {
    this._cbCloseCaller = caller;
    this._cbCloseFunc = call;
  }

  private get $number(): number {
    return Number.parseInt(this._curNum, 10);
  }

  private $digitKey(digit: string): Button {
    return (this as unknown as Record<string, Button>)[`btn${digit}`];
  }

  private $onDigit(digit: string, event: Event) {
    const typed = this._curNum === '0' ? digit : this._curNum + digit;
    const isTooMuch = this._maxNum !== NO_LIMIT && Number.parseInt(typed, 10) > this._maxNum;
    this.$change(isTooMuch ? String(this._maxNum) : typed, event);
  }
  private $onClear(event: Event) {
    this.$change(String(this._minNum), event);
  }
  private $change(text: string, event: Event) {
    event.stopPropagation();
    this._curNum = text;
    if (this._cbCaller) this._cbFunc?.call(this._cbCaller, this.$number);
  }
  private $onOk(event: Event) {
    event.stopPropagation();
    this.close();
  }

  private $onOwnClick(event: Event) {
    event.stopPropagation();
  }
  private $onStageClick() {
    if (this.isOpen) this.close();
    else this.isOpen = true;
  }
}
