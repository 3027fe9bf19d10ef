import { pending, single } from 'engine';

export class HelpCtrl {
  static get ins() {
    return single(HelpCtrl);
  }

  showDescPanel(_text: string, _title = '', _color = '#FFFFFF', _size = 10, _width = 500): void {
    return pending('HelpCtrl.showDescPanel');
  }
}
