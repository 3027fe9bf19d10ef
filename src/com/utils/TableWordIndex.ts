/*
 * Turns the type words and values of table cells into rewards, player amounts and condition
 * results. One map links each word to an item id, a shown name and a player property; it is filled
 * while the instance is built, and the lookups read it. Reward lists go through
 * `parseSingleRewardByDef`, which reads the value by its word, and are then filtered, sorted if
 * asked and, for some callers, turned into item data. Conditions are handed on to
 * `tableConditions`, with a missing list replaced by an empty one.
 */
import type { long } from 'com/common/connect/utils/long';
import { type Amount, toNumber } from 'com/game/attribute/amounts';
import { BaseItemData } from 'com/game/bag/model/BaseItemData';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import type { PlayerInfo } from 'com/game/info/PlayerInfo';
import { RewardDefines } from 'com/game/missionEnd/model/RewardDefines';
import { UserObj } from 'com/game/model/UserObj';
import { Lan } from 'com/lan/Lan';
import { single } from 'engine';
import { type ConditionView, checkConditions, currentValue, viewCondition } from './tableConditions';
import { wholeNumber } from './toolkit/cells';
import { UIOperUtil } from './UIOperUtil';
import { ZkUtil } from './ZkUtil';

/** What a table cell says about one reward, cost or condition. Only items have details. */
export interface Definition extends Partial<Pick<RewardDefines, (typeof details)[number]>> {
  type: string;
  /** "id:count", a count or a level, as the word in `type` wants it. */
  value: string | number;
  /** Function that must be open for a reward to be seen. */
  buttonId?: number;
  /** Whether the item may be given away. */
  present?: boolean;
  /**
   * Kept out of `details` because it may be text and is turned into a number; without it the
   * reward gets 0.
   */
  quality?: string | number;
}

type Definitions = readonly Definition[] | null | undefined;

interface Word {
  /** Item that stands for it, 0 for none. */
  id: number;
  name: string;
  /** Where the player record keeps the amount. */
  property: string;
}

const guardCatchNetPurse = 11102;
/**
 * Names the fields that go from a definition to an item reward unchanged. `Definition` takes its
 * optional fields from this list and `readValue` copies by it, so a new name extends both; it must
 * also be a field of `RewardDefines`.
 */
const details = [
  'rewardEffQuality',
  'elementId',
  'fixage',
  'star',
  'dezar',
  'key',
  'name',
  'effectQuality',
  'dropProbality',
  'specialTag',
] as const;

/** The words by which tables name rewards, costs and conditions. */
export class TableWordIndex {
  static get ins() {
    return single(TableWordIndex);
  }

  /**
   * Must stay above the word fields: initializers run from top to bottom, and each `init` below
   * already writes to this map.
   */
  private readonly words = new Map<string, Word>();

  /**
   * `init` gives the word back, so these fields hold plain strings that `readValue` can use as
   * cases. The names from `Lan` are fetched once, when the instance is built.
   */
  readonly ITEM = this.init(0, ['Item', '', '']);
  readonly CURRENCY = this.init(0, ['Currency', '', '']);
  readonly EXP = this.init(3, ['Exp', Lan.getLan(12774), 'exp']);
  readonly GTLEVEL = this.init(0, ['GTLevel', Lan.getLan(1419800028), 'level']);
  readonly BOX_LEVEL = this.init(0, ['BOX_LEVEL', Lan.getLan(1419800029), 'level']);
  readonly WING_LEVEL = this.init(0, ['WING_LEVEL', Lan.getLan(13406000145), 'level']);
  readonly ALLIANCE_SCORE = this.init(13, ['ALLIANCE_SCORE', Lan.getLan(13406000145), 'level']);
  readonly ALLIANCE_EXP = this.init(15, ['ALLIANCE_EXP', Lan.getLan(13406000145), '']);
  readonly ACTIVITY_SCORE = this.init(18, ['ACTIVITY_SCORE', Lan.getLan(13406000152), '']);
  readonly AREA_BOSS = this.init(0, ['AREA_BOSS', Lan.getLan(1419800029), 'level']);
  readonly ENDLESS_TOWER_MAX_LAYER = this.init(0, ['ENDLESS_TOWER_MAX_LAYER', Lan.getLan(1419800029), 'level']);
  readonly ALLIANCE_MOBILIZE_SCORE = this.init(42, ['ALLIANCE_MOBILIZE_SCORE', Lan.getLan(1426847), '']);
  readonly HIDDEN_WEAPON_UNLOCK_NUM = this.init(0, ['HIDDEN_WEAPON_UNLOCK_NUM', Lan.getLan(1426863), '']);

  constructor() {
    // These words have no field because they come as the first part of a currency value:
    // "Gold:100" finds id 1 here.
    this.init(1, ['Gold', Lan.getLan(10657), 'gold']);
    this.init(2, ['Coin', Lan.getLan(10569), 'coin']);
    this.init(4, ['GUARD_CATCH_NET', Lan.getLan(1419800012), 'guardCatchNet']);
    this.init(5, ['INTEGRAL', Lan.getLan(1415700094), 'integral']);
    this.init(7, ['ENDLESS_TOWER_COIN', Lan.getLan(1426800042), 'endlessTowerCoin']);
    this.init(8, ['CHALLENGE_COIN', Lan.getLan(1426800043), 'challengeCoin']);
    this.init(10, ['AllianceCoin', Lan.getLan(141280059), 'AllianceCoin']);
    this.init(11, ['LODE_COIN', Lan.getLan(14268000108), 'LodeCoin']);
    this.init(30, ['AllianceGVGCoin', '', 'AllianceGVGCoin']);
    this.init(33, ['NineExaminationCoin', '', 'NineExaminationCoin']);
  }

  /**
   * A word that is entered twice keeps only the later entry.
   */
  init(id: number, [word, name, property]: [word: string, name: string, property: string]): string {
    this.words.set(word, { id, name, property });
    return word;
  }

  getIdByConfigName(word: string): number {
    // -1 marks an unknown word, while 0 belongs to a known word without an item.
    return this.words.get(word)?.id ?? -1;
  }
  getChineseNameByConfigName(word: string): string {
    return this.words.get(word)?.name ?? '';
  }
  getPropertyNameByConfigName(word: string): string {
    return this.words.get(word)?.property ?? '';
  }

  /** How much of the defined thing a player has; the own player when no id is given. */
  getPropertyValueByObj(definition: Definition, personId?: long): number | undefined {
    if (!definition?.type) return undefined;
    const player = personId ? UserObj.ins.getTeammatesByPersonId(personId) : UserObj.ins.playerInfo;
    if (!player) return undefined;
    // Currencies come first because the word "Currency" has no property of its own; the part
    // before the colon tells which one is meant.
    if (definition.type === this.CURRENCY) return this.currencyAmount(player, split(definition.value)[0]);
    // The cast hides misspelt names from the type check. A word without a property looks up '' and
    // ends as undefined, not as 0.
    const value = player[this.getPropertyNameByConfigName(definition.type) as keyof PlayerInfo] as Amount | undefined;
    return value === undefined ? undefined : toNumber(value);
  }

  /** Only gold and coin are properties of the player; the purse holds the other currencies under their item ids. */
  currencyAmount(player: PlayerInfo, word: string): number {
    if (word === 'Gold') return player.gold;
    if (word === 'Coin') return player.coin;
    // GUARD_CATCH_NET is the exception: its item id is 4, but its amount is asked for under 11102.
    return player.getCoinValueByType(word === 'GUARD_CATCH_NET' ? guardCatchNetPurse : this.getIdByConfigName(word));
  }

  parseSingleRewardByDef(definition: Definition | null | undefined, btnType = 14): RewardDefines {
    const reward = new RewardDefines();
    // Callers get a reward object even for an empty definition. A value of 0 is not empty: only
    // null, undefined and '' stop here.
    if (!definition?.type || (definition.value ?? '') === '') return reward;
    reward.type = definition.type;
    reward.btnType = btnType;
    this.readValue(reward, definition);
    // A closed function only hides the reward. It is still returned filled, and the list methods
    // are what drop it.
    if (definition.buttonId && !UIOperUtil.checkOpen(definition.buttonId, false)) reward.isShow = false;
    return reward;
  }

  private readValue(reward: RewardDefines, definition: Definition) {
    const parts = split(definition.value);
    switch (definition.type) {
      case this.ITEM:
        // "10000:5" gives item 10000 five times; "10000" alone gives a count of 0.
        [reward.modelId, reward.num = 0] = parts.map(wholeNumber);
        // Empty details, 0 included, are skipped, so the reward keeps its own starting values for
        // them.
        for (const detail of details) if (definition[detail]) Object.assign(reward, { [detail]: definition[detail] });
        reward.canPresent = Boolean(definition.present);
        reward.quality = wholeNumber(definition.quality);
        break;
      case this.CURRENCY:
        reward.subType = parts[0];
        // "Gold:100" becomes item 1 with a count of 100; an unknown currency gets item -1.
        reward.modelId = this.getIdByConfigName(parts[0]);
        reward.num = wholeNumber(parts[1]);
        break;
      case this.EXP:
      case this.ALLIANCE_SCORE:
      case this.ALLIANCE_EXP:
      case this.ALLIANCE_MOBILIZE_SCORE:
        // The word itself fixes the item, so the value is just the count: `Exp` with 7 gives item
        // 3 seven times.
        reward.modelId = this.getIdByConfigName(definition.type);
        reward.num = wholeNumber(definition.value);
        break;
      case this.ACTIVITY_SCORE:
        // Three parts, with the event first: "9:10001:2" is two of item 10001 for event 9.
        [reward.activityId, reward.modelId, reward.num] = parts.map(wholeNumber);
        break;
    }
  }

  /** The rewards that the player can see; entries without an item of their own are left out. */
  getParseRewardObjByDefs(definitions: Definitions, btnType = 14, isSort = false, skipZero = false): RewardDefines[] {
    const rewards = (definitions ?? [])
      .map((definition) => this.parseSingleRewardByDef(definition, btnType))
      .filter((reward) => reward.itemData && reward.isShow && !(skipZero && reward.num === 0));
    return isSort ? ZkUtil.sortItemsDefined(rewards) : rewards;
  }

  getParseRewardObjByDefsToBaseItemData(
    definitions: Definitions,
    isCost = false,
    btnType = 14,
    isSort = false,
    skipZero = false,
  ): BaseItemData[] {
    const rewards = this.getParseRewardObjByDefs(definitions, btnType, isSort, skipZero);
    return rewards.map((reward) => itemDataOf(reward, isCost));
  }

  parseSingleRewardByDefToBaseItemData(definition: Definition, isCost = false, btnType = 14): BaseItemData {
    return itemDataOf(this.parseSingleRewardByDef(definition, btnType), isCost);
  }

  getRewardDefsByRewardId(rewardId: number): RewardDefines[] {
    // An id without a row gives an empty list and no report.
    return this.getParseRewardObjByDefs(CfgManager.getConfigMap('REWARDRESOURCE')[rewardId]?.rewardDefs);
  }

  /** One entry for each item, by rising id; the counts are added to the first entry of the list. */
  combineTotalRewardDef(rewards: readonly RewardDefines[]): RewardDefines[] {
    // The first entry itself is the total, so the caller's list changes. With 5 and 3 of one item
    // it grows to 8, and a second call on the same list makes it 11.
    return combine(rewards, (first) => first);
  }

  /** The same with entries of its own. */
  combineTotalRewardDefNew(rewards: readonly RewardDefines[]): RewardDefines[] {
    return combine(rewards, (first) => {
      const total = new RewardDefines();
      // Only item id and count are handed over; details such as `star` are not.
      total.setData(first.modelId, first.num);
      return total;
    });
  }

  /** [id, count] of "id:count". */
  parseItemIdAndNum(text: string | number): number[] {
    // A value without a colon gives a list of one, so the count is then undefined.
    return split(text).slice(0, 2).map(wholeNumber);
  }

  /** Whether the player meets every condition; `isTip` tells him the level that is missing. */
  checkConditionsEnough(player: PlayerInfo, definitions: Definitions, isTip = false): boolean {
    return checkConditions(player, definitions ?? [], isTip);
  }

  /** How far the player has come with each condition. */
  parseConfigCondition(player: PlayerInfo, definitions: Definitions): ConditionView[] {
    return (definitions ?? []).map((definition) => viewCondition(player, definition));
  }

  isConfigConditionRetEnough(views: readonly ConditionView[]): boolean {
    // An empty list counts as met.
    return views.every((view) => view.enough);
  }

  getPlayerValueByCondition(player: PlayerInfo, word: string): number | undefined {
    return currentValue(player, word);
  }
}

function combine(rewards: readonly RewardDefines[], begin: (first: RewardDefines) => RewardDefines): RewardDefines[] {
  const totals = new Map<number, RewardDefines>();
  for (const reward of rewards) {
    const total = totals.get(reward.modelId);
    // `begin` runs once for each item id; later entries only raise the count of what it returned.
    if (total) total.num += reward.num;
    else totals.set(reward.modelId, begin(reward));
  }
  return [...totals.values()].sort((a, b) => a.modelId - b.modelId);
}

function itemDataOf(reward: RewardDefines, isCost: boolean): BaseItemData {
  return isCost ? BaseItemData.CreateDataByCostRewardDefine(reward) : BaseItemData.CreateDataByRewardDefine(reward);
}

/**
 * Numbers are allowed too: 7 gives ["7"], so there is at least one part.
 */
export function split(value: string | number): string[] {
  return String(value).split(':');
}
