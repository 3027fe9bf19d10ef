/** What the main edition shows below its login screen. The last lines but two are the publisher's own data. */
export const legalLines = [
  '健康游戏忠告',
  '抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。',
  '适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。',
  '请合理控制游戏时间，本游戏适合16周岁及以上的用户使用',
  '《一锤宝箱》　批准文号：以出版公示为准',
  '著作权人：一锤宝箱项目组　出版物号：以出版公示为准',
  '出版单位：以出版公示为准',
  '本公司积极履行网络游戏行业防沉迷自律公约',
  '未成年人充值消费须经监护人同意',
];

/** Channel → ids of the legal texts that it has of its own; "main" for the other channels of the main edition. */
export const channelLines: Record<string, number[]> = {
  1016413: [40025, 40026, 40027, 40028, 40029],
  1016636: [40030, 40031, 40032, 40033, 40034],
  main: [30069, 30023, 30025, 30032, 30070, 30034],
};

/** The age-suitability notice. */
export const ageNotice = [
  '1、本游戏是一款放置类角色扮演游戏，适用于年满16周岁及以上的用户，建议未成年人在家长监护下使用游戏产品。',
  '2、玩家在游戏中敲开宝箱、更换装备、培养伙伴，并跟随剧情一步步挑战新的关卡。游戏中有基于文字的陌生人社交系统，社交系统的管理遵循相关法律法规。',
  '3、本游戏中有用户实名认证系统，认证为未成年人的用户将接受以下管理：未满8周岁的用户不能付费；8周岁以上未满16周岁的用户，单次充值金额不得超过50元人民币，每月充值金额累计不得超过200元人民币；16周岁以上未满18周岁的用户，单次充值金额不得超过100元人民币，每月充值金额累计不得超过400元人民币。未成年人用户仅可在周五、周六、周日和法定节假日每日20时至21时进行游戏。',
  '4、游戏以宝箱大陆的冒险为主题，画面明快可爱。玩家需要合理搭配装备和伙伴，并与其他玩家组队协作，有助于锻炼策略思维和团队合作精神。',
].join('\n');

/** Its short form in all other languages: the rules for minors in it are those of one country. */
export const foreignAgeNotice =
  'This game is meant for players of 16 and older. Younger ones should ask their parents first.';
