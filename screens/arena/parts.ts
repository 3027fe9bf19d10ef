import type { Pair } from 'ResourceSystem/row';
import type { long } from 'com/common/connect/utils/long';
import { ArenaModel } from 'com/game/arena/model/ArenaModel';
import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import type { PlayerHeadVO } from 'com/zkProtocol/disguise';
import { amount, type Block, type Button, type Goods, type Head, type Page, type Row, result, say } from '../kit';
import type { Outcome } from '../kit/readyMade';
import type { Visit } from '../kit/Visit';

/** What the screens of the arenas, the tug of war and the peak match have in common. */

/** The kind of reward that a season's end pays. */
export const SEASON_REWARD = 1;
const LAST_RANK = 9999;

interface Shown extends Omit<Head, 'id'> {
  playerId: long;
}

export function headOf({ playerId, serverId, headDisguise, headUrl, dezarType }: Shown): Head {
  return { id: playerId, serverId, headDisguise, headUrl, dezarType };
}

export function wornHead(worn: PlayerHeadVO | null, id?: long | null): Head {
  return { id, headDisguise: worn?.currHead, headUrl: worn?.headUrl, dezarType: worn?.dezarType };
}

/** A blue button that leads to another screen of the mode. */
export function link(label: string, tap: () => unknown, dot = false): Button {
  return { label, tap, dot, quiet: true };
}

export function power(battleScore: number | long): string {
  return say(`战力 ${amount(battleScore)}`, `Power ${amount(battleScore)}`);
}

/** The player's part in a fight of a log. */
export function role(isDefence: boolean): string {
  return isDefence ? say('防守', 'Defence') : say('进攻', 'Attack');
}

export function signed(change: number): string {
  return change > 0 ? `+${change}` : String(change);
}

export function opponent(
  shown: Shown & { battleScore: long },
  name: string,
  score: number | long,
  challenge: () => unknown,
): Row {
  return {
    name,
    head: headOf(shown),
    note: `${power(shown.battleScore)}  ${say('积分', 'Score')} ${amount(score)}`,
    button: { label: say('挑战', 'Challenge'), tap: challenge },
  };
}

export function standing(stage: string, score: number | long, rank: number): Block {
  return {
    label: `${stage} · ${say(`第${rank}名`, `Rank ${rank}`)}`,
    value: `${say('积分', 'Score')} ${amount(score)}`,
  };
}

export function tickets(count: number, limit?: number): Block {
  return { label: say('挑战次数', 'Tickets'), value: limit ? `${count}/${limit}` : count };
}

export function seasonLeft({ watch, countdown }: Visit, type: number): Block {
  const model = watch(ArenaModel.ins, 'UPDATA_SEASON_TIME_INFO');
  const season = model.seasonTimeInfoMap?.get(type);
  if (!season || !model.IsInValidTime(type)) return { text: say('赛季已结束', 'The season is over'), tone: 'bad' };
  return { label: say('赛季剩余', 'Season ends in'), value: countdown(season.closeTime) };
}

export function rankBand(
  [first = 0, last = first]: readonly (number | undefined)[],
  rewards: readonly Goods[],
  isOwn = false,
): Row {
  const band = first === last ? first : `${first}-${last}`;
  const name = last >= LAST_RANK ? say(`第${first}名及以后`, `Rank ${first}+`) : say(`第${band}名`, `Rank ${band}`);
  return { name, rewards, chosen: isOwn };
}

/** The season's rewards under the name of each stage. */
export function stageRewards<Reward extends { rank: Pair; showReward: number }>(
  stages: readonly { segmentId: number; name: string }[],
  rewardsOf: (stage: number) => Reward[],
  own: Reward | undefined,
): Page {
  const toRow = (row: Reward) =>
    rankBand(row.rank, TableWordIndex.ins.getRewardDefsByRewardId(row.showReward), row === own);
  return {
    rows: stages.flatMap(({ segmentId, name }): Block[] => [
      { text: name, tone: 'heading' },
      ...rewardsOf(segmentId).map(toRow),
    ]),
  };
}

/** The lines of a result: both sides, with their new scores. */
export function scoreChanges(
  ...sides: [side: { name: string } | null, score: number | long | undefined, change: number][]
): Block[] {
  return sides.map(([side, score = 0, change]) => ({
    label: side?.name ?? '',
    value: `${amount(score)} (${signed(change)})`,
    tone: change > 0 ? 'good' : 'bad',
  }));
}

/** A dialog over the result, for a rise or a fall. */
export function stageDialog(describe: () => { from: string; to: string; isRise: boolean; onClose?(): unknown } | null) {
  return result(
    (): Outcome | null => {
      const change = describe();
      if (!change) return null;
      const title = change.isRise ? say('段位提升', 'Promoted') : say('段位下降', 'Demoted');
      return { title, lines: [`${change.from} → ${change.to}`], onClose: change.onClose };
    },
    { layerKind: 601 },
  );
}

/** For results over the battle map. A broken link has closed the map already. */
export function leaveFight() {
  if (DungeonControl.ins.curDungeonBase) DungeonControl.ins.ExitDungeonMap();
}
