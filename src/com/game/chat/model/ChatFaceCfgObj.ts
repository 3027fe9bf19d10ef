import type { CHANNELRESOURCE, EXPRESSRESOURCE } from 'ResourceSystem/csv';
import { filterRows, findRow, groupRows, rowsOf } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { TeamModel } from 'com/game/team/model/TeamModel';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { single } from 'engine';
import { ChatModel } from './ChatModel';
import { Channel } from './codes';

/** The chat's channels and faces, and what the hero says. */
export class ChatFaceCfgObj {
  static get ins() {
    return single(ChatFaceCfgObj);
  }

  private faces?: EXPRESSRESOURCE[];
  private groups?: Map<number, EXPRESSRESOURCE[]>;

  get map() {
    return CfgManager.getConfigMap('EXPRESSRESOURCE');
  }
  get channelMap() {
    return CfgManager.getConfigMap('CHANNELRESOURCE');
  }
  get ContentResource() {
    return CfgManager.getConfigMap('CONTENTRESOURCE');
  }

  get list(): EXPRESSRESOURCE[] {
    this.faces ??= rowsOf(this.map);
    return this.faces;
  }
  getCfgById(faceId: number | string): EXPRESSRESOURCE | undefined {
    return this.map[Number(faceId)];
  }
  getlistByBelong(group: number): EXPRESSRESOURCE[] {
    this.groups ??= groupRows(this.map, ({ belong }) => belong);
    return this.groups.get(group) ?? [];
  }
  getlistByBelongSpec(group: number): EXPRESSRESOURCE[] {
    return this.getlistByBelong(group).filter(({ specLimit }) => specLimit !== 0);
  }
  getBelongByItemid(itemId: number): number {
    return findRow(this.map, (face) => face.itemId === itemId)?.belong ?? 0;
  }

  getChannelMap(channel: number): CHANNELRESOURCE | undefined {
    return this.channelMap[channel];
  }
  GetChannleList(): CHANNELRESOURCE[] {
    return filterRows(this.channelMap, ({ id }) => this.isChannelOpen(id));
  }
  isChannelOpen(channel: number): boolean {
    const isOpen = UIOperUtil.checkOpen(ChatModel.getOpenFuncId(channel));
    return isOpen && (channel !== Channel.TEAM || TeamModel.ins.hasTeam);
  }
}
