/**
 * Paths of red dots, with "|" between their parts. Some are only pieces that callers join: those that begin with "|"
 * follow an id, and ids follow those that end with it.
 */
export class ReddotConst {
  static readonly ACTIVITY = 'ACTIVITY';
  static readonly BAG = 'BAG';
  static readonly Disguise = 'Disguise';

  static readonly DisguiseType = '|DisguiseType';
  static readonly DisguiseSubType = '|DisguiseSubType';
  static readonly VarrowRoad_ChapterReward = '|ChapterReward';
  static readonly VarrowRoad_SingleChapterReward = '|SingleChapterReward';

  static readonly VarrowRoad = 'VarrowRoad';
  static readonly VarrowRoadType = 'VarrowRoad|Type';

  static readonly NineExamination = 'NineExamination';

  static readonly NineExamination_RewardBox = 'NineExaminationRewardBox';
  static readonly NineExamination_SingleRewardBox = 'NineExaminationRewardBox|SingleBox';

  static readonly KFLadder = 'KFLadder';
  static readonly KFLadder_Reward = 'KFLadder|KFLadderReward';

  static readonly NewBox_Lv = 'NewBox_Lv';
  static readonly NewBox_Lv_Upgrade_ = `${ReddotConst.NewBox_Lv}|Upgrade`;
  static readonly NewBox_Lv_Speed = `${ReddotConst.NewBox_Lv}|Speed`;

  static readonly Wing_Refine = 'WingRefine';
  static readonly Wing_Refine_Refine = 'WingRefine|Refine';

  static readonly Bone_Equip = 'BoneEquip';
  static readonly Bone_Equip_Up = 'BoneEquip|Up';

  static readonly GUARD_ICON = 'Guard';
  static readonly GUARD_UPGRADE = 'Guard|Upgrade';
  static readonly GUARD_CALL = 'Guard|Call';
  static readonly GUARD_HELP_FIGHT = 'Guard|HelpFight';
  static readonly GUARD_UPGRADE_UPSTAR = 'Guard|UpgradeUpStar';
  static readonly GUARD_UPGRADE_STEP = `${ReddotConst.GUARD_ICON}|upGuardStep`;

  static readonly FOREST_ICON = 'FOREST_ICON';
  static readonly GUARD_TALENT = 'GUARD_TALENT';

  static readonly DEZAR_REAL = 'DEZAR_REAL';
  static readonly DEZAR_REAL_EMBATTLE = 'DEZAR_REAL|EMBATTLE';
  static readonly DEZAR_REAL_BEST = 'DEZAR_REAL|DEZAR_REAL__BEST';
  static readonly DEZAR_REAL_LEVEL = 'DEZAR_REAL|LEVEL';
  static readonly DEZAR_REAL_COMPOSE = 'DEZAR_REAL|COMPOSE';

  static readonly EQUIP_EXTEND = 'EQUIP_EXTEND';
  static readonly HORSE_MAIN = `${ReddotConst.EQUIP_EXTEND}|HORSE_MAIN`;
  static readonly HORSE_MAIN_START = `${ReddotConst.HORSE_MAIN}|HORSE_MAIN_START`;
  static readonly HORSE_MAIN_UPGRADE = `${ReddotConst.HORSE_MAIN}|HORSE_MAIN_UPGRADE`;
  static readonly HIDEWEAPON_MAIN = `${ReddotConst.EQUIP_EXTEND}|HIDEWEAPON_MAIN`;
  static readonly HIDEWEAPON_ALL = `${ReddotConst.HIDEWEAPON_MAIN}|HIDEWEAPON_ALL`;
  static readonly HIDEWEAPON_LOTTERY = `${ReddotConst.HIDEWEAPON_MAIN}|HIDEWEAPON_LOTTERY`;
  static readonly FIGHT_ARMOR = `${ReddotConst.EQUIP_EXTEND}|FIGHT_ARMOR`;
  static readonly FIGHT_ARMOR_SUIT = `${ReddotConst.FIGHT_ARMOR}|SUIT|`;

  static readonly ARENA_ENTRANCE = 'ARENA_ENTRANCE';
  static readonly ARENA_NORMAL = `${ReddotConst.ARENA_ENTRANCE}|ARENA_NORMAL`;
  static readonly ARENA_NORMAL_CHALLENGE = `${ReddotConst.ARENA_NORMAL}|CHALLENGE`;
  static readonly ARENA_NORMAL_COPY = `${ReddotConst.ARENA_ENTRANCE}|ARENA_NORMAL_COPY`;
  static readonly ARENA_NORMAL_CHALLENGE_COPY = `${ReddotConst.ARENA_NORMAL_COPY}|CHALLENGE_COPY`;
  static readonly ARENA_NORMAL_SHOP_COPY = `${ReddotConst.ARENA_NORMAL_COPY}|ARENA_NORMAL_SHOP_COPY`;
  static readonly ARENA_TUGWAR = `${ReddotConst.ARENA_ENTRANCE}|TUGWAR`;
  static readonly ARENA_TUGWAR_CHALLENGE = `${ReddotConst.ARENA_TUGWAR}|CHALLENGE`;
  static readonly ARENA_TUGWAR_FORMATION_DEFENSE = `${ReddotConst.ARENA_TUGWAR}|ARENA_TUGWAR_FORMATION_DEFENSE`;

  static readonly ARENA_NORMAL_DEFENSE_RECORD = 'ARENA_NORMAL_DEFENSE_RECORD';
  static readonly ARENA_NORMAL_DEFENSE_RECORD_COPY = 'ARENA_NORMAL_DEFENSE_RECORD_COPY';
  static readonly ARENA_TUGWAR_FORMATION_ATTACK = 'ARENA_TUGWAR_FORMATION_ATTACK';
  static readonly ARENA_TUGWAR_DEFENSE_RECORD = 'ARENA_TUGWAR_DEFENSE_RECORD';

  static readonly GLOBAL_CHAMPION_MAIN = 'GLOBAL_CHAMPION';
  static readonly GLOBAL_CHAMPION_PLAY = `${ReddotConst.GLOBAL_CHAMPION_MAIN}|GLOBAL_CHAMPION_PLAY`;
  static readonly GLOBAL_CHAMPION_SHOP = `${ReddotConst.GLOBAL_CHAMPION_MAIN}|GLOBAL_CHAMPION_SHOP`;
  static readonly GLOBAL_CHAMPION_TOWER = `${ReddotConst.GLOBAL_CHAMPION_MAIN}|GLOBAL_CHAMPION_TOWER`;

  static readonly PEAK_MATCH = 'PEAK_MATCH';
  static readonly PEAK_MATCH_ACHIEVE = `${ReddotConst.PEAK_MATCH}|ACHIEVE`;
  static readonly PEAK_MATCH_ACHIEVE_SINGLE_REWARD = `${ReddotConst.PEAK_MATCH_ACHIEVE}|SINGLE_REWARD`;

  static readonly PEAK_MATCH_DEFENSE_LOG = 'PEAK_MATCH_DEFENSE_LOG';

  static readonly FIGHT_ARMOR_POSITION_WEAR = 'WEAR';
  static readonly FIGHT_ARMOR_POSITION_GRADE = 'GRADE';

  static readonly BEST_RANK = 'BEST_RANK';

  static readonly KELDER_WAR = 'KELDER_WAR';
  static readonly KELDER_WAR_GAME = `${ReddotConst.KELDER_WAR}|GAME`;
  static readonly KELDER_WAR_SHOP = `${ReddotConst.KELDER_WAR}|SHOP`;

  static readonly ELITE = 'ELITE';
  static readonly ElITE_TAB_MAIN = `${ReddotConst.ELITE}|ElITE_TAB_MAIN`;
  static readonly ElITE_TAB_SPECIAL = `${ReddotConst.ELITE}|ElITE_TAB_SPECIAL`;
  static readonly ELITE_INFO = `${ReddotConst.ElITE_TAB_MAIN}|ELITE_INFO`;
  static readonly ELITE_CALL = `${ReddotConst.ElITE_TAB_MAIN}|ELITE_CALL`;
  static readonly ELITE_SUIT = `${ReddotConst.ElITE_TAB_MAIN}|ELITE_SUIT`;
  static readonly ELITE_STATION = `${ReddotConst.ElITE_TAB_MAIN}|ELITE_STATION`;
  static readonly ELITE_SPECIAL = `${ReddotConst.ElITE_TAB_SPECIAL}|ELITE_SPECIAL`;

  static readonly PRIVILEGECARD = 'PRIVILEGECARD';

  static readonly FIVE_DAY_RECHARGE = `${ReddotConst.ACTIVITY}|10170`;
  static readonly FIVE_DAY_RECHARGE_SINGLE_REWRAD = `${ReddotConst.FIVE_DAY_RECHARGE}|SINGLE_REWRAD|`;
  static readonly FIVE_DAY_RECHARGE_BIG_REWRAD_CANGET = `${ReddotConst.FIVE_DAY_RECHARGE}|BIG_REWRAD_CANGET`;
  static readonly FIVE_DAY_RECHARGE_BIG_REWRAD_UNCHOOSE = `${ReddotConst.FIVE_DAY_RECHARGE}|BIG_REWRAD_UNCHOOSE`;

  static readonly MostHero = `${ReddotConst.ACTIVITY}|10060`;
  static readonly MostHero_Task = `${ReddotConst.MostHero}|Task`;
  static readonly MostHero_Gifg = `${ReddotConst.MostHero}|Gifg`;

  static readonly GodOfCookerLottery = `${ReddotConst.ACTIVITY}|10200`;
  static readonly GodOfCookerLottery_Task = `${ReddotConst.GodOfCookerLottery}|Task`;
  static readonly GodOfCookerLottery_Gifg = `${ReddotConst.GodOfCookerLottery}|Gifg`;

  static readonly ALLIANCE_MASS_WARORDER = `${ReddotConst.ACTIVITY}|10160`;
  static readonly ALLIANCE_MASS_WARORDER_REWARD = `${ReddotConst.ALLIANCE_MASS_WARORDER}|Reward`;
  static readonly ALLIANCE_MASS_WARORDER_OPEN = `${ReddotConst.ALLIANCE_MASS_WARORDER}|Open`;

  static readonly RECHARGE_REBATE = `${ReddotConst.ACTIVITY}|10100`;
  static readonly RECHARGE_REBATE_MONEY = `${ReddotConst.RECHARGE_REBATE}|Exchange`;

  static readonly SIGN_WARORDER_ICON = `${ReddotConst.ACTIVITY}|10070`;
  static readonly SIGN_WARORDER = `${ReddotConst.SIGN_WARORDER_ICON}|Reward`;

  static readonly GATHER_ACTIVITY = `${ReddotConst.ACTIVITY}|10080`;
  static readonly GATHER_WELFARE = `${ReddotConst.GATHER_ACTIVITY}|10081`;
  static readonly GATHER_WELFARE_MYTEAM = `${ReddotConst.GATHER_WELFARE}|MyTeam`;
  static readonly GATHER_WELFARE_OHTER_TEAM = `${ReddotConst.GATHER_WELFARE}|OtherTeam`;
  static readonly GATHER_WELFARE_EXTRA_REWARD = `${ReddotConst.GATHER_WELFARE}|Reward`;
  static readonly INVITE_GIFT = `${ReddotConst.GATHER_ACTIVITY}|10082`;
  static readonly INVITE_GIFT_REWARD = `${ReddotConst.INVITE_GIFT}|Reward`;

  static readonly HIGH_ACTIVITY_MAIN = `${ReddotConst.ACTIVITY}|HIGH_ACTIVITY_MAIN`;
  static readonly HIGH_ACTIVITY_TASK = `${ReddotConst.HIGH_ACTIVITY_MAIN}|HIGH_ACTIVITY_TASK`;
  static readonly HIGH_ACTIVITY_EXCHANGE = `${ReddotConst.HIGH_ACTIVITY_MAIN}|HIGH_ACTIVITY_EXCHANGE`;
  static readonly HIGH_ACTIVITY_GIFT = `${ReddotConst.HIGH_ACTIVITY_MAIN}|HIGH_ACTIVITY_GIFT`;

  static readonly SHAKE_EGG_MAIN = `${ReddotConst.ACTIVITY}|10240`;
  static readonly SHAKE_EGG = `${ReddotConst.SHAKE_EGG_MAIN}|SHAKE_EGG`;
  static readonly SHAKE_EGG_GIFG = `${ReddotConst.SHAKE_EGG_MAIN}|GIFG`;

  static readonly ALLIANCE_MOBILIZATION = `${ReddotConst.ACTIVITY}|ALLIANCE_MOBILIZATION`;
  static readonly ALLIANCE_MOBILIZATION_TASK = `${ReddotConst.ALLIANCE_MOBILIZATION}|TASK`;
  static readonly ALLIANCE_MOBILIZATION_WARORDER = `${ReddotConst.ALLIANCE_MOBILIZATION}|WARORDER`;
  static readonly ALLIANCE_MOBILIZATION_TIME = `${ReddotConst.ALLIANCE_MOBILIZATION}|TIME`;
  static readonly ALLIANCE_MOBILIZATION_JOIN = `${ReddotConst.ALLIANCE_MOBILIZATION}|JOIN`;

  static readonly RaceTower_Challenge = 'RaceTower|Challenge';
  static readonly RaceTower_Saodang = 'RaceTower|Saodang';

  static readonly FLASH_SALE = `${ReddotConst.ACTIVITY}|FLASH_SALE`;
  static readonly WEEKENDWEAL = `${ReddotConst.ACTIVITY}|WEEKENDWEAL`;
  static readonly WEEKENDWEAL_REW = `${ReddotConst.WEEKENDWEAL}WEEKENDWEAL_REW`;

  static readonly THIRTY_SIGN_HW_ICON = `${ReddotConst.ACTIVITY}|90000`;
  static readonly THIRTY_SIGN_HW_REWARD = `${ReddotConst.THIRTY_SIGN_HW_ICON}|Reward`;

  static readonly BONE_TREASURE = `${ReddotConst.ACTIVITY}|BONE_TREASURE`;
  static readonly BONE_TREASURE_LOTTERY = `${ReddotConst.BONE_TREASURE}|BONE_TREASURE_LOTTERY`;
  static readonly BONE_TREASURE_TASK = `${ReddotConst.BONE_TREASURE}|BONE_TREASURE_TASK`;
  static readonly BONE_TREASURE_GIFT = `${ReddotConst.BONE_TREASURE}|BONE_TREASURE_GIFT`;

  static readonly GLAZED_PAGODA = `${ReddotConst.ACTIVITY}|10320`;
  static readonly GLAZED_PODAGO_RECHARGE_TASK = `${ReddotConst.GLAZED_PAGODA}|GLAZED_PODAGO_RECHARGE_TASK`;
  static readonly GLAZED_PODAGO_WARORDER = `${ReddotConst.GLAZED_PAGODA}|GLAZED_PODAGO_WARORDER`;
  static readonly GLAZED_PAGODA_LOTTERY = `${ReddotConst.GLAZED_PAGODA}|GLAZED_PAGODA_LOTTERY`;
  static readonly GLAZED_PAGODA_HIGH = `${ReddotConst.GLAZED_PAGODA}|GLAZED_PAGODA_HIGH`;
  static readonly GLAZED_PAGODA_GIFT = `${ReddotConst.GLAZED_PAGODA}|GLAZED_PAGODA_GIFT`;
  static readonly GLAZED_PAGODA_DEZAR_INTRO = `${ReddotConst.GLAZED_PAGODA}|GLAZED_PAGODA_DEZAR_INTRO`;
}
