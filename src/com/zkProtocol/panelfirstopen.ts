import { int, list, message } from 'com/common/connect/structure/declare';

// Subscription prompts that were shown once already.

export class CM_PanelFirstOpen extends message(3101, { id: int }) {}
export class SM_PanelFirstOpen extends message(3102, { idList: list(int) }) {}
