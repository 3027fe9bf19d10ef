/*
 * Turns a function type number into the action that brings up its feature. An opener is looked up
 * by number and called with two values, which many entries ignore. Entries either call a control
 * directly or are built by small helpers: one opens a screen by name, one shares an opener among
 * several types, and one lets only alliance members through. The helpers run while the table is
 * built, but the openers they return act only when called. Two longer cases, the first visit to
 * the fight armor and the purchase of an article, have functions of their own below.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { ArtifactControl } from 'com/game/Artifact/control/ArtifactControl';
import { ActivityControl } from 'com/game/activity/control/ActivityControl';
import { AddPointControl } from 'com/game/addPoint/control/AddPointControl';
import { AdvanceNoticeControl } from 'com/game/advance/control/AdvanceNoticeControl';
import { AllianceControl } from 'com/game/alliance/control/AllianceControl';
import { AllianceModel } from 'com/game/alliance/model/AllianceModel';
import { AllianceBossControl } from 'com/game/allianceBoss/control/AllianceBossControl';
import { AllianceMassControl } from 'com/game/allianceMass/control/AllianceMassControl';
import { AllianceMobilizationControl } from 'com/game/allianceMobilization/control/AllianceMobilizationControl';
import { ArenaControl } from 'com/game/arena/control/ArenaControl';
import { ArenaNewControl } from 'com/game/arenaNew/control/ArenaNewControl';
import { BagControl } from 'com/game/bag/control/BagControl';
import { BlessedLandControl } from 'com/game/blessedLand/control/BlessedLandControl';
import { BoneEquipControl } from 'com/game/boneEquip/control/BoneEquipControl';
import { CelebrateOpenServerActivityControl } from 'com/game/celebrateOpenServerActivity/control/CelebrateOpenServerActivityControl';
import { ChatControl } from 'com/game/chat/control/ChatControl';
import { ElementControl } from 'com/game/element/control/ElementControl';
import { EliteMonsterController } from 'com/game/elitemonster/control/EliteMonsterController';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { FightArmorControl } from 'com/game/fightArmor/control/FightArmorControl';
import { FightCopyControl } from 'com/game/fightCopy/control/FightCopyControl';
import { FishingChampionshipsControl } from 'com/game/fishingChampionships/control/FishingChampionshipsControl';
import { FiveDayRechargeControl } from 'com/game/fiveDayRecharge/control/FiveDayRechargeControl';
import { ForestBossControl } from 'com/game/forestBoss/control/ForestBossControl';
import { GiftBagControl } from 'com/game/giftBag/control/GiftBagControl';
import { GlazedPagodaControl } from 'com/game/glazedPagoda/control/GlazedPagodaControl';
import { GlobalChampionShipControl } from 'com/game/globalChampionship/control/GlobalChampionShipControl';
import { GoalActivityControl } from 'com/game/goalActivity/control/GoalActivityControl';
import { GoldenHammerControl } from 'com/game/goldenHammer/control/GoldenHammerControl';
import { GuardControl } from 'com/game/guard/control/GuardControl';
import { GuardActivityModel } from 'com/game/guardActivity/model/GuardActivityModel';
import { HellRodeControl } from 'com/game/hellrode/control/HellRodeControl';
import { HiddenWeaponControl } from 'com/game/hiddenweapon/control/HiddenWeaponControl';
import { HighActivityControl } from 'com/game/highActivity/control/HighActivityControl';
import { HorseControl } from 'com/game/horse/HorseControl';
import { KelderWarControl } from 'com/game/kelderWar/control/KelderWarControl';
import { KFLadderControl } from 'com/game/kfLadder/control/KFLadderControl';
import { LingBingControl } from 'com/game/lingBing/control/LingBingControl';
import { LodeControl } from 'com/game/lode/control/LodeControl';
import { LoopPartyControl } from 'com/game/loopParty/control/LoopPartyControl';
import { MailControl } from 'com/game/mail/control/MailControl';
import { MainPopBtnControl } from 'com/game/mainTop/control/MainPopBtnControl';
import { MallControl } from 'com/game/mall/control/MallControl';
import { MallCfgObj } from 'com/game/mall/model/MallCfgObj';
import { MiracleManualControl } from 'com/game/miracleManual/control/MiracleManualControl';
import { MountControl } from 'com/game/mount/control/MountControl';
import { NineExaminationControl } from 'com/game/nineExamination/control/NineExaminationControl';
import { NoobGiftControl } from 'com/game/noobGift/control/NoobGiftControl';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { PersonBossControl } from 'com/game/PersonBoss/control/PersonBossControl';
import { PeakMatchControl } from 'com/game/peakMatch/control/PeakMatchControl';
import { PushGiftControl } from 'com/game/pushGift/control/PushGiftControl';
import { PuzzleGameControl } from 'com/game/puzzleGame/control/PuzzleGameControl';
import { QuirkyExperienceControl } from 'com/game/quirkyExperience/control/QuirkyExperienceControl';
import { RankControl } from 'com/game/rank/control/RankControl';
import { RechargeActivityControl } from 'com/game/rechargeactivity/control/RechargeActivityControl';
import { SelfSelectGiftPackageControl } from 'com/game/selfSelectGiftPackage/control/SelfSelectGiftPackageControl';
import { ServerOpenControl } from 'com/game/serverOpen/control/ServerOpenControl';
import { SettingControl } from 'com/game/setting/control/SettingControl';
import { SignWarorderController } from 'com/game/signWarorder/control/SignWarorderController';
import { SoulRoadControl } from 'com/game/soulRoad/control/SoulRoadControl';
import { SurverControl } from 'com/game/surver/control/SurverControl';
import { TalentDisControl } from 'com/game/talentdis/control/TalentDisControl';
import { ThumbsControl } from 'com/game/thumbs/ThumbsControl';
import { SearchTreasureControl } from 'com/game/treasure/control/SearchTreasureControl';
import { WarorderController } from 'com/game/warorder/control/WarorderController';
import { WildRankControl } from 'com/game/wildRank/WildRankControl';
import { WingRefineControl } from 'com/game/wingRefine/control/WingRefineControl';
import { Handler } from 'engine';
import { TableWordIndex } from './TableWordIndex';

/** Gets what the caller hands to the feature, and a value that some types need. */
type Opener = (argument: any, extra: any) => void;

/** The ways into the features by function type. Some types open nothing. */
export const featureOpeners: Readonly<Record<number, Opener | undefined>> = {
  // The arrow function delays reading `ins` until the feature is opened. Written without it,
  // loading this table would already reach for the control.
  4: () => WingRefineControl.ins.OpenWingRefinePanel(),
  6: () => GuardControl.ins.openGuardPanel(),
  8: screen('sub.rune.RunePanel'),
  // Type 1250 opens the same panel but passes 1; here the panel gets no argument.
  9: () => SoulRoadControl.ins.openMainPanel(),
  ...each([10, 27], (functionId) => MainPopBtnControl.ins.open(functionId)),
  11: () => PersonBossControl.ins.openEnterPanel(),
  ...each([12, 1021], () => ArenaControl.ins.openArenaPanel(1)),
  // The number tells the shared panel what to show: type 13 passes 4 and type 999 passes 3, so the
  // two entries must not be merged.
  13: () => FightCopyControl.ins.openFightCopyEnterPanel(4),
  14: () => AllianceControl.ins.openAllianceFuncPanel(),
  16: () => AllianceBossControl.ins.OpenAllianceBossPanel(),
  17: () => NoobGiftControl.ins.open(),
  18: () => ServerOpenControl.ins.openServerActivityPanel(),
  19: () => RechargeActivityControl.ins.openRechargeActivityPanel(),
  20: screen('sub.giftBag.view.DailyGift.DailyGiftPanel'),
  25: () => PushGiftControl.ins.OpenPushGiftPanel(),
  26: () => ActivityControl.ins.openGuardActivityMainPanel(),
  // Types 28 and 29 share the mall panel. This one passes 3, while the next leaves the choice to
  // the control's default.
  28: () => MallControl.ins.openMallMainPanel(3),
  29: () => MallControl.ins.openMallMainPanel(),
  30: () => BagControl.ins.OpenBagPanel(),
  31: () => MailControl.ins.openMailPanel(false),
  ...each([32, 33], () => ChatControl.ins.openCommonChatPanel()),
  34: () => SurverControl.ins.openSurverPanel(),
  38: screen('sub.crackdownPagoda.view.CrackdownPagodaPanel'),
  50: () => MountControl.ins.openMountMainPanel(),
  // The second value differs in meaning from type to type: a rank type here, a function id for the
  // goal activities, a turnplate for the guard activities and a shop article for 2901. It may
  // arrive as text, so it is parsed in base 10, '3' becoming 3. It must be supplied, as parsing
  // undefined gives NaN.
  51: (_argument, rankType) => RankControl.ins.OpenRank(Number.parseInt(rankType, 10)),
  ...each([52, 65], () => {}),
  55: () => ArtifactControl.ins.openArtifactInfoPanel(),
  56: () => LodeControl.ins.openLodePanel(),
  // Types 57 and 61 go to the same controller but to different views.
  57: () => EliteMonsterController.ins.openMainView(),
  60: () => AdvanceNoticeControl.ins.openAdvanceNoticePanel(),
  61: () => EliteMonsterController.ins.openLotteryView(),
  62: () => BlessedLandControl.ins.openBlessedLandMainPanel(),
  63: () => LoopPartyControl.ins.openLoopPartyMainPanel(),
  64: () => QuirkyExperienceControl.ins.OpenQuirkyMainPanel(),
  66: () => SelfSelectGiftPackageControl.ins.openSelfPackageMainPanel(),
  67: () => WarorderController.ins.openWarorder(),
  68: () => CelebrateOpenServerActivityControl.ins.openCelebratyOpenServerMainPanel(),
  69: screen('sub.rune.RunePanel', { talent: true }),
  70: screen('sub.rune.DivinePowerGetPanel'),
  71: () => WildRankControl.ins.openMainPanel(),
  73: () => ElementControl.ins.openElementView(),
  77: () => TalentDisControl.ins.openMainV(),
  // One control serves two features: type 79 opens its hammer panel and type 89 its ship panel.
  79: () => GoldenHammerControl.ins.openGoldenHammerMainPanel(),
  89: () => GoldenHammerControl.ins.openGoldenShipMainPanel(),
  // Shares its control with type 6, which opens the guard panel instead of this view.
  108: () => GuardControl.ins.openGuardCallView(),
  109: () => MiracleManualControl.ins.OpenMiracleManualMainPanel(),
  111: () => HellRodeControl.ins.openHellRodePanel(),
  ...each([115, 1207], () => BoneEquipControl.ins.openPanel()),
  200: () => ThumbsControl.ins.openThumbsMainPanel(),
  999: () => FightCopyControl.ins.openFightCopyEnterPanel(3),
  1001: screen('sub.disguise.DisguiseMainView'),
  1007: inAlliance(() => AllianceMassControl.ins.openMainPanel()),
  1024: () => SettingControl.ins.openSettingDezarPanel(),
  // Types 12 and 1021 open the same panel with 1 in place of 2.
  1025: () => ArenaControl.ins.openArenaPanel(2),
  // The control falls back on its own default here, while the three types after it name what they
  // want.
  1031: () => SearchTreasureControl.ins.openSearchTreasureMainPanel(),
  // The number passed is 30000 plus the function type: 1032 gives 31032. Types 1033, 1034, 1223
  // and 1302 keep to the same pattern, but it is written out and not computed, so a new entry has
  // to give both numbers.
  1032: () => SearchTreasureControl.ins.openSearchTreasureMainPanel(31032),
  1033: () => SearchTreasureControl.ins.openSearchTreasureMainPanel(31033),
  1034: () => SearchTreasureControl.ins.openSearchTreasureMainPanel(31034),
  1101: screen('sub.mostHero.view.MostHeroMainView'),
  1105: screen('sub.mysteryStore.view.MysteryStoreMainPanel'),
  1108: () => SignWarorderController.ins.openSignWarorder(),
  1110: () => ForestBossControl.ins.enterMoveMap(),
  1201: screen('sub.gatherActivity.view.GatherActivityPanel'),
  1202: screen('sub.gatherActivity.view.GatherWelfarePanel'),
  1203: screen('sub.inviteGift.InviteGiftPanel'),
  // Without a tab the panel decides where it starts; types 1233 to 1235 open the same panel at a
  // given tab.
  1206: () => FishingChampionshipsControl.ins.openFishingChampionshipsMainPanel(),
  1208: screen('sub.setting.view.GameCirclePanel'),
  1209: () => KFLadderControl.ins.openPanel(),
  1211: () => NineExaminationControl.ins.OpenMainPanel(),
  1212: screen('sub.rechargeRebate.RechargeRebateMainPanel'),
  1214: screen('sub.kelderCollege.KelderCollegeMainPanel'),
  ...each([1217, 1272], () => AllianceControl.ins.openAllianceGvgMainPanel()),
  ...each([1218, 1219, 1220, 1221, 1222, 1262, 1290, 1323], (_argument, functionId) =>
    GoalActivityControl.ins.OpenGoalActivityPanel(functionId),
  ),
  1223: screen('sub.commonWarorder.view.CommonWarorderPanel', 31223),
  1224: () => FiveDayRechargeControl.ins.OpenPanel(),
  1225: screen('sub.weekGift.view.WeekendGiftPanel'),
  1226: inAlliance(() => LingBingControl.ins.openLingBingMainPanel()),
  ...each([1227, 1228, 1229, 1230, 1231], (_argument, turnplate) =>
    GuardActivityModel.ins.openGuardTurnplateactPanel(turnplate),
  ),
  1232: () => FishingChampionshipsControl.ins.openFishingPreviewPanel(),
  // The tabs do not follow the order of the types: 1233, 1234 and 1235 lead to 5, 3 and 2. They
  // have to be listed one by one.
  1233: () => FishingChampionshipsControl.ins.openFishingChampionshipsMainPanel({ tab: 5 }),
  1234: () => FishingChampionshipsControl.ins.openFishingChampionshipsMainPanel({ tab: 3 }),
  1235: () => FishingChampionshipsControl.ins.openFishingChampionshipsMainPanel({ tab: 2 }),
  1239: screen('sub.godOfCooker.view.GodOfCookerLotteryMainView'),
  1240: screen('sub.fiveDaysWarorderSub.view.FiveDayWarorderMainPanel'),
  1247: () => PuzzleGameControl.ins.openMainPanel(),
  1250: () => SoulRoadControl.ins.openMainPanel(1),
  1253: () => HighActivityControl.ins.openHighActivityMainPanel(),
  1257: screen('sub.commonActivity.shakeEgg.ShakeEggMainView'),
  1263: () => HorseControl.ins.openMainPanel(),
  1270: () => GlobalChampionShipControl.ins.openByRedTips(),
  1271: screen('sub.guardforeshow.view.GuardForeshowPanel'),
  1273: () => AllianceMobilizationControl.ins.openAllianceMobilizationPanel(),
  1278: screen('sub.raceTower.view.RaceTowerMainPanel'),
  1280: screen('sub.flashSale.view.FlashSalePanel'),
  1281: screen('sub.weekendweal.WeekendWealPanel'),
  // Both this type and 1289 open the same panel, and only this one passes a value.
  1288: () => HiddenWeaponControl.ins.openHiddenWeaponPanel(1),
  1289: () => HiddenWeaponControl.ins.openHiddenWeaponPanel(),
  1291: () => KelderWarControl.ins.openMainPanel(),
  1294: () => PeakMatchControl.ins.OpenMainPanel(),
  1295: screen('sub.bestRank.BestRankMainView'),
  1296: screen('sub.boneTreasure.view.BoneTreasureMainPanel'),
  1300: () => GlazedPagodaControl.ins.openMainPanel(),
  // Names its target with 31302, whereas type 1300 opens the same panel without a number.
  1302: () => GlazedPagodaControl.ins.openMainPanel(31302),
  1307: openFightArmor,
  1308: screen('sub.setting.view.TTRewardPanel'),
  1318: () => GiftBagControl.ins.OpenPrivilegeCardPanel(),
  1401: inAlliance(screen('sub.alliance.view.AllianceShopPanel', '0')),
  1402: inAlliance(screen('sub.alliance.view.AllianceTaskNewPanel', '0')),
  // Only the second value is used, as the id of the article. Without an id nothing opens and no
  // notice appears.
  2901: (_argument, mallId) => openPurchase(mallId),
  9000: screen('sub.thirtyDaySign.view.ThirtyDaySignMainPanel'),
  9001: screen('sub.gatherActivity.view.GatherCPActivityPanel'),
  10261: () => ArenaNewControl.ins.OpenShopPanel(),
  280000: () => AddPointControl.ins.open(),
};

/**
 * Builds an opener for a screen known only by its module name, which spares this table an import
 * of the screen. What the caller passes on opening is ignored; only `param`, fixed when the table
 * is built, reaches the screen. An object such as { talent: true } is therefore the same one at
 * each opening. The helpers must stay function declarations: the table above calls them while
 * loading, before a `const` down here would have its value.
 */
function screen(name: string, param?: unknown): Opener {
  return () => {
    // Compares with undefined, so that a param of 0, false or an empty string would still be
    // handed over. Without a param, the name is the only argument.
    if (param === undefined) UIManager.ins.openModuleByName(name);
    else UIManager.ins.openModuleByName(name, '', param);
  };
}

/**
 * Gives several types one shared opener, as a record to be spread into the table: each([12, 1021],
 * open) becomes { 12: open, 1021: open }. A number that also stands elsewhere in the table raises
 * no error when spread; the later entry wins. Types 52 and 65 get an opener that does nothing,
 * which differs from a number without an entry, where the lookup gives undefined and the caller
 * has to check before calling.
 */
function each(types: readonly number[], open: Opener): Record<number, Opener> {
  return Object.fromEntries(types.map((type) => [type, open]));
}

/**
 * Wraps another opener, so that it can be combined with `screen` or with a plain function.
 */
function inAlliance(open: Opener): Opener {
  return (argument, extra) => {
    // Membership is checked at each opening, not when the table is built, because the player may
    // join or leave in between. Members go on with both values unchanged; others get a notice and
    // the wrapped opener does not run.
    if (AllianceModel.ins.hasAlliance) open(argument, extra);
    else NoticeControl.ins.noticeConfig(1000115);
  };
}

/** The first visit begins with an effect. */
function openFightArmor() {
  // The control is fetched once, so the callback below sets the flag on the same object that was
  // asked.
  const control = FightArmorControl.ins;
  // Runs after the effect, as the callback of its panel. It uses no `this`, which is why the
  // handler can be created with null as its caller.
  const open = () => {
    // Despite its name, the flag is true once the first visit has taken place. It is set here and
    // not before the effect, so if the callback does not run, the next visit starts with the
    // effect again.
    control.firstOpen = true;
    control.OpenMainPanel();
  };
  // Later visits go straight to the main panel; otherwise the effect panel comes first and gets
  // the callback that opens the main panel.
  if (control.firstOpen) control.OpenMainPanel();
  else GlazedPagodaControl.ins.openDouKaiEffPanel(Handler.create(null, open));
}

/** Offers one article of the shop. */
function openPurchase(mallId: number | undefined) {
  // Undefined and 0 skip the lookup altogether. The id is used as it comes, without the parsing
  // that rank types get.
  const goods = mallId ? MallCfgObj.ins.getItemById(mallId) : undefined;
  // An unknown article ends here, before its rewardId is read.
  if (!goods) return;
  // The article names its reward only by id, so the definitions come from the reward table. A
  // missing row gives undefined instead of an error, and that is handed to the parser.
  const definitions = CfgManager.getConfigMap('REWARDRESOURCE')[goods.rewardId]?.rewardDefs;
  // Only the first reward is taken; an article with several shows just that one in the purchase
  // panel.
  const [reward] = TableWordIndex.ins.getParseRewardObjByDefs(definitions);
  // An empty list leaves `reward` undefined, and then no panel opens. Otherwise the panel gets the
  // article together with the model and the amount of what it contains.
  if (reward) MallControl.ins.openMallBuyTipsPanel(goods, reward.modelId, reward.num);
}
