import { ArenaNewModel } from 'com/game/arenaNew/model/ArenaNewModel';
import { BagModel } from 'com/game/bag/model/BagModel';
import { BlessedLandModel } from 'com/game/blessedLand/model/BlessedLandModel';
import { ChallengeTowerResourceCfgObj } from 'com/game/crackdownPagoda/model/ChallengeTowerResourceCfgObj';
import { PagodaModel } from 'com/game/crackdownPagoda/model/PagodaModel';
import { ElementModel } from 'com/game/element/model/ElementModel';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { GameParams } from 'com/game/GameParams';
import { HiddenWeaponModel } from 'com/game/hiddenweapon/model/HiddenWeaponModel';
import type { PlayerInfo } from 'com/game/info/PlayerInfo';
import { MiracleManualModel } from 'com/game/miracleManual/model/MiracleManualModel';
import { NewBoxModel } from 'com/game/newBox/model/NewBoxModel';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { PersonBossModel } from 'com/game/PersonBoss/model/PersonBossModel';
import { PlayerModel } from 'com/game/player/model/PlayerModel';
import { ConditionCheck } from 'com/game/serverOpen/model/MissionHandler/ConditionCheck';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import { VarrowRoadModel } from 'com/game/varrowRoad/model/VarrowRoadModel';
import { Lan } from 'com/lan/Lan';
import { type Definition, split, TableWordIndex } from './TableWordIndex';
import { wholeNumber } from './toolkit/cells';
import { ZkUtil } from './ZkUtil';

const values: Record<string, (player: PlayerInfo) => number> = {
  GTLevel: (player) => player.level,
  BOX_LEVEL: () => NewBoxModel.ins.mainMsg?.level ?? 0,
  AREA_BOSS: () => 0,
  ENDLESS_TOWER_MAX_LAYER: () => PagodaModel.ins.bestLayer,
  HIDDEN_WEAPON_UNLOCK_NUM: () => HiddenWeaponModel.ins.getActiveWeaponNum(),
};

/** Where the player stands with what a condition word asks for. */
export function currentValue(player: PlayerInfo, word: string): number | undefined {
  return Object.hasOwn(values, word) ? values[word](player) : undefined;
}

/** Words that no rule knows count as met. */
export function checkConditions(player: PlayerInfo, definitions: readonly Definition[], isTip: boolean): boolean {
  return definitions.every((definition) => {
    const met = isMet(player, definition);
    if (!met && isTip && definition.type === 'GTLevel') NoticeControl.ins.noticeConfig(30005, [definition.value]);
    return met;
  });
}

function isMet(player: PlayerInfo, { type, value }: Definition): boolean {
  const [first, count] = split(value);
  switch (type) {
    case 'Currency':
      return TableWordIndex.ins.currencyAmount(player, first) >= wholeNumber(count);
    case 'Item':
      return BagModel.ins.getItemNumByModelId(wholeNumber(first)) >= wholeNumber(count);
    case 'WING_LEVEL':
      return ConditionCheck.CreateCheckByType(type, first);
    case 'AREA_BOSS':
      return VarrowRoadModel.ins.IsPass(1, wholeNumber(first));
    default:
      return (currentValue(player, type) ?? Number.POSITIVE_INFINITY) >= wholeNumber(first);
  }
}

/** A condition as screens show it. */
export interface ConditionView {
  type: string;
  value: number;
  currValue: number;
  showName: string;
  enough: boolean;
  /** The item that an "Item" condition asks for. */
  extra: number[] | null;
  desc: string;
  desc1: string;
  isShowCurExp: boolean;
}

interface Rule {
  /** Where the player stands; `id` is the first part of a value such as "id:level". */
  current(player: PlayerInfo, id: number): number;
  /** What differs from a view without texts. */
  show?(view: ConditionView, color: string): Partial<ConditionView>;
  /** ELEMENTRESOURCE row whose words stand before the progress. */
  row?: number;
}

const rules: Record<string, Rule> = {
  GTLevel: {
    current: (player) => player.level,
    show: ({ value, currValue }, color) => ({
      showName: Lan.getLan(1419800028),
      desc: Lan.getLan(36450043, [value, color, currValue, value]),
      desc1: Lan.getLan(36450054, [value]),
    }),
  },
  ELEMENT_LEVEL: {
    current: (_player, id) => ElementModel.ins.getElementVo(id)?.level ?? 0,
    show: ({ value }) => ({ showName: Lan.getLan(36450052), desc1: Lan.getLan(36450053, [value]) }),
  },
  REBIRTH_LEVEL: { current: () => MiracleManualModel.ins.rebirthLv },
  MAIN_BOX_LEVEL: {
    current: () => TreasureBoxControl.ins.mainBoxInfo?.level ?? 0,
    show: ({ value, currValue, enough }) => {
      const text = { 2: 36450081, 3: 36450082 }[PlayerModel.ins.dezarId] ?? 36450065;
      const [color, stroke] = enough ? ['#5EF553', '#165300'] : ['#FF6464', '#4E0000'];
      return alike(Lan.getLan(text, [color, value, currValue, value, stroke]));
    },
  },
  PERSONAL_BOSS_PASS: {
    current: () => PersonBossModel.ins.passMaxMapId,
    show: ({ enough }, color) => ({ ...alike(Lan.getLan(36450069, [color, '', done(enough)])), isShowCurExp: false }),
    row: 1006,
  },
  ARENA_HISTORY_WIN: {
    current: () => ArenaNewModel.ins.historyWin,
    show: ({ value, currValue }, color) => alike(Lan.getLan(36450068, [color, value, currValue, value])),
    row: 1004,
  },
  ENDLESS_TOWER_MAX_LAYER: {
    current: () => PagodaModel.ins.bestLayer,
    show: ({ value, enough }, color) => {
      const layer = ChallengeTowerResourceCfgObj.ins.getData(value);
      return alike(Lan.getLan(36450067, [color, layer ? ZkUtil.getNewDes(layer, 'name') : '', done(enough)]));
    },
    row: 1002,
  },
  GOBLIN_COUNT: {
    current: () => BlessedLandModel.ins.blessedLandInfo?.totalWorker ?? 0,
    show: ({ value, currValue }, color) => alike(Lan.getLan(36450066, [color, value, currValue, value])),
    row: 1005,
  },
  Item: {
    current: (_player, id) => BagModel.ins.getItemNumByModelId(id),
    show: ({ value, currValue }, color) => alike(`<font color='${color}'>${currValue}/${value}</font>`),
  },
};

export function viewCondition(player: PlayerInfo, definition: Definition): ConditionView {
  const { type } = definition;
  if (!Object.hasOwn(rules, type)) throw new Error(`unsupport condition: ${JSON.stringify(definition)}`);
  const { current, show, row } = rules[type];
  const parts = split(definition.value).map(wholeNumber);
  const value = parts[parts.length - 1];
  const currValue = current(player, parts[0]);
  const view: ConditionView = {
    type,
    value,
    currValue,
    showName: '',
    enough: value <= currValue,
    extra: type === 'Item' ? [parts[0]] : null,
    desc: '',
    desc1: '',
    isShowCurExp: true,
  };
  Object.assign(view, show?.(view, GameParams.getCostColor(view.enough)));
  if (row) view.desc = behindWordsOf(row, view.desc);
  return view;
}

function alike(text: string) {
  return { desc: text, desc1: text };
}

function done(enough: boolean): string {
  return Lan.getLan(enough ? 36450071 : 36450070);
}

function behindWordsOf(row: number, text: string): string {
  const progress = text.indexOf('<font');
  if (progress < 0) return text;
  return (CfgManager.getConfigMap('ELEMENTRESOURCE')[row]?.conditionDes ?? '') + text.slice(progress);
}
