import { SM_MysteryMallInfo } from 'com/zkProtocol/mysterymall';
import { SM_TugOfWarMallInfo } from 'com/zkProtocol/tugofwar';
import { HOUR } from '../../game/Clock';
import { feature } from '../../game/feature';
import { toLong, toMap } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { seeded } from '../../game/random';
import { MYSTERY_FUNCTION, MYSTERY_TAB } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /** The goods on offer with their purchases. A buy does not name its shop, so both shops have the same. */
    mysteryStore: { counts: Record<number, number>; until: number };
  }
}

const GOODS_ON_OFFER = 3;

export default feature({
  functions: [MYSTERY_FUNCTION],
  // The shop of the tug of war has no function of its own.
  isAlwaysTold: true,
  fresh: () => ({ mysteryStore: { counts: {}, until: 0 } }),
  tell: sendSelection,
  second(player, { mysteryStore }) {
    if (player.game.now >= mysteryStore.until) sendSelection(player);
  },
  counter(player, { id, type }, amount) {
    if (type !== MYSTERY_TAB) return;
    const { counts } = player.state.mysteryStore;
    need(id in counts);
    const sold = () => {
      counts[id] += amount;
      sendSelection(player);
    };
    return { bought: counts[id], sold };
  },
});

function sendSelection(player: Player) {
  const { game, state } = player;
  if (game.now >= state.mysteryStore.until) state.mysteryStore = draw(player);
  const { counts, until } = state.mysteryStore;
  const selection = { refreshGoods: toMap(counts), nextRefreshTime: toLong(until) };
  player.send(SM_MysteryMallInfo, selection);
  player.send(SM_TugOfWarMallInfo, selection);
}

/** The hour decides, so everybody is offered the same. */
function draw({ game }: Player) {
  const hour = Math.floor(game.now / HOUR);
  const random = seeded(hour);
  const ids = game.tables.rows('MALLRESOURCE').flatMap(({ id, type }) => (type === MYSTERY_TAB ? [id] : []));
  const drawn = Array.from({ length: GOODS_ON_OFFER }, () => ids.splice(Math.floor(random() * ids.length), 1)[0]);
  return { counts: Object.fromEntries(drawn.map((id) => [id, 0])), until: (hour + 1) * HOUR };
}
