/** What a numeric keypad starts with, and who hears of the number. */
export class InputNumVO {
  x = 0;
  y = 0;
  curNum = 0;
  minNum = 0;
  maxNum = 0;
  /** Side of the keypad that points at the field. */
  face = 0;
  caller: any = null;
  changeCallBackFunc: ((num: number) => void) | null = null;
  closeCallBackFunc: ((num: number) => void) | null = null;
  needFixX = false;
  parent: any = null;
}
