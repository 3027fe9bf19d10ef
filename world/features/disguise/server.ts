/*
 * Keeps the looks that a player owns and the three that are worn, and answers requests to load,
 * buy, level and wear them. Bonuses come from everything owned, worn or not, so changes to the
 * owned list are followed by `sendAttributes`. Looks with a time limit are dropped in `load`,
 * before the list goes out. The looks a player could buy now are worked out again each second by
 * `sendOffers`, which stays silent while the answer is unchanged.
 */
import type { Definition } from 'com/utils/TableWordIndex';
import {
  CM_ActivationDisguise,
  CM_ChangeDisguise,
  CM_LevelUpDisguise,
  CM_LoadDisguise,
  DisguiseVO,
  SM_ActivationDisguise,
  SM_ChangeDisguise,
  SM_DisguiseRedPoint,
  SM_LevelUpDisguise,
  SM_LoadDisguise,
} from 'com/zkProtocol/disguise';
import { SECOND } from '../../game/Clock';
import { feature, on } from '../../game/feature';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { items, readGoods } from '../bag/goods';
import { canPay, give, pay } from '../bag/server';
import { isOpen } from '../functions/server';
import { readAttributes } from '../growth/attributes';
import { sendAttributes } from '../growth/server';
import { Entry, HUNTERS_SEAL, STAR_SILK, WARDROBE } from './content';

interface Owned {
  id: number;
  level: number;
  /** 0 for never. */
  endsAt: number;
}

declare module '../../game/feature' {
  interface PlayerState {
    /** `worn` has the skin, the head and the title. */
    wardrobe: { owned: Owned[]; worn: number[] };
  }
}

const TABS = [31011, 31012, 31013];
/**
 * What each place of `worn` falls back to; 0 means no title. `fresh` copies the list because
 * `wear` writes into the player's array.
 */
const USUAL = [Entry.PLAIN, Entry.HERO, 0];

/** The offers that each client knows of. */
const toldOffers = new WeakMap<Player, string>();

export default feature({
  functions: [WARDROBE, ...TABS],
  isAlwaysTold: true,
  fresh: () => {
    const owned = [Entry.PLAIN, Entry.HERO, Entry.OWN_PICTURE].map((id) => ({ id, level: 1, endsAt: 0 }));
    return { wardrobe: { owned, worn: [...USUAL] } };
  },
  begin: (player) => give(player, [items(STAR_SILK, 15), items(HUNTERS_SEAL, 1)]),
  tell(player) {
    // Forgetting the last offers makes `load` send them again even if they are the same, since a
    // client being told everything may know none.
    toldOffers.delete(player);
    load(player);
  },
  second: sendOffers,
  answers: [
    on(CM_LoadDisguise, (_, player) => load(player)),
    on(CM_ActivationDisguise, activate),
    on(CM_LevelUpDisguise, raise),
    on(CM_ChangeDisguise, wear),
  ],
  looks({ state }) {
    const [skinDisguise, headDisguise, titleDisguise] = state.wardrobe.worn;
    return { skinDisguise, headDisguise, titleDisguise };
  },
  attributes(player) {
    const { tables } = player.game;
    // A level row replaces the entry's own row instead of adding to it. Looks without level rows,
    // such as the Snow Queen, use the entry's bonus.
    const rowOf = (owned: Owned) => levelRow(player, owned) ?? tables.row('DISGUISERESOURCE', owned.id);
    return readAttributes(
      tables,
      player.state.wardrobe.owned.flatMap((owned) => rowOf(owned)?.attr ?? []),
    );
  },
});

/**
 * Expired looks go first, and the state is read after that, because `dropExpired` puts new arrays
 * in place of the old ones.
 */
function load(player: Player) {
  dropExpired(player);
  const { owned, worn } = player.state.wardrobe;
  const [currSkin, currHead, currTitle] = worn;
  player.send(SM_LoadDisguise, { currSkin, currHead, currTitle, list: owned.map(toVO) });
  sendOffers(player);
}

function dropExpired(player: Player) {
  const { wardrobe } = player.state;
  // A look whose end is exactly now is already gone.
  const lasting = wardrobe.owned.filter(({ endsAt }) => endsAt === 0 || endsAt > player.game.now);
  // Without this return, each load would send the attributes again for nothing.
  if (lasting.length === wardrobe.owned.length) return;
  wardrobe.owned = lasting;
  // Must follow the change of `owned`, which `find` reads. An expired title at place 2 turns into
  // 0, and an empty title stays 0, as no look has that id.
  wardrobe.worn = wardrobe.worn.map((id, place) => (find(player, id) ? id : USUAL[place]));
  sendAttributes(player);
}

/**
 * Offers are the looks that are not owned and whose price the player can pay; with the wardrobe
 * closed there are none.
 */
function sendOffers(player: Player) {
  const rows = isOpen(player, WARDROBE) ? player.game.tables.rows('DISGUISERESOURCE') : [];
  const offers = rows.filter(({ id = 0, condition }) => !find(player, id) && canPay(player, priceOf(condition)));
  const points = offers.map(({ id = 0 }) => id);
  // Lists are compared as joined text. A first empty list is sent too, since '' differs from
  // undefined.
  if (toldOffers.get(player) === String(points)) return;
  toldOffers.set(player, String(points));
  player.send(SM_DisguiseRedPoint, { points });
}

function activate({ id }: CM_ActivationDisguise, player: Player) {
  const { condition, time } = need(player.game.tables.row('DISGUISERESOURCE', id));
  need(!find(player, id));
  pay(player, priceOf(condition));
  // `time` is in seconds: 3600 ends one hour from now. Without it `endsAt` is 0 and the look stays
  // for good.
  const owned = { id, level: 1, endsAt: time ? player.game.now + time * SECOND : 0 };
  player.state.wardrobe.owned.push(owned);
  player.send(SM_ActivationDisguise, { vo: toVO(owned) });
  sendAttributes(player);
  sendOffers(player);
}

/**
 * The row of the current level holds the price of the next one, so the robe pays 10 silk to go
 * from level 2 to 3. The last level and looks without level rows are refused.
 */
function raise({ id }: CM_LevelUpDisguise, player: Player) {
  const owned = need(find(player, id));
  const { max, consume } = need(levelRow(player, owned));
  need(!max);
  pay(player, readGoods(consume));
  owned.level++;
  player.send(SM_LevelUpDisguise, { vo: toVO(owned) });
  sendAttributes(player);
}

function wear({ id }: CM_ChangeDisguise, player: Player) {
  // The look must be owned and have a row. Its type picks the place to overwrite, so a title of
  // type 3 goes to place 2.
  const { type = 1 } = need(find(player, id) && player.game.tables.row('DISGUISERESOURCE', id));
  player.state.wardrobe.worn[type - 1] = id;
  player.send(SM_ChangeDisguise, { id });
}

/**
 * Returns the stored object, so `raise` can change its level directly.
 */
function find({ state }: Player, id: number): Owned | undefined {
  return state.wardrobe.owned.find((owned) => owned.id === id);
}

function levelRow({ game }: Player, { id, level }: Owned) {
  return game.tables.rows('DISGUISELEVELRESOURCE').find((row) => row.disguiseId === id && row.level === level);
}

/**
 * Conditions of other types, such as Level, are not goods and are left out of the price. An entry
 * without conditions has an empty price.
 */
function priceOf(conditions: readonly Definition[] = []) {
  return readGoods(conditions.filter(({ type }) => type === 'Item'));
}

function toVO({ id, level, endsAt }: Owned): DisguiseVO {
  return make(DisguiseVO, { id, level, deprecatedTime: toLong(endsAt) });
}
