import { Attachment } from 'com/game/chat/model/codes';
import { ToolKit } from 'com/utils/ToolKit';
import { Sender, type SM_Chat } from 'com/zkProtocol/chat';
import { I18nItemInfo, I18nStringInfo } from 'com/zkProtocol/i18n';
import { AbstractItem, ItemInfo } from 'com/zkProtocol/item';
import { I18nWrapInfo } from 'com/zkProtocol/model';
import { make, toLong } from 'world/game/make';

/** For tests: the fields of a line that a stranger says now on the world channel. */
export function said(content: string, more: Partial<SM_Chat> = {}, sender: Partial<Sender> = {}): Partial<SM_Chat> {
  return {
    channel: 1,
    content,
    infos: [],
    createTime: toLong(ToolKit.getServerTimeMS()),
    sender: make(Sender, { id: toLong(77), nickName: 'Bob', serverId: 1, fightScore: toLong(0), ...sender }),
    ...more,
  };
}

export function attachText(type: number, str: string): I18nWrapInfo {
  return make(I18nWrapInfo, { type, info: make(I18nStringInfo, { str }) });
}

export function attachItem(itemModelId: number, objectId: number): I18nWrapInfo {
  const item = ItemInfo.of(make(AbstractItem, { itemModelId, objectId: toLong(objectId) }));
  return make(I18nWrapInfo, { type: Attachment.ITEM, info: make(I18nItemInfo, { item }) });
}
