import type { SOULROADCONDITIONRESOURCE, SOULROADRESOURCE } from 'ResourceSystem/csv';
import { filterRows, rowsOf } from 'ResourceSystem/data/rows';
import type { Pair } from 'ResourceSystem/row';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { RoadType } from 'com/game/varrowRoad/constant/names';
import { Lan } from 'com/lan/Lan';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { replaceInfos } from 'com/utils/placeholders';
import { single } from 'engine';
import { SoulRoadModel } from './SoulRoadModel';

const FIRST_HARD_CHAPTER = 202452;
const RANK_NAME = 134100082;
const TASK_NAME = 134100084;
const FULL_NAME_MODE = 1;
/** `uvs` of the nodes that are drawn as a box with its title inside. */
const BOXED = 2;
const NODES_IN_PRINT = 500;

/** A node as the layout editor of the screens extends it. */
type EditableNode = SOULROADRESOURCE & Partial<Record<'setPos' | 'setRectPos' | 'setMatterPos', (value: Pair) => void>>;

/** Where the title of a checkpoint's first, second and third node stands in its box. */
const titlePlaces: Record<string, (width: number, height: number) => Pair> = {
  1: (_, height) => [5, height - 25],
  2: (width) => [Math.floor((width - 38) / 2), 5],
  3: (width, height) => [width - 40, height - 25],
};

/** The nodes and chapters of the road. A node's id is that of its map. */
export class SoulRoadCfgObj {
  static get ins() {
    return single(SoulRoadCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('SOULROADRESOURCE');
  }
  get conditionMap() {
    return CfgManager.getConfigMap('SOULROADCONDITIONRESOURCE');
  }
  /** The chapter in which the normal road ends and the hard one begins. */
  get DifficultBeginChap(): number {
    return ConfigValueHelper.getInteger(FIRST_HARD_CHAPTER);
  }

  getCfgById(id: number): SOULROADRESOURCE | undefined {
    return this.map[id];
  }
  getChapById(chapter: number): SOULROADCONDITIONRESOURCE | undefined {
    return this.conditionMap[chapter];
  }

  /** The nodes of a chapter that its map shows. */
  getDataByChapId(chapter: number): SOULROADRESOURCE[] {
    const current = SoulRoadModel.ins.curNode?.checkpoint;
    return this.getDataByChapId2(chapter).filter(
      ({ checkpoint, showBoss }) => checkpoint === 0 || checkpoint === current || showBoss === 1,
    );
  }
  /** All nodes of a chapter. */
  getDataByChapId2(chapter: number): SOULROADRESOURCE[] {
    return filterRows(this.map, (node) => node.chapter === chapter);
  }

  getRankNameById(id: number): string {
    const node = this.map[id];
    return node ? this.nameOf(node, RANK_NAME) : '';
  }
  /** What a task calls a node: its full name, or chapter and title. Nothing for other maps. */
  getTaskNameById(id: number, mode: number): string | undefined {
    const node = this.map[id];
    if (!node) return undefined;
    return mode === FULL_NAME_MODE ? replaceInfos(node.fullname, [node.matter]) : this.nameOf(node, TASK_NAME);
  }

  // Tools for developers who lay out the map.

  gmChangePos(id: number, pos: Pair) {
    for (const node of this.checkpointOf(id)) node.setPos?.(pos);
  }
  gmChangeWAndH(id: number, size: Pair) {
    for (const node of this.checkpointOf(id)) node.setRectPos?.(size);
  }
  gmChangeMatterPos(id: number, pos: Pair) {
    const node: EditableNode | undefined = this.map[id];
    node?.setMatterPos?.(pos);
  }
  gmChangeAllMatterBox() {
    for (const node of rowsOf(this.map)) {
      if (node.uvs !== BOXED || !node.matterPos) continue;
      const [width = 0, height = 0] = node.rectPos;
      node.matterPos = titlePlaces[node.matter.split('-')[1]]?.(width, height) ?? node.matterPos;
    }
    console.warn('The titles of all boxed nodes have been placed');
  }
  outPutCfgsByChapter(chapter: number) {
    printLayout(this.getDataByChapId2(chapter));
  }
  outPutAllMatterPos(firstId: number) {
    printLayout(filterRows(this.map, ({ id }) => id >= firstId && id < firstId + NODES_IN_PRINT));
  }

  /** The hard road counts its chapters anew. */
  private nameOf({ chapter, difficulty, matter }: SOULROADRESOURCE, text: number): string {
    const shown = difficulty === RoadType.HARD ? Math.max(1, chapter - this.DifficultBeginChap) : chapter;
    return Lan.getLan(text, [shown, matter]);
  }

  private checkpointOf(id: number): EditableNode[] {
    const node = this.map[id];
    return node ? SoulRoadModel.ins.getNodesByCheckpoint2(node.chapter, node.checkpoint) : [];
  }
}

function printLayout(nodes: readonly SOULROADRESOURCE[]) {
  const cell = (pair: Pair | null) => pair?.slice(0, 2).join(',') ?? '';
  console.table(
    nodes.map(({ id, matterPos, pos, rectPos }) => ({
      id,
      matterPos: cell(matterPos),
      pos: cell(pos),
      rectPos: cell(rectPos),
    })),
  );
}
