// The handlers of the server's messages, one line a feature. `serverMessages` finds them here by their class names.
export * from './game/advance/handlers';
export * from './game/attribute/handlers';
export * from './game/attrViewMonster/handlers';
export * from './game/bag/handlers';
export * from './game/career/handlers';
export * from './game/item/handlers';
export * from './game/login/handler/PlayerInfoDetailHandler';
export * from './game/login/handlers';
export * from './game/miracleManual/handlers';
export * from './game/notice/handlers';
export * from './game/otherPlayerInfo/handlers';
export * from './game/player/handlers';
export * from './game/reddot/handlers';
export * from './game/setting/handlers';
export * from './game/simplerole/handlers';
export * from './game/systemSetting/handlers';
export * from './sdks/needMsg/handlers';
