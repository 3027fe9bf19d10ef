import type {
  WORLDCUPGAMEGROUPRESOURCE,
  WORLDCUPGAMEREWARDEFRESOURCE,
  WORLDCUPGAMEREWARDRESOURCE,
} from 'ResourceSystem/csv';
import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { filterRows, rowsOf } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { single } from 'engine';

/** The configured value that names the last group with rewards of its own; those behind it share them. */
const LAST_REWARD_GROUP = 203003;

/** The championship's groups and their rewards. */
export class GlobalChampionShipCfgObj {
  static get ins() {
    return single(GlobalChampionShipCfgObj);
  }

  readonly lastGroupId = rowsOf(this.groups).at(-1)?.id ?? 0;

  private get groups() {
    return CfgManager.getConfigMap('WORLDCUPGAMEGROUPRESOURCE');
  }

  getGroupMapCfg(groupId: number): WORLDCUPGAMEGROUPRESOURCE | null {
    return this.groups[groupId] ?? null;
  }
  getGroupName(groupId: number): string {
    const row = this.getGroupMapCfg(groupId);
    if (!row) return '';
    return row.isReplace === 1 ? NoticeControl.ins.replaceInfos(row.name, [groupId]) : row.name;
  }
  getGroupBgRes(groupId: number): string {
    const row = this.getGroupMapCfg(groupId);
    return row ? `zk_comp/group_bg_${row.backGround}.png` : '';
  }
  /** The nearest shown group before this one. */
  getLastRewardGroupByGroupId(groupId: number): number {
    if (!this.getGroupMapCfg(groupId)) return groupId;
    return filterRows(this.groups, ({ id, isShow }) => isShow === 1 && id < groupId).at(-1)?.id ?? 1;
  }

  getGoupRewardResourceList(group: number): WORLDCUPGAMEREWARDRESOURCE[] {
    const capped = Math.min(group, ConfigCfgObj.ins.getContenIntById(LAST_REWARD_GROUP));
    return filterRows(CfgManager.getConfigMap('WORLDCUPGAMEREWARDRESOURCE'), (row) => row.group === capped);
  }
  getRewardId(group: number): number {
    return this.getGoupRewardResourceList(group).at(0)?.rewardId ?? 0;
  }
  /** The reward id of a rank. It is the same in every season and on every platform and server. */
  getGoupRewardCfgResource(group: number, _season?: number, _platform?: string, _server?: number, rank = 1): number {
    return this.getGoupRewardResourceList(group).find((row) => row.rank === rank)?.rewardId ?? 0;
  }
  getRewardefResource(rewardId: number): WORLDCUPGAMEREWARDEFRESOURCE | null {
    const row = CfgManager.getConfigMap('WORLDCUPGAMEREWARDEFRESOURCE')[rewardId];
    if (!row) console.error(`WORLDCUPGAMEREWARDEFRESOURCE 缺少配置 id=${rewardId}`);
    return row ?? null;
  }
}
