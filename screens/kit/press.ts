import { HtmlTextUtil } from 'com/utils/HtmlTextUtil';
import { ZkUtil } from 'com/utils/ZkUtil';
import { EventDispatcher, Handler } from 'engine';
import type { Button } from './description';

/** Raises `YES` after a tap to which the player had to agree first. */
export const questions = new EventDispatcher<'YES'>();

/** What a tap on the button does. */
export function press({ ask, tap }: Pick<Button, 'ask' | 'tap'>) {
  if (!ask) return tap();
  const agree = () => {
    tap();
    questions.event('YES');
  };
  ZkUtil.showMsgBox(HtmlTextUtil.escape(ask), Handler.create(null, agree));
}
