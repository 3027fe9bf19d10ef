import { int, message } from 'com/common/connect/structure/declare';

// Asks the player to reload the game.

export class SM_PromptRefreshI18n extends message(-1024, { I18nId: int }) {}
