import { pending, View } from 'engine';

type NumberCall = ((num: number) => void) | null;

/** The large numeric keypad; it opens itself when it is made. */
export class InputNumPanel extends View {
  open(): void {
    return pending('InputNumPanel.open');
  }
  close(): void {
    return pending('InputNumPanel.close');
  }
  setCurNum(_num: number): void {
    return pending('InputNumPanel.setCurNum');
  }
  setMaxNum(_num: number): void {
    return pending('InputNumPanel.setMaxNum');
  }
  setMinNum(_num: number): void {
    return pending('InputNumPanel.setMinNum');
  }
  setChangeCallBack(_caller: unknown, _call: NumberCall): void {
    return pending('InputNumPanel.setChangeCallBack');
  }
  setCloseCallBack(_caller: unknown, _call: NumberCall): void {
    return pending('InputNumPanel.setCloseCallBack');
  }
  setPos(_x: number, _y: number): void {
    return pending('InputNumPanel.setPos');
  }
}
