import { pending, single } from 'engine';

export class NewBoxModel {
  static get ins() {
    return single(NewBoxModel);
  }

  /** The state of the main treasure box, once known. */
  get mainMsg(): { level: number } | undefined {
    return pending('NewBoxModel.mainMsg');
  }
}
