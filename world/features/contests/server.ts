import { SeasonTimeVO, SM_SeasonOpenAndEndTime } from 'com/zkProtocol/seasontime';
import { feature } from '../../game/feature';
import { make, toLong } from '../../game/make';
import type { Player } from '../../game/Player';
import { phaseOf, type Timetable } from '../phases/server';
import { resetScore, type Standing } from './scores';
import { WEEKLY } from './seasons';

declare module '../../game/feature' {
  interface PlayerState {
    /** By mode. */
    standings: Record<string, Standing>;
  }
}

/** The modes of the clients' season clock, from its type 1 up. */
const CLOCKED = ['arena', 'tug', 'copy'];

export default feature({
  isEarly: true,
  fresh: () => ({ standings: {} }),
  timetables: Object.fromEntries(CLOCKED.map((mode) => [mode, season(mode)])),
  tell(player) {
    const records = CLOCKED.map((mode, i) => seasonRecord(player, mode, i + 1));
    player.send(SM_SeasonOpenAndEndTime, { seasonTimeMap: new Map(records.map((record) => [record.type, record])) });
  },
});

function season(mode: string): Timetable {
  return { phases: WEEKLY, ended: (player, name) => name === 'closed' && resetScore(player, mode) };
}

/** In the break this is still the season that has ended: clients would take the next one for open. */
function seasonRecord(player: Player, mode: string, type: number): SeasonTimeVO {
  const { startOf } = phaseOf(player, mode);
  return make(SeasonTimeVO, { type, openTime: toLong(startOf('open')), closeTime: toLong(startOf('closed')) });
}
