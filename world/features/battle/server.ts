/*
 * Answers the client's messages about reports and dungeons, and offers a command that stages a
 * sample fight. Replays and briefs are read from the kept bouts by id, so they are refused once a
 * bout has been dropped. The sample runs the usual path: build two teams, decide the fight, then
 * send its recording.
 */
import { CM_ExitDungeon } from 'com/zkProtocol/dungeon';
import {
  CM_BattleReport,
  CM_BattleReportBrief,
  CM_BattleReportFinish,
  SM_BattleReportBrief,
} from 'com/zkProtocol/fight';
import { feature, on } from '../../game/feature';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { whole } from '../console/words';
import { finishBout, isInDungeon, leaveDungeon } from './challenge';
import { DUEL_DUNGEON, Monster, Skill, STILL_FIGHTING } from './content';
import { decide, keptBout, sendRecording } from './reports';
import { addSpirit } from './spirit';
import { monster, teamOf } from './teams';

/** Who joins the two sides of the sample fight, in this order: [station, monster, skill]. The player has station 1. */
const FRIENDS = [
  [3, Monster.GREEN_SLIME, Skill.HEALING_LIGHT],
  [2, Monster.RED_SLIME, Skill.THUNDER],
  [4, Monster.RASCAL, Skill.FROST_NOVA],
  [5, Monster.PURPLE_SLIME, Skill.POISON_MIST],
];
const FOES = [
  [1, Monster.RED_SLIME, Skill.RISE_AGAIN],
  [3, Monster.RASCAL, Skill.FLAME_SLASH],
  [2, Monster.SLIME_KING, Skill.GUARDIAN_OATH],
  [4, Monster.PURPLE_SLIME, Skill.POISON_MIST],
  [5, Monster.GREEN_SLIME, Skill.HEALING_LIGHT],
];

export default feature({
  // `decide` raises this before use, so the first report gets id 1.
  shared: () => ({ lastReportId: 0 }),
  answers: [
    on(CM_BattleReportFinish, ({ id }, player) => finishBout(player, id)),
    on(CM_ExitDungeon, (_, player) => leaveDungeon(player)),
    on(CM_BattleReport, ({ dungeonType, id }, player) =>
      sendRecording(player, dungeonType, keptBout(player.game, id), true),
    ),
    on(CM_BattleReportBrief, ({ id }, player) =>
      player.send(SM_BattleReportBrief, { id, brief: keptBout(player.game, id).report.brief }),
    ),
  ],
  leave: leaveDungeon,
  commands: {
    fight: {
      takes: '[fighters a side] [map]',
      help: 'shows a sample fight',
      run: (player, size = '2', mapId = '1') => showSample(player, whole(size), whole(mapId)),
    },
  },
});

function showSample(player: Player, size: number, mapId: number) {
  need(size > 0 && mapId > 0);
  need(!isInDungeon(player), STILL_FIGHTING);
  const { game, state } = player;
  const toFighter = ([station, id, skill]: number[]) => monster(game, id, state.growth.level, station, skill);
  const own = teamOf(player);
  // Stations already taken by the player's own team are skipped. If something has joined at
  // station 3, the green slime stays out and the red slime at 2 comes next.
  const isFree = ([station]: number[]) => own.fighters.every((fighter) => fighter.station !== station);
  // The player's team stands first, so the cut to `size` drops sample friends before it.
  own.fighters = [...own.fighters, ...FRIENDS.filter(isFree).map(toFighter)].slice(0, size);
  const enemy = { fighters: FOES.slice(0, size).map(toFighter) };
  const bout = decide(game, own, enemy, mapId);
  // This changes the report in place, so it has to come before sending. The kept bout holds the
  // same object, and a later replay shows the spirit too.
  addSpirit(bout.report);
  sendRecording(player, DUEL_DUNGEON, bout, false);
}
