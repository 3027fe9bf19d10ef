import { HtmlTextUtil } from 'com/utils/HtmlTextUtil';
import { ZkUtil } from 'com/utils/ZkUtil';
import { EventDispatcher, Handler, single } from 'engine';
import type { Button } from './description';

/** Raises `YES` after a tap to which the player had to agree first. */
export class Questions extends EventDispatcher<'YES'> {
  static get ins() {
    return single(Questions);
  }
}

/** What a tap on the button does. */
export function press({ ask, tap }: Pick<Button, 'ask' | 'tap'>) {
  if (!ask) return tap();
  const agree = () => {
    tap();
    Questions.ins.event('YES');
  };
  ZkUtil.showMsgBox(HtmlTextUtil.escape(ask), Handler.create(null, agree));
}
