/*
 * Builds the screens of the gathering activities from two models. Each screen gets its model
 * through `watch` together with the event that announces a change. Claims and draws are only sent
 * as requests; no count is changed here, so a button's new state comes from the model. The first
 * panel lists the activities, and its dot for the welfare entry sums up the dots inside the
 * welfare panel.
 */
import { pageAddress } from 'app';
import { GlobalData } from 'com/game/common/data/GlobalData';
import { GatherActivityModel } from 'com/game/gatherActivity/model/GatherActivityModel';
import { GatherOfflinePlayerModel } from 'com/game/gatherActivity/model/GatherOfflinePlayerModel';
import { GatherActivityProtocol } from 'com/game/gatherActivity/protocol/GatherActivityProtocol';
import { GiftBagControl } from 'com/game/giftBag/control/GiftBagControl';
import type { MassTeamVO } from 'com/zkProtocol/masswelfare';
import { functionRow } from '../activities/functionRow';
import { board, dialog, OVER_MAIN, type Page, type Screens, say } from '../kit';

const [WELFARE, RECALL] = [31202, 31204];
/**
 * These numbers are sent with a draw to say which team it is for.
 */
const [OWN_TEAM, JOINED_TEAM] = [1, 2];

const GatherActivityPanel = board(({ watch }) => {
  const model = watch(GatherActivityModel.ins, 'UPDATE_WELFARE');
  // The same three checks put the dots on the tabs of GatherWelfarePanel. A new reason for a dot
  // there has to be added here too, or the entry will not show it.
  const hasWelfare = model.checkMyTeamRed() || model.checkJoinTeamRed() || model.checkExtraRewardRed();
  return {
    title: say('相聚有礼', 'Together'),
    rows: model.curShowBtnIds.map((id) => ({
      ...functionRow(id, id === RECALL ? () => GiftBagControl.ins.OpenGiftPanelById(id) : undefined),
      dot: id === WELFARE && hasWelfare,
    })),
  };
});

const GatherWelfarePanel = board(({ watch }) => {
  const model = watch(GatherActivityModel.ins, 'UPDATE_WELFARE');
  // Before the server has told anything there are no teams and no draws, so both draw buttons are
  // disabled.
  const { myTeamVO, joinTeamVO, selfDrawTime = 0, joinDrawTime = 0 } = model.welfareInfo ?? {};
  const canClaim = model.checkExtraRewardRed();
  const joinReward = {
    label: say('入队奖励', 'Join reward'),
    enabled: canClaim,
    dot: canClaim,
    tap: () => GatherActivityProtocol.ins.reqJoinReward(),
  };
  return {
    title: say('集结福利', 'Team Treats'),
    tabs: [
      {
        label: say('我的队伍', 'My team'),
        dot: model.checkMyTeamRed(),
        page: () => ({ rows: memberRows(myTeamVO), buttons: [drawButton(OWN_TEAM, selfDrawTime)] }),
      },
      {
        label: say('加入的队伍', 'Joined team'),
        dot: model.checkJoinTeamRed() || canClaim,
        // The join reward can be claimed on this tab alone, which is why canClaim counts towards
        // its dot and not towards that of the other tab.
        page: () => ({ rows: memberRows(joinTeamVO), buttons: [joinReward, drawButton(JOINED_TEAM, joinDrawTime)] }),
      },
    ],
  };
}, OVER_MAIN);

const GatherOfflinePlayerPanel = dialog(({ watch }) => {
  const model = watch(GatherOfflinePlayerModel.ins, 'UPDATE_FRIEND_RECALL');
  return {
    title: say('好友召回', 'Call Friends Back'),
    lines: [
      { label: say('今日召回', 'Called back today'), value: model.getRecallCount() },
      { label: say('已领奖励', 'Rewards taken'), value: model.hadGetRewardList().length },
    ],
    rows: model.getFreindList(),
    empty: say('暂时没有需要召回的好友', 'None of your friends is away'),
  };
});

const GatherCPActivityPanel = dialog(({ watch, countdown }) => ({
  title: say('联动活动', 'Guest Events'),
  rows: watch(GatherActivityModel.ins, 'UPDATE_CP_ACTIVITY')
    .getCPList()
    .map(({ vo, cfg }) => ({
      name: cfg.name,
      note: countdown(vo.endTime),
      dot: vo.red,
      button: { label: say('去看看', 'Visit'), tap: () => openPage(vo.url) },
    })),
}));

/** Beside the game's own page, where there is one. */
function openPage(path: string) {
  // A relative path is resolved against the address of the page: "event/a.html" beside
  // "/game/index.html" becomes "/game/event/a.html". Without a page address the tap does nothing.
  const address = pageAddress();
  if (address) GlobalData.ins.onLink(new URL(path, address).href);
}

/**
 * Puts the leader first and the members after. A missing team gives a single empty entry, which
 * passes through as no row. The leader is recognised by identity, not by id.
 */
function memberRows(team?: MassTeamVO | null): Page['rows'] {
  return [team?.leader, ...(team?.members ?? [])].map(
    (member) =>
      member && {
        name: member.name,
        head: { id: member.playerId, dezarType: member.deZarType, headDisguise: member.headDisguise },
        value: member === team?.leader ? say('队长', 'Leader') : undefined,
      },
  );
}

/**
 * `left` is both the number on the label and the condition: at 0 the button still shows but cannot
 * be tapped.
 */
function drawButton(team: number, left: number) {
  return {
    label: say(`抽奖 (${left})`, `Draw (${left})`),
    enabled: left > 0,
    tap: () => GatherActivityProtocol.ins.reqRaffle(team),
  };
}

export default {
  'sub.gatherActivity.view.GatherActivityPanel': GatherActivityPanel,
  'sub.gatherActivity.view.GatherWelfarePanel': GatherWelfarePanel,
  'sub.gatherActivity.view.GatherOfflinePlayerPanel': GatherOfflinePlayerPanel,
  'sub.gatherActivity.view.GatherCPActivityPanel': GatherCPActivityPanel,
} satisfies Screens;
