import { int, map, message } from 'com/common/connect/structure/declare';

// Settings that the server keeps for the client, by the ids of `ClientSettingId`.

export class CM_ClientSetting extends message(-1003, { clientSettings: map(int, int) }) {}
export class SM_ClientSetting extends message(-1008, { clientSettings: map(int, int) }) {}

export class SM_ClientSettingUpdate extends message(-1027, { clientSettings: map(int, int) }) {}
