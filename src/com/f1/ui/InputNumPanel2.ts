import { pending, View } from 'engine';

type NumberCall = ((num: number) => void) | null;

/** The small numeric keypad; it opens itself when it is made. */
export class InputNumPanel2 extends View {
  open(): void {
    return pending('InputNumPanel2.open');
  }
  close(): void {
    return pending('InputNumPanel2.close');
  }
  setFace(_face: number): void {
    return pending('InputNumPanel2.setFace');
  }
  setCurNum(_num: number): void {
    return pending('InputNumPanel2.setCurNum');
  }
  setMaxNum(_num: number): void {
    return pending('InputNumPanel2.setMaxNum');
  }
  setMinNum(_num: number): void {
    return pending('InputNumPanel2.setMinNum');
  }
  setChangeCallBack(_caller: unknown, _call: NumberCall): void {
    return pending('InputNumPanel2.setChangeCallBack');
  }
  setCloseCallBack(_caller: unknown, _call: NumberCall): void {
    return pending('InputNumPanel2.setCloseCallBack');
  }
  setPosX(): void {
    return pending('InputNumPanel2.setPosX');
  }
}
