/*
 * Shows the outcome of a duel, with a button to look at the opponent and a way out of the fight on
 * closing.
 */
import { FightResult } from 'com/game/battleVision/constant/codes';
import { DuelControl } from 'com/game/duel/DuelControl';
import { leaveFight, link } from '../arena/parts';
import { result, type Screens, say } from '../kit';

const DuelFightResultPanel = result(({ close }) => {
  const duel = DuelControl.ins.GetModel().duelResult;
  // Without a result or an opponent there is nothing to show, and the lines below rely on
  // targetVO.
  if (!duel?.targetVO) return null;
  const { selfVO, targetVO } = duel;
  // Closes the result first, then asks for the opponent kept from this duel.
  const showOpponent = () => {
    close();
    DuelControl.ins.CheckDuelTarget(targetVO);
  };
  return {
    won: duel.result === FightResult.WIN,
    lines: [`${selfVO?.name} vs ${targetVO.name}`],
    buttons: [link(say('查看对手', 'Opponent'), showOpponent)],
    onClose: leaveFight,
  };
});

export default { 'sub.fightResult.DuelFightResultPanel': DuelFightResultPanel } satisfies Screens;
