import { say } from '../kit';

/** What players call the screens that they meet first, by class. */
export const screenTitles: Record<string, string | undefined> = {
  AllianceMainPanel: say('联盟', 'Alliance'),
  ArenaPanel: say('竞技场', 'Arena'),
  CommonChatPanel: say('世界聊天', 'World Chat'),
  CommonWarorderPanel: say('围猎战令', 'Hunting Pass'),
  ElitemonsterMainBottomPanel: say('精英怪物', 'Elite Monsters'),
  FlashSalePanel: say('限时特卖', 'Flash Sale'),
  ForestBossMainPanel: say('野外首领', 'Field Boss'),
  GatherCPActivityPanel: say('相聚有礼', 'Together'),
  GoldenHammerMainPanel: say('黄金锤', 'Golden Hammer'),
  GuardNewNewMainPanel: say('守护', 'Guard'),
  HorseMainPanel: say('坐骑', 'Mount'),
  InnerCoinExchangePanel: say('兑换礼券', 'Vouchers'),
  MailPanel: say('邮件', 'Mail'),
  PersonBossPagePanel: say('个人首领', 'Personal Boss'),
  RaceTowerMainPanel: say('限时赛塔', 'Tower Race'),
  RunePanel: say('符文', 'Rune'),
  SoulRoadPanel: say('征途', 'The Long Road'),
  WeekendGiftPanel: say('周末礼包', 'Weekend Gifts'),
  WeekendWealPanel: say('周末福利', 'Weekend Treats'),
};
