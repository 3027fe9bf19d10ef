import { ClassUtils, pending, View } from 'engine';

/** The newest line of the chat. */
export class ChatItem extends View {
  addLis(): void {
    return pending('ChatItem.addLis');
  }
  removeLis(): void {
    return pending('ChatItem.removeLis');
  }
  /** Null shows that nobody has written yet. */
  setMainTopChatContent(_message: unknown): void {
    return pending('ChatItem.setMainTopChatContent');
  }
}

ClassUtils.register('com.game.mainTop.view.ChatItem', ChatItem);
