/** The feature screens that are delivered separately: package → classes. Each is plain until a folder declares it. */
export const screenNames: Record<string, string> = {
  'access.view': 'AccessPanel',
  'addPoint.view': 'AddPointPanel',
  advance: 'AdvanceNoticePanel',
  'advanceBattleSoulShop.view': 'AdvanceBattleSoulShopPanel',
  'alliance.view': `
    AllianceActListPanel AllianceApplyMainPanel AllianceApplyPlayerListPanel AllianceAssistPanel
    AllianceBossPanel AllianceBossScenePanel AllianceChangeNamePanel AllianceCreatePanel AllianceDetailPanel
    AllianceDynamicPanel AllianceFlagPanel AllianceFuncPanel AllianceInfoPanel AllianceMainPanel
    AllianceManagementPanel AllianceMassAutoPanel AllianceMassBossLevelPanel AllianceMassBossPanel
    AllianceMassBossPrePanel AllianceMassMainPanel AllianceMassRecordMainView AllianceMassTeamDetialPanel
    AllianceMassTeamListPanel AllianceNoticeChangePanel AlliancePostChangePanel AllianceRankInfoPanel
    AllianceRankPanel AllianceSettingPanel AllianceShopPanel AllianceTaskNewPanel AllianceTaskPanel
    AllianceTaskRefreshPanel JewelleryTowerPanel`,
  'allianceDuel.view': 'ADuelFightResult ADuelShowPanel ADuelSignUpPanel AllianceDuelPanel',
  allianceExercise: `
    AllianceExerciseEmbattlePanel AllianceExerciseRankPanel AllianceExerciseReachRewardPanel
    AllianceExerciseTopHpView AllianceWinPanel`,
  alliancegvg: `
    AllianceGvgFightPanel AllianceGvgGroupPanel AllianceGvgLogPanel AllianceGvgMainPanel AllianceGvgManualPanel
    AllianceGvgRoundPanel AllianceGvgSchedulePanel AllianceGvgSelPathPanel AllianceGvgTeamRankPanel
    AllianceGvgTeamSetPanel FightGvgFightLogPanel FightGvgGameResultPanel FightGvgResultPanel`,
  allianceMobilization: `
    AllianceMobilizationMainPanel AllianceMobiMIleLogPanel AllianceMobiMileStonePanel AllianceMobiRankPanel
    AllianceMobiWarorderPanel AllianceRankRewardPanel`,
  'anotherWorldBoss.view': 'AnotherWorldBossRankRewardPanel',
  'arena.view': 'AreanChallengePanel ArenaLogPanel ArenaPanel',
  'arenaNew.view': `
    ArenaCopyNewChallengePanel ArenaCopyNewLogPanel ArenaCopyNewRewardPanel ArenaCopyNewShopPanel
    ArenaNewChallengePanel ArenaNewFightResult ArenaNewLogPanel ArenaNewRankPanel ArenaNewRewardPanel
    ArenaNewStagePanel`,
  artifact: 'ArtifactInfoPanel ArtifactLogPanel ArtifactLvEffPanel ArtifactMainPanel ArtifactTipsPanel',
  attr: 'AttrShowPanel',
  bag: 'BagPanel',
  battleVision: 'BattleMapPanel BattleReportSharePanel BattleSpeedView',
  bestRank: 'BestRankMainView',
  'blessedLand.view': `
    BlessedLandMainPanel BlessedLandManagePanel BlessedLandRecordPanel BlessedLandResourceDetailPanel
    BlessedLandSearchPanel`,
  'boneEquip.view': `
    BoneAttrShowPanel BoneEquipBreakSuccessPanel BoneEquipResetPanel BoneEquipStarPanel
    BoneEquipStarSuccessPanel BoneEquipUpgradePanel`,
  'boneTreasure.view': 'BoneTreasureLotteryResultPanel BoneTreasureMainPanel',
  'boss.view': 'BossInfoPanel',
  'celebrateOpenServerActivity.view': 'CelebrateOpenServerActivityPanel',
  'chat.view': 'ChatFacePanel ChatGameLogPanel CommonChatPanel SystemBellPanel',
  'comic.view': 'ComicMainPanel',
  'common.view': 'CommonBuyTwoPanel CommonFailedPanel CommonPopTipsPanel',
  'commonActivity.shakeEgg': 'ShakeEggMainView',
  'commonActivity.shakeEgg.view': 'ShakeEggExhibitio ShakeEggRewardPop',
  'commonWarorder.view': 'CommonWarorderPanel',
  'crackdownPagoda.view': 'CrackdownPagodaPanel PagodaChooseAttrPanel',
  dailyOffer: 'DailyOfferPanel',
  dailyVideoGift: 'DailyVideoGiftPanel',
  dezarReal: `
    DezarRealAttrPreviewPanel DezarRealAttrShowPanel DezarRealBagPanel DezarRealChoosePanel
    DezarRealGuardTipPanel DezarRealMainPanel DezarRealResolvePanel DezarRealSuccessPanel DezarRealTipPanel
    DezarRealUpgradeMainPanel DezarRealZhenShenUpPanel`,
  disguise: 'DisguiseHeadPanel DisguiseItemTips DisguiseMainView DisguiseRolePanel DisguiseTitlePanel',
  'editor.view': 'CfgEditor EffectShowEditor MovieEditor SkillTestPanel SmallGMView',
  'element.view': `
    ElementActiveView ElementBossV ElementInfoV ElementLevelAddTip ElementLevelSucView ElementMainV ElementMeetV
    ElementTravelItemInfoV ElementTravelRewardV`,
  'elitemonster.view': `
    ElitemonsterAwakenAttrPanel EliteMonsterEditView EliteMonsterInfoView EliteMonsterLotteryRewardView
    EliteMonsterLotteryView ElitemonsterMainBottomPanel EliteMonsterRefreshView EliteMonsterSkillDetailView
    EliteMonsterSquadSwitchView EliteMonsterSuccess EliteMonsterSuitTipView EliteMonsterSuitView
    EliteMonsterUpLvSuccess`,
  'endlesstower.view': 'ComBossAttributePanel',
  'equip.view': 'EquipAwakePanel EquipEnhancePanel EquipEnhancePreviewPanel',
  fightArmor: `
    FightArmorActiveView FightArmorBagPanel FightArmorMainPanel FightArmorOtherPlayerPanel
    FightArmorStrengthPanel FightArmorStrengthSucPanel FightArmorSuitAttrTips FightArmorSuitEffectTips
    FightArmorTips`,
  'fightCopy.view': `
    CopyResultPanel CopyRewardPanel CopySweepPanel CopySweepRewardPanel FightBasePanel FightCopyEnterPanel`,
  fightResult: 'ArenaFightResultPanel BattleReplayResultPanel DuelFightResultPanel FightResultWinPanel',
  fishing: 'FishingMapView FishingNewFishView FishingReadyView FishingShowPeopleView FishingShowRewardView',
  'fishingChampionships.view': 'FishingChampionshipsMainPanel FishingPreviewPanel FishingRankRewPanel',
  fiveDayRecharge: 'FiveDayRechargePanel FiveDayRechargeSelectPanel',
  'fiveDaysWarorderSub.view': 'FiveDayWarorderMainPanel FiveDayWarorderRank2Panel',
  'flashSale.view': 'FlashSalePanel FlashSaleRankPanel',
  'forestBoss.view': `
    ForestBossDropLogPanel ForestBossEndPanel ForestBossFightPanel ForestBossInspirePanel ForestBossMainPanel
    ForestBossPrvLineBossPanel ForestBossPrvLineBossView ForestBossRecordPanel ForestBossTips1
    ForestBossTiredRelivePanel`,
  'functionopen.view': 'FunctionOpenEffPanel',
  'gatherActivity.view': `
    GatherActivityPanel GatherCPActivityPanel GatherEvaluatePanel GatherOfflinePlayerPanel GatherPreviewPanel
    GatherWelfarePanel`,
  'giftBag.view': 'GiftMainPanel',
  'giftBag.view.DailyGift': 'DailyGiftPanel',
  'giftBag.view.LifeLong': 'LifeLongCardPanel',
  'giftBag.view.MonthCard': 'MonthCardPanel',
  'giftBag.view.PrivilegeCard': 'PrivilegeCardPanel',
  glazedPagoda: 'CommonLotteryResultPanel GlazedPagodaEffectPanel GlazedPagodaMainPanel',
  globalChampionship: `
    GlobalChampionshipLookUpAlert GlobalChampionshipMainPanel GlobalChampionshipMallWarnPanel
    GlobalChampionshipPanel GlobalChampionshipRankPanel GlobalChampionshipRankRewardPanel
    GlobalChampionshipRewardPanel GlobalChampionshipShopPanel`,
  globalSoulTower: `
    GlobalSoulTowerJumpLayerByLayerPanel GlobalSoulTowerJumpLayerByPowerPanel GlobalSoulTowerPanel
    GlobalSoulTowerResultPanel`,
  'gm.view': 'GMView SendProtocalView',
  'goalActivity.view': 'GoalActivityMainPanel',
  'godOfCooker.view': `
    GodOfCookerLotteryChoosePanel GodOfCookerLotteryMainView GodOfCookerLotteryPanel
    GodOfCookerLotteryResultPanel`,
  'goldenHammer.view': 'GoldenHammerMainPanel GoldenShipMainPanel',
  'growGift.view': 'GrowGiftPanel',
  'guard.view': `
    GuardBuyViewPanel GuardDispatchPanel GuardDispatchSelectPanel GuardFreshPerPanel GuardInfoPanel
    GuardResetAlertV GuardShopPanel`,
  'guard.viewNew': `
    GuardActiveV GuardBagPanel GuardBreakResetAlertV GuardHelpFightSetPanel GuardInfoTips GuardLevelSucView
    GuardNewNewMainPanel GuardResetPanel GuardSelHelpFightPanel GuardSkillTip0 GuardSkillTip1 GuardStarCostV
    GuardStarSucV GuardStarV GuardStepSucV GuardWishV`,
  'guardActivity.view': 'GuardActivityMainPanel GuardDispatchSelectGuardPanel',
  'guardforeshow.view': 'GuardForeshowPanel',
  guardtalent: 'GuardTalentBagPanel GuardTalentPanel GuardTalentResetPanel GuardTalentTips',
  guardturnplate: 'GuardTurnplateActPanel GuardTurnplateActSelPanel',
  hellrode: `
    AchievementsPanel HellRodeDungeonPanel HellRodePanel HellRodeRankPanel HellRodeRankRewPanel HellRodeRewPanel`,
  'help.view': 'HelpDescPanel',
  hiddenweapon: 'HiddenWeaponPanel',
  'hiddenweapon.view': 'HiddenweaponActiveSucPanel HiddenweaponDetailPanel',
  hiddenWeaponLottery: 'HiddenWeaponLotteryPreviewPanel HiddenWeaponLotteryRewardPanel',
  'highActivity.view': 'HighActivityMainPanel',
  'horse.view': 'HorseMainPanel',
  inviteGift: 'InviteGiftPanel',
  'item.view': 'ItemCommonTipsPanel ItemPopViewPanel ItemSelectNumPanel ItemUseNumPanel ItemUsePanel',
  kelderChallenge: 'KelderMainView',
  kelderCollege: 'KelderCollegeMainPanel',
  'kelderWar.view': `
    KelderWarBattleProcessPanel KelderWarCaptureDetailInfoPanel KelderWarCityInfoPanel KelderWarDebuffPanel
    KelderWarEndPanel KelderWarEnterPanel KelderWarFightPanel KelderWarGamePanel KelderWarGoNextAlert
    KelderWarInspirePanel KelderWarIntroducePanel KelderWarMainPanel KelderWarRankPanel KelderWarReportPanel
    KelderWarScorePanel KelderWarScoreShopPanel KelderWarSituationPanel KelderWarWorldMapPanel`,
  'kfLadder.view': `
    KF3V3ActivityAlert KF3V3LastRankPanel KFLadderCrossRankPanel KFLadderFightEndPanel KFLadderFightPanel
    KFLadderFightReportPanel KFLadderMainPanel KFLadderPointPanel KFLadderRankPanel KFLadderRankRewardPanel
    KFLadderRecordPanel KFLadderSeasonStagePanel`,
  lingBing: `
    LingBingBossPanel LingBingBossSuccessPanel LingBingEndPanel LingBingLootPanel LingBingMainPanel
    LingBingRecordPanel LingBingRewardPanel LingBingSuccessPanel`,
  'lode.view': `
    LodeFightWinPanel LodeGatherPanel LodeInfoListPanel LodeItemTipsPanel LodeLogPanel LodeMainPanel
    LodePlunderListPanel LodePlunderPanel LodeRevengeWinPanel LodeTypeInfoPanel`,
  'loopParty.view': 'LoopPartyMainPanel',
  lotteryCommon: 'LotteryContentShowPanel',
  'mail.view': 'MailPanel MailWinPanel',
  'mall.view': 'MallBuyTipsPanel MallMainPanel MallTishenPanel',
  'miniGame.view': 'MiniGamePanel',
  'miracleManual.view': 'HeroBreakEffectPanel',
  'mostHero.view': 'MostHeroMainView',
  'mysteryStore.view': 'MysteryStoreMainPanel',
  'newBox.view': 'NewBoxSpeedPanel NewBoxUpgradePanel NewBoxUpgradeVideoPanel',
  nineExamination: `
    NineExaminationMainPanel NineExaminationMissionPanel NineExaminationOpenBoxPanel NineExaminationRewardPanel`,
  'noobGift.view': 'NoobGiftMainPanel',
  'otherPlayerInfo.view': `
    LookDeityEquipPanel LookGuardNewPanel LookRunePanel OtherPlayerInfoMainPanel
    OtherPlayerWingRefinePreViewPanel`,
  peakMatch: `
    PeakMatchAchiveRewardPanel PeakMatchFightEndPanel PeakMatchLogPanel PeakMatchMainPanel PeakMatchRankPanel
    PeakMatchRankRewardPanel PeakMatchShopPanel`,
  'personBoss.views': 'PersonBossFightPanel PersonBossPagePanel',
  'pushGift.view': 'PushGiftPanel',
  puzzleGame: 'PuzzleGameMainPanel PuzzleGameShowTaskPanel PuzzleGameTaskPanel',
  'quirkyExperience.view': 'QuirkyDispealPanel QuirkyExperienceMainPanel QuirkyRewardPanel',
  'raceTower.view': 'RaceTowerMainPanel RaceTowerWinPanel',
  'rank.view': 'CommonRankPanel',
  rechargeactivity: 'RechargeActivityPanel',
  rechargeRebate: 'InnerCoinExchangePanel RechargeRebateMainPanel',
  rune: `
    DivinePowerDetailsPanel DivinePowerGetPanel DivinePowerStampPanel DivinePowerSuitPanel
    DivinePowerUpStepPanel RuneComparePanel RunePanel SatoriPanel TalentOneRewPanel TalentTenRewPanel`,
  'selfPackage.view': 'SelfPackageMainPanel SelfSelectPackagePanel',
  'serverOpenActivity.view': 'ServerOpenActivityMainPanel',
  'setting.view': `
    CDkeyPanel ChangeNamePanel GameCirclePanel LoginSelectLang NoticePanel OfficialAccountPanel RemindPanel
    SelectServerPanel SettingDezarPanel SettingDezarPreviewPanel SettingMainPanel TTRewardPanel
    UserAgreementPanel`,
  'signWarorder.view': 'SignWarorderPanel SignWarorderPreviewPanel',
  soulLoopIntimacy: 'SoulLoopIntimacyView',
  soulRoad: 'SoulRoadChallengePanel SoulRoadPanel',
  'talentdis.view': 'TalentdisMainV',
  'team.view': 'TeamApplyPanel TeamBeInvitePanel TeamConfirmPanel TeamInvitePanel TeamJoinPanel TeamPanel',
  test: 'GraphicTestPanel SpineTestPanel',
  'thirtyDaySign.view': 'ThirtyDaySignMainPanel',
  'thumbs.view': 'NpcDialogPanel ThumbsMainPanel',
  tip: 'AddAttrTipView AttrTipView CommonTipView SkillTipView TipPanel',
  treasure: 'SearchTreasure SearchTreasureMainPanel SearchTreasurePop',
  'treasurebowl.view': 'TreasureBowlPanel',
  'treasureBox.view': 'TreasureBoxDelegatePanel TreasureBoxRewardPanel',
  tugWar: `
    TugWarAttackPanel TugWarChallengePanel TugWarFightEndPanel TugWarFightPanel TugWarFormationPanel
    TugWarLogPanel TugWarRewardPanel TugWarSelectGuardPanel TugWarStagePanel TugWarWatchTeamPanel`,
  varrowRoad: 'VarrowRoadDungeonPanel VarrowRoadPanel VarrowRoadRewardPanel',
  'warorder.view': 'WarorderMainPanel',
  weekendweal: 'WeekendWealPanel',
  'weekGift.view': 'WeekendGiftPanel',
  wildRank: 'WildRankMainPanel',
  'wingRefine.view': 'WingRefinePanel WingRefinePreViewPanel WingRefineSuccessPanel',
};
