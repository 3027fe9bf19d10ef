/*
 * Builds the fishing panel with its five tabs. Page functions turn the model's current state and
 * the config tables into rows, tiles and buttons, while taps go out as requests through the
 * control or its protocol. The board watches control events for news of the outcome, so the pages
 * keep no copy of the player's progress. The one choice held here is the fish to summon, which
 * goes to the model when a round starts. Tabs and pass tracks count from 0 in this code and from 1
 * in the events and requests.
 */
import { BagModel } from 'com/game/bag/model/BagModel';
import { FishingMapControl } from 'com/game/fishing/control/FishingMapControl';
import { FishequipmentLevelResourceCfgObj } from 'com/game/fishingChampionships/cfg/FishequipmentLevelResourceCfgObj';
import { FishhandBookResourceCfg } from 'com/game/fishingChampionships/cfg/FishhandBookResourceCfg';
import { FishionChampionshipsCfg } from 'com/game/fishingChampionships/cfg/FishionChampionshipsCfg';
import { FishKindResourceCfg } from 'com/game/fishingChampionships/cfg/FishKindResourceCfg';
import { FishTypeHandbookResourceCfgObj } from 'com/game/fishingChampionships/cfg/FishTypeHandbookResourceCfgObj';
import { FishingChampionshipsControl } from 'com/game/fishingChampionships/control/FishingChampionshipsControl';
import { FishingChampionshipsHandbookState as Entry, FishingActivity } from 'com/game/fishingChampionships/enum/codes';
import { FishingChampionshipsEquipmentType as Tool } from 'com/game/fishingChampionships/enum/FishingChampionshipsEquipmentType';
import { FishingChampionshipsSeasonType as Season } from 'com/game/fishingChampionships/enum/FishingChampionshipsSeasonType';
import { FishingChampionshipsModel } from 'com/game/fishingChampionships/model/FishingChampionshipsModel';
import { packsTab, rewardOf, watchActivities } from '../activities/tabs';
import { heldDrawTab } from '../guardActivity/heldDrawTab';
import { type Block, board, diamonds, levelText, type Page, type Row, type Screen, say, track } from '../kit';
import { payButton } from '../mall/shop';

export const PEARL = 31206001;
const RAFFLE_FUNCTION = 31233;
const { FISHING, GIFTS, PASS } = FishingActivity;
/**
 * The pass tracks, counted from 0. Calls that count from 1 get `line + 1`.
 */
const TRACKS = [0, 1, 2];

/**
 * A function, so that `ins` is read at each use and not while the modules are still loading.
 */
const model = () => FishingChampionshipsModel.ins;
const control = () => FishingChampionshipsControl.ins;

export const FishingChampionshipsMainPanel = board((screen, opening?: { tab: number } | null) => {
  screen.watch(control(), 'ON_FISH_INFO_CHANGE', 'FISH_WAR_UP');
  // The event counts tabs from 1: tab 2 shows index 1, the tackle.
  screen.listen(control(), 'FISH_TAB_UP', (tab: number) => screen.showTab(tab - 1));
  // Set up once with the board, not in `gifts`, which runs anew for each page.
  const raffle = heldDrawTab(screen, RAFFLE_FUNCTION, model(), false);
  const gifts = (): Page => {
    const packs = packsTab(screen, GIFTS).page();
    // Until the raffle opens, the tab shows the packs under a hint. Afterwards the raffle's page
    // leads and the packs' rows follow its own.
    if (!model().getLotteryIsCanLRew())
      return { ...packs, lines: [say('升级渔具后开放抽奖', 'Better tackle opens the raffle.')] };
    const draw = raffle.page();
    // Only the rows of the packs are taken over; all other fields come from the raffle's page.
    return { ...draw, rows: [...(draw.rows ?? []), ...(packs.rows ?? [])] };
  };
  // The caller's `tab` counts from 1 as well, and without one the first tab opens.
  return {
    title: say('钓鱼大赛', 'Fishing'),
    currencies: [PEARL, model().treasureItemId],
    tab: (opening?.tab ?? 1) - 1,
    tabs: [
      { label: say('钓鱼', 'Fish'), dot: model().checkCanFight(), page: () => fishingPage(screen) },
      {
        label: say('渔具', 'Tackle'),
        page: () => ({ rows: [Tool.FISHING_LINE, Tool.FISHHOOK, Tool.FISH_DROP].map(toolRow) }),
      },
      { label: say('图鉴', 'Book'), dot: model().checkHandbookCanReceive(), page: handbookPage },
      { label: say('战令', 'Pass'), dot: model().checkWarorderAllIsRed(), page: () => passPage(screen) },
      {
        label: say('礼包', 'Gifts'),
        dot: model().checkSuitShopRedPoint() || model().checkRaffleRedPoint(),
        page: gifts,
      },
    ],
    onOpen: () => FishingMapControl.ins.res.loadReady(),
    onClose: () => model().showReward(),
  };
});

function fishingPage({ keep }: Screen): Page {
  const bait = control().summonItemId;
  const hasBait = BagModel.ins.getItemNumByModelId(bait) > 0;
  // Kept by the screen, so the choice outlives a rebuild of the page. 0 means that no fish is
  // chosen.
  const summoned = keep('summoned', 0);
  // When the last bait is gone the choice falls away; otherwise `start` would offer an item the
  // player no longer has.
  if (!hasBait) summoned.value = 0;
  const start = () => {
    // Set before the fight is asked for, and also when it is 0, which wipes the fish of an earlier
    // round.
    model().summonFishId = summoned.value;
    // The map tells what the round costs: one bait with a summoned fish, empty without.
    control().fight(1, false, new Map(summoned.value ? [[bait, 1]] : []));
  };
  return {
    lines: [
      { label: say('体力', 'Energy'), value: model().smPlayerFishInfo?.fishPower ?? 0 },
      { label: say('季节', 'Season'), value: Season.getChName(model().curSeason) ?? '' },
      { label: say('深度', 'Depth'), value: say(`${model().fishingDepth}米`, `${model().fishingDepth} m`) },
    ],
    rows: model()
      .getCanSummonFishCfgs()
      .map(({ id, name, iconResource }) => {
        const chosen = summoned.value === id;
        const label = chosen ? say('取消', 'Cancel') : say('召唤', 'Summon');
        // A second tap on the chosen fish takes the choice back; a tap on another fish replaces
        // it.
        const tap = () => (summoned.value = chosen ? 0 : id);
        return {
          name,
          icon: iconResource,
          chosen,
          costs: [[bait, 1]],
          button: { label, enabled: hasBait, quiet: true, tap },
        };
      }),
    buttons: [
      { label: say('试玩', 'Try'), quiet: true, tap: () => FishingMapControl.ins.openTryFishing() },
      { label: say('开始', 'Start'), enabled: model().checkCanFight(), tap: start },
    ],
  };
}

function toolRow(type: number): Row {
  const level = model().getEquipmentLevel(type);
  // `next` is undefined at the highest level. The row then shows no arrow, no cost and the label
  // 'Max'.
  const [now, next] = [level, level + 1].map((each) => FishequipmentLevelResourceCfgObj.ins.getCfg(type, each));
  // The order follows the tool types, which count from 1: type 2 takes index 1, 'Width'.
  const effect = [say('深度', 'Depth'), say('宽度', 'Width'), say('可钓数量', 'Fish carried')][type - 1];
  // Asked only while there is a next level, so a tool at its maximum does not call for a longer
  // line.
  const needsLine = next && !model().isSatisfyUpgradeCondition(type);
  return {
    name: `${Tool.getChName(type)} ${levelText(level)}`,
    note: `${effect} ${now?.effect}${next ? ` → ${next.effect}` : ''}`,
    lines: [needsLine && { text: say('需要更长的鱼线', 'Needs a longer line'), tone: 'bad' }],
    costs: [next && [PEARL, next.consume]],
    button: {
      label: next ? say('升级', 'Upgrade') : say('满级', 'Max'),
      enabled: model().isSatisfyUpgradeCondition(type),
      repeats: true,
      // Sends the request and changes nothing here; the row shows the new level once the model has
      // it.
      tap: () => control().protocol.cmFishUpLevelEquipment(FISHING, type),
    },
  };
}

function handbookPage(): Page {
  const { smPlayerFishInfo: info, starNum, activitySubId } = model();
  // The goals count stars over the whole book, and a claim names its goal in a list of ids.
  const stars = FishhandBookResourceCfg.ins.getCfgs(activitySubId).map(({ id, star, reward }) => ({
    name: say(`收集${star}星`, `Collect ${star} stars`),
    progress: [starNum, star] as const,
    prizes: [{ rewards: rewardOf(reward), claimed: info?.handBookStarRewardList.includes(id) ?? false }],
    claim: () => control().protocol.cmFishHandBookGainStarReward(FISHING, [id]),
  }));
  // The position gives the type: 'Fishes' is type 1 and 'Other' type 4. Moving a name would put it
  // over another type's tiles.
  const types = [say('鱼类', 'Fishes'), say('角色', 'Characters'), say('宝箱', 'Chests'), say('其他', 'Other')];
  return { rows: [...types.flatMap((name, i) => handbookSection(name, i + 1)), ...track(stars).rows] };
}

function handbookSection(name: string, type: number): Block[] {
  const { protocol } = control();
  const tiles = FishKindResourceCfg.ins.getCfgsByType(type).map(({ id, name, iconResource, star }) => {
    const state = model().handbookState(id);
    const dot = state === Entry.unlock_can_receive;
    // Tiles without a waiting reward can be tapped too, but send nothing.
    const tap = () => dot && protocol.cmFishHandBookGainLightReward(FISHING, id);
    return { icon: iconResource, label: name, quality: star, dim: state === Entry.lock, dot, tap };
  });
  // A type may have no goal for this activity; the section then ends with its tiles.
  const goal = FishTypeHandbookResourceCfgObj.ins.getCfg(type, model().activitySubId);
  // Holds ids of goals, not of fish. No entry for the type means that nothing has been claimed.
  const taken = model().smPlayerFishInfo?.handBookCatchRewardList.get(type) ?? [];
  const step = goal && {
    name: say(`钓到${goal.catchType}种`, `Kinds to catch: ${goal.catchType}`),
    progress: [model().getTypeCatchNum(type), goal.catchType] as const,
    prizes: [{ rewards: rewardOf(goal.reward), claimed: taken.includes(goal.id) }],
    claim: () => protocol.cmFishHandBookGainCatchReward(FISHING, type, goal.id),
  };
  return [{ text: name, tone: 'heading' }, { tiles }, ...track(step ? [step] : []).rows];
}

function passPage(screen: Screen): Page {
  const activities = watchActivities(screen);
  const score = activities.GetInfoDicByActivityId(FISHING)?.activityScore ?? 0;
  // The request names a track but no tier, so the row that was tapped does not reach the server.
  const claim = (line: number) => control().sendFishWarOrderGainReward(PASS, line + 1);
  const tiers = FishionChampionshipsCfg.ins
    .getFishWarOrderResArr(activities.getActivityResIdByActId(PASS))
    .map((tier) => {
      // The model keeps one gift id for a track, and tiers up to that id count as claimed. This
      // needs ids that rise with the tiers.
      const prizes = TRACKS.map((line) => ({
        rewards: rewardOf(tier[model().getRewardCfgName(line + 1) ?? 'commonReward']),
        claimed: model().getWarorderGetGiftId(line) >= tier.id,
        locked: !model().getIsUnlockGift(line),
      }));
      return {
        name: say(`第${tier.level}级`, `Tier ${tier.level}`),
        progress: [score, tier.condition] as const,
        prizes,
        // Sends one request for each open track whose prize on this tier is unclaimed: with the
        // third track locked and nothing claimed, two requests.
        claim: () => TRACKS.filter((line) => !prizes[line].claimed && !prizes[line].locked).map(claim),
      };
    });
  // The extra chests are claimed through the first track, and their row appears only when there is
  // at least one.
  const boxes = model().checkWarorderOtherBoxGetNum();
  const extra = {
    name: say(`额外宝箱 ×${boxes}`, `Extra chests ×${boxes}`),
    button: { label: say('领取', 'Claim'), tap: () => claim(0) },
  };
  return {
    rows: [...TRACKS.map((line) => trackOnSale(screen, line)), boxes > 0 && extra, ...track(tiers).rows],
  };
}

function trackOnSale(screen: Screen, line: number): Row | null {
  // False for an open track, and possibly empty for one without a price; either way the row is
  // left out.
  const cost = !model().getIsUnlockGift(line) && model().getUnlockGiftCost(line);
  if (!cost) return null;
  // The type of the cost tells the way to pay: a string is a product id for a real purchase, an
  // object holds a price in diamonds and the config to buy.
  if (typeof cost === 'string')
    return { name: say('解锁至尊奖励', 'Unlock the apex rewards'), button: payButton(screen, Number(cost)) };
  const tap = () => control().sendBuyWarorder(PASS, cost.cfg.id);
  return { name: say('解锁精英奖励', 'Unlock the elite rewards'), button: { label: diamonds(cost.num), tap } };
}
