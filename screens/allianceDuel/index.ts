import { BadgeEnum } from 'com/badge/BadgeEnum';
import { AllianceDuelControl } from 'com/game/allianceDuel/control/AllianceDuelControl';
import { AllianceDuelConst as Const } from 'com/game/allianceDuel/model/AllianceDuelConst';
import { AllianceDuelModel } from 'com/game/allianceDuel/model/AllianceDuelModel';
import type { SM_BrawlingFightResult } from 'com/zkProtocol/alliancebrawling';
import type { BrawlingMemberVO } from 'com/zkProtocol/model';
import { calendarEntrances, iconOf } from '../alliance/entrances';
import { power } from '../arena/parts';
import { board, type Description, type Row, result, type Screens, say } from '../kit';

const CALENDAR_ROW = 30010100;

const title = () => say('联盟对决', 'Alliance Duel');

calendarEntrances.set(CALENDAR_ROW, {
  name: title,
  icon: iconOf(31025),
  badge: BadgeEnum.ALLIANCE_DUEL,
  open: () => AllianceDuelControl.ins.openEnterPanel(),
});

/** It follows the phase, whichever of its three names it was opened by. */
const DuelPanel = board((screen) => {
  screen.watch(AllianceDuelControl.ins, Const.ON_INFO_UPDATE);
  const { curState, nextTimeSec } = AllianceDuelModel.ins;
  const page = ((curState === Const.STATE_FIGHT || curState === Const.STATE_END_SHOW) && pairing()) || signUp();
  const phase = { label: phaseName(curState), value: screen.countdown(nextTimeSec * 1000) };
  return { ...page, title: title(), lines: [phase, ...(page.lines ?? [])] };
});

function phaseName(state: number): string {
  const names: Record<number, string> = {
    [Const.STATE_SIGN_UP]: say('报名中', 'Sign-up'),
    [Const.STATE_MATCH]: say('匹配中', 'Pairing'),
    [Const.STATE_FIGHT]: say('战斗中', 'Fights'),
    [Const.STATE_END_SHOW]: say('战果', 'Results'),
  };
  return names[state] ?? say('下次报名', 'Next sign-up');
}

function signUp(): Description {
  const model = AllianceDuelModel.ins;
  const canSignUp = model.checkSignUpRed();
  return {
    rows: [],
    empty: model.isAlreadySignUp
      ? say('联盟已报名', 'Your alliance has signed up')
      : say('联盟未报名', 'Not signed up'),
    buttons: [
      {
        label: say('报名', 'Sign up'),
        enabled: canSignUp,
        dot: canSignUp,
        tap: () => AllianceDuelControl.ins.protocol.cmBrawlingSingup(),
      },
    ],
  };
}

function pairing(): Description | null {
  const model = AllianceDuelModel.ins;
  const { selfDuelInfo: own, otherDuelInfo: other } = model;
  if (!own) return null;
  const ownRow = (member: BrawlingMemberVO) => ({ ...memberRow(member), value: model.getScore(member.playerId) });
  return {
    lines: [
      { label: `${own.name} - ${other?.name ?? say('轮空', 'Bye')}`, value: `${own.score} : ${other?.score ?? 0}` },
      model.curState === Const.STATE_FIGHT && {
        label: say('剩余次数', 'Fights left'),
        value: model.selfRemainFightTimes,
      },
    ],
    tabs: [
      other && { label: say('对手', 'Rivals'), page: () => ({ rows: other.members.map(rivalRow) }) },
      { label: say('我方', 'Our side'), page: () => ({ rows: own.members.map(ownRow) }) },
    ],
  };
}

function memberRow({ playerId, name, fightPower, headVO }: BrawlingMemberVO): Row {
  const head = { id: playerId, headDisguise: headVO?.currHead, dezarType: headVO?.dezarType };
  return { head, name, note: power(fightPower) };
}

function rivalRow(rival: BrawlingMemberVO): Row {
  const { curState, starArr, lifeMaxTimes, selfRemainFightTimes } = AllianceDuelModel.ins;
  const stars = starArr.find(({ min, max }) => min <= rival.rank && rival.rank <= max)?.starNum ?? 0;
  const lives = lifeMaxTimes - rival.loseCount;
  return {
    ...memberRow(rival),
    lines: [{ text: say(`${stars}星  生命 ${lives}`, `Stars ${stars}, lives ${lives}`), tone: 'faint' }],
    button: curState === Const.STATE_FIGHT && {
      label: say('挑战', 'Fight'),
      enabled: lives > 0 && selfRemainFightTimes > 0,
      tap: () => AllianceDuelControl.ins.protocol.cmBrawlingFight(rival.playerId),
    },
  };
}

const ADuelFightResult = result((_, { result: fight }: { result: SM_BrawlingFightResult }) => ({
  won: fight.win,
  lines: [`${fight.playerShowVo?.name} - ${fight.target?.name}`, `${say('星数', 'Stars')} +${fight.score}`],
  rewards: fight.tipMesgs.map(({ itemModelId, num }) => [itemModelId, num] as const),
}));

export default {
  'sub.allianceDuel.view.ADuelSignUpPanel': DuelPanel,
  'sub.allianceDuel.view.AllianceDuelPanel': DuelPanel,
  'sub.allianceDuel.view.ADuelShowPanel': DuelPanel,
  'sub.allianceDuel.view.ADuelFightResult': ADuelFightResult,
} satisfies Screens;
