import { SeasonTimeVO, SM_SeasonOpenAndEndTime } from 'com/zkProtocol/seasontime';
import { HOUR } from '../../game/Clock';
import { feature } from '../../game/feature';
import { make, toLong } from '../../game/make';
import type { Player } from '../../game/Player';
import { phaseOf, type Timetable } from '../phases/server';
import { mailPrize } from './prizes';
import { resetScore, type Standing, tableOf } from './scores';
import { WEEKLY } from './seasons';
import { refillTickets } from './tickets';

declare module '../../game/feature' {
  interface PlayerState {
    /** All three by mode. An offer is the ids of rivals. */
    standings: Record<string, Standing>;
    offers: Record<string, number[]>;
    contestTickets: Record<string, number>;
  }
}

/** The modes of the clients' season clock, from its type 1 up. */
const CLOCKED = ['arena', 'tug', 'copy'];

export default feature({
  isEarly: true,
  fresh: () => ({ standings: {}, offers: {}, contestTickets: {} }),
  morning: refillTickets,
  timetables: Object.fromEntries(CLOCKED.map((mode) => [mode, season(mode)])),
  tell(player) {
    const records = CLOCKED.map((mode, i) => seasonRecord(player, mode, i + 1));
    player.send(SM_SeasonOpenAndEndTime, { seasonTimeMap: new Map(records.map((record) => [record.type, record])) });
  },
});

function season(mode: string): Timetable {
  return {
    phases: WEEKLY,
    // So that moving the clock by a week does not land in the break.
    headStart: 12 * HOUR,
    ended(player, name) {
      const standing = player.state.standings[mode];
      if (!standing) return;
      if (name === 'closed') resetScore(player, mode);
      else if (standing.wins + standing.losses > 0) mailPrize(player, tableOf(player, mode).own.rank);
    },
  };
}

/** In the break this is still the season that has ended: clients would take the next one for open. */
function seasonRecord(player: Player, mode: string, type: number): SeasonTimeVO {
  const { startOf } = phaseOf(player, mode);
  return make(SeasonTimeVO, { type, openTime: toLong(startOf('open')), closeTime: toLong(startOf('closed')) });
}
