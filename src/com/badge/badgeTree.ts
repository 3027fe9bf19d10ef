import { Params } from 'app';
import { BadgeEnum } from './BadgeEnum';
import type { BadgeMgr } from './BadgeMgr';

/** The puzzle game's dots, which have no names. */
export const PUZZLE_GAME = 3900;
export const PUZZLE_GAME_PLAY = 3901;
export const PUZZLE_GAME_GIFT = 3902;

/** Dots with those below them. */
// biome-ignore format: a tree is easier to read with the children on a line
const tree = {
  NULL: [],
  Arena: ['DailyRew', 'SeasonRew', 'AreanMatching'],
  LODE: ['LODE_SHOP', 'LODE_LOG_1', 'LODE_LOG_2', 'LODE_LOG_3', 'LODE_LOG', 'LODE_LOOT'],
  MainBtn_Else: ['BLESSED_LAND', 'ELEMENT_ICON', 'DISGUISE'],
  GUARD_ACTIVITY_TASK: ['GUARD_ACTIVITY_TARGET', 'GUARD_ACTIVITY_ACCUMULATE'],
  GUARD_ACTIVITY: ['GUARD_ACTIVITY_TASK', 'GUARD_ACTIVITY_DISPATCH', 'GUARD_ACTIVITY_RAFFLE', 'GUARD_ACTIVITY_GIFT'],
  Alliance: [
    'AllianceExercise', 'AllianceHelp', 'AllianceShop', 'AllianceTask', 'AllianceApply', 'AllianceTreasure',
    'AllianceMass', 'AllianceActList',
  ],
  AllianceMass: ['AllianceMassAuto', 'AllianceMassDay', 'AllianceMassFitness'],
  AllianceActList: [
    'AllianceGvgApply', 'AllianceLingBing', 'AllianceMobilization', 'AllianceKelderWar', 'ALLIANCE_DUEL',
  ],
  AllianceExercise: ['AllianceExerciseChallenge', 'AllianceExerciseReward', 'AllianceExerciseReward2'],
  MIRACLE_OUTBTN: ['MIRACLE_INNERBTN', 'MIRACLE_TASKREWARD'],
  MainBtn_Copy: ['Arena', 'AllianceBoss', 'Pagoda', 'PERSON_ICON', 'HELLRODE_MAIN'],
  WARORDER_ICON: ['WARORDER_REWARD', 'WARORDER_TASK', 'WARORDER_GIFT'],
  RECHARGEACT_ICON: ['RECHARGEACT_MONEY', 'RECHARGEACT_DAY', 'GIFT_BAG'],
  ELEMENT_ICON: ['ELEMENT_SUB', 'ELEMENT_TRAVEL'],
  ELEMENT_INNER_TAB_ICON: ['ELEMENT_INNER_SUB'],
  VARROW_ROAD: ['VARROW_ROAD_REWARD'],
  RUNE_ICON: [
    'RUNE_TAB_1', 'RUNE_TAB_2', 'RUNE_GETRUNE', 'RUNE_UPSTEP', 'TALENT_GETTALENT', 'TALENT_COLLECT',
    'TALENT_ITEM_ICON', 'TALENT_UPLV', 'TALENT_UPSTEP', 'TALENT_VIDEO',
  ],
  GUARD_ICON: ['GUARD_UPGRADE_UPSTAR', 'GUARD_UPGRADE', 'GUARD_CALL', 'GUARD_HELP_FIGHT', 'BONE_EQUIP'],
  PERSON_ICON: ['PERSON_INFO'],
  Talentdis_ICON: ['Talentdis_Task', 'Talentdis_Sub', 'Talentdis_Gift'],
  TREASUREBOWL_ICON: ['TREASUREBOWL_REWARD'],
  TREASUREBOWL_ICON1: ['TREASUREBOWL_LOGIN', 'TREASUREBOWL_REWARD'],
  GUARD_TURNPLATE_MAIN: ['GUARD_TURNPLATE_ACT', 'GUARD_TURNPLATE_GIFT', 'GUARD_TURNPLATE_TASK'],
  HELLRODE_MAIN: ['HELLRODE_ACHIEVE', 'HELLRODE_REW'],
  FISHING_ACTIVITY: [
    'FISHING_ACTIVITY_RAFFLE', 'FISHING_ACTIVITY_SUITSHOP', 'FISHING_ACTIVITY_WARORDER', 'FISHING_ACTIVITY_CAN_FIGHT',
    'FISHING_ACTIVITY_HANDBOOK',
  ],
  SEARCH_TREASURE_MAIN: ['SEARCH_TREASURE_LOTTERY', 'SEARCH_TREASURE_GIFT', 'SEARCH_TREASURE_CHALLENGE'],
  BLESSED_LAND: ['BLESSED_LAND_IDLE', 'BLESSED_LAND_HIRE', 'BLESSED_LAND_VIDEO', 'TREASUREBOWL_ICON'],
  GOLDEN_HAMMER_ICON: ['GOLDEN_HAMMER'],
  SIGN_WARORDER_ICON: ['SIGN_WARORDER'],
  GATHER_WELFARE: ['GATHER_WELFARE_EXTRA_REWARD', 'GATHER_WELFARE_MYTEAM', 'GATHER_WELFARE_OHTER_TEAM'],
  INVITE_GIFT: ['INVITE_GIFT_REWARD'],
  GATHER_ACTIVITY: ['GATHER_WELFARE', 'INVITE_GIFT'],
  BONE_EQUIP: ['BONE_EQUIP_UP'],
  RECHARGE_REBATE: ['RECHARGE_REBATE_MONEY'],
  WEEK_GIFT_ICON: ['WEEK_GIFT'],
  ALLIANCE_MASS_WARORDER_ICON: ['ALLIANCE_MASS_WARORDER', 'ALLIANCE_MASS_WARORDER_OPEN'],
  FIVE_DAY_WARORDER_ICON: [
    'FIVE_DAY_WARORDER_GIFT', 'FIVE_DAY_WARORDER_GIFT_TASK', 'FIVE_DAY_WARORDER_TASK', 'FIVE_DAY_WARORDER_BP',
    'FIVE_DAY_WARORDER_DROP',
  ],
} as const satisfies { readonly [Parent in keyof typeof BadgeEnum]?: readonly (keyof typeof BadgeEnum)[] };

type Parent = keyof typeof tree;
type Child = (typeof tree)[Parent][number];
/** A dot that does not stand in the tree never lights. */
export type BadgeName = Parent | Child;

/** Tops of the tree that screens show, or buttons whose rows name them as `redPoint`. */
// biome-ignore format: a list
type FollowedElsewhere =
  | 'NULL' | 'LODE' | 'MainBtn_Else' | 'MainBtn_Copy' | 'Alliance' | 'MIRACLE_OUTBTN' | 'ELEMENT_INNER_TAB_ICON'
  | 'VARROW_ROAD' | 'GUARD_ICON' | 'TREASUREBOWL_ICON1' | 'FISHING_ACTIVITY' | 'SEARCH_TREASURE_MAIN';

/** Dots that buttons of the main menu follow, with the functions of these: all other tops of the tree, and a few more. */
const menuButtons: Readonly<
  Record<Exclude<Parent, Child | FollowedElsewhere>, number> & Partial<Record<BadgeName, number>>
> = {
  AllianceLingBing: 31226,
  GATHER_ACTIVITY: 31201,
  FIVE_DAY_WARORDER_ICON: 31240,
  RUNE_ICON: 30064,
  GUARD_ACTIVITY: 30053,
  GUARD_TURNPLATE_MAIN: 31227,
  WARORDER_ICON: 30075,
  Talentdis_ICON: 30085,
  RECHARGEACT_ICON: 30022,
  SIGN_WARORDER_ICON: 31108,
  RECHARGE_REBATE: 31212,
  WEEK_GIFT_ICON: 31225,
  ALLIANCE_MASS_WARORDER_ICON: 31223,
  GOLDEN_HAMMER_ICON: 30087,
  HELLRODE_MAIN: 30111,
};

/** Registers which dots hang under which, and which buttons follow them. */
export function growTree(badges: BadgeMgr) {
  for (const [parent, children] of Object.entries(tree)) {
    if (parent === 'AllianceMass' && Params.isNoMass) continue;
    badges.regBadge(
      BadgeEnum[parent as BadgeName],
      children.map((child) => BadgeEnum[child]),
    );
  }
  badges.regBadge(PUZZLE_GAME, [PUZZLE_GAME_PLAY, PUZZLE_GAME_GIFT]);
  for (const [name, functionId] of Object.entries(menuButtons)) {
    badges.bindMenuType(BadgeEnum[name as BadgeName], functionId);
  }
  badges.bindMenuType(PUZZLE_GAME, 31247);
}
