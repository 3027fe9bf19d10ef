/** The player's choice of chat colours; the chat screens fill it. */
export class ChatImageInfo {
  defaultColorId = 0;
  lockedInfo: object | null = null;
}
