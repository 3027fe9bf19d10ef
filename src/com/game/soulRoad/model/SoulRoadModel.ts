import type { SOULROADCONDITIONRESOURCE, SOULROADRESOURCE } from 'ResourceSystem/csv';
import { filterRows, sortRows } from 'ResourceSystem/data/rows';
import { RoadType } from 'com/game/varrowRoad/constant/names';
import { VarrowRoadModel } from 'com/game/varrowRoad/model/VarrowRoadModel';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { EventDispatcher, single } from 'engine';
import { SoulRoadCfgObj } from './SoulRoadCfgObj';

const HARD_ROAD_FUNCTION = 31250;
/** The configured value with the last node of each road. */
const LAST_NODES = 202453;

export const ChapterStatus = { LOCKED: 0, CURRENT: 1, PASSED: 3 } as const;

/** The road as its map shows it: chapters, checkpoints and nodes. */
export class SoulRoadModel extends EventDispatcher<'REFRESH_LIST'> {
  /** The node that marks the end of the road. */
  static readonly MAX_ID = 9999999;

  static get ins() {
    return single(SoulRoadModel);
  }

  /** Which road the screens have selected. */
  isNormal = false;

  get curNode(): SOULROADRESOURCE | undefined {
    return this.getCurNode();
  }

  /** The road has changed. */
  initData() {
    this.event('REFRESH_LIST');
  }

  getCurMapId(type: number): number {
    return VarrowRoadModel.ins.GetCurMapId(type);
  }
  /** Of the selected road, unless another is named. */
  getCurNode(type: number = this.isNormal ? RoadType.NORMAL : RoadType.HARD): SOULROADRESOURCE | undefined {
    return SoulRoadCfgObj.ins.getCfgById(this.getCurMapId(type));
  }
  getLastNodeIdByType(type: number): number {
    return ConfigValueHelper.getPairs(LAST_NODES).get(type === RoadType.NORMAL ? type : RoadType.HARD) ?? 0;
  }
  /** The last node of a road stays the current one when it is passed. */
  isFinished(type: number): boolean {
    const mapId = this.getCurMapId(type);
    return mapId === this.getLastNodeIdByType(type) && VarrowRoadModel.ins.IsPass(type, mapId);
  }
  getCanChooseDiffChaps(): boolean {
    return UIOperUtil.checkOpen(HARD_ROAD_FUNCTION);
  }

  getNodesByCheckpoint(chapter: number, checkpoint: number): SOULROADRESOURCE[] {
    return SoulRoadCfgObj.ins.getDataByChapId(chapter).filter((node) => node.checkpoint === checkpoint);
  }
  /** Also those that the map hides. */
  getNodesByCheckpoint2(chapter: number, checkpoint: number): SOULROADRESOURCE[] {
    return SoulRoadCfgObj.ins.getDataByChapId2(chapter).filter((node) => node.checkpoint === checkpoint);
  }

  getChapStatus(type: number, chapter: number): number {
    if (this.isFinished(type)) return ChapterStatus.PASSED;
    const current = this.getCurNode(type)?.chapter;
    if (current === undefined || chapter > current) return ChapterStatus.LOCKED;
    return chapter === current ? ChapterStatus.CURRENT : ChapterStatus.PASSED;
  }

  /** Those of the selected road, up to the one after the current. */
  getChapters(): SOULROADCONDITIONRESOURCE[] {
    const { curNode } = this;
    if (!curNode) return [];
    const { conditionMap, DifficultBeginChap: border } = SoulRoadCfgObj.ins;
    const isOnRoad = (chapter: number) => (this.isNormal ? chapter <= border : chapter >= border);
    const shown = filterRows(conditionMap, ({ chapter }) => isOnRoad(chapter) && chapter <= curNode.chapter + 1);
    return sortRows(shown, ({ chapter }) => chapter);
  }

  getCurrentChapData(): SOULROADCONDITIONRESOURCE | undefined {
    const { curNode } = this;
    if (!curNode) return undefined;
    if (curNode.id === SoulRoadModel.MAX_ID) return this.getChapters().at(-1);
    return SoulRoadCfgObj.ins.getChapById(curNode.chapter) ?? this.getChapters()[0];
  }
}
