/*
 * Carries an arena from the offer of rivals through the fight to the new standings, for whichever
 * mode, messages and prize it is built with. It keeps no player data itself: standings, offers and
 * tickets are looked up by player and mode in the contests modules, so two instances stay apart by
 * their mode alone. A fight accepts only a rival from the current offer, and settling it scores
 * both sides, renews the offer and sends everything again.
 */
import {
  ArenaRecordVO,
  type CM_ArenaChallenge,
  SimplePlayerShowVo,
  type SM_ArenaChallengeResult,
  type SM_ArenaRecords,
  type SM_ChangeArenaLevel,
  type SM_FreshArenaTarget,
  type SM_OpenArenaRank,
} from 'com/zkProtocol/arenaNew';
import { ItemTipMesg } from 'com/zkProtocol/item';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { itemOf, items, readGoods } from '../bag/goods';
import { addItem, pay } from '../bag/server';
import { challenge } from '../battle/challenge';
import { teamOf } from '../battle/teams';
import { sendCareer } from '../career/server';
import { ARENA_DUNGEON } from '../contests/content';
import { offeredRival, offerIn, renewOffer, rivalOf } from '../contests/rivals';
import { positionIn, recordOf, scoreFight, shownIn, standingOf } from '../contests/scores';
import { needSeason } from '../contests/seasons';
import { addTickets, nextRefill, spendTickets, ticketsIn } from '../contests/tickets';
import { looksOf } from '../profile/looks';
import { TICKET_PRICE } from './content';

/** The messages of the two arenas differ in nothing but their ids. */
interface Messages {
  /**
   * Classes, not instances: each is handed to player.send together with the fields to fill in.
   */
  Targets: new () => SM_FreshArenaTarget;
  Rank: new () => SM_OpenArenaRank;
  Records: new () => SM_ArenaRecords;
  Result: new () => SM_ArenaChallengeResult;
  Stage: new () => SM_ChangeArenaLevel;
}

/** The rules that the champion arena and its copy have in common. */
export class TwinArena {
  constructor(
    readonly mode: string,
    private readonly messages: Messages,
    private readonly prize: { itemModelId: number; num: number },
  ) {}

  tell(player: Player) {
    this.sendRank(player);
    this.sendTargets(player);
    this.sendRecords(player);
  }

  sendRank(player: Player) {
    player.send(this.messages.Rank, positionIn(player, this.mode));
  }

  sendRecords(player: Player) {
    // The rival's looks are read when the records are sent, not stored with the fight. Fields of
    // recordOf win over looks of the same name, as they are spread last.
    const records = standingOf(player, this.mode).log.map((fight) =>
      make(ArenaRecordVO, { ...looksOf(rivalOf(player, fight.rivalId)), ...recordOf(fight) }),
    );
    player.send(this.messages.Records, { records });
  }

  refresh(player: Player) {
    needSeason(player, this.mode);
    renewOffer(player, this.mode);
    this.sendTargets(player);
  }

  buyTickets(player: Player, count: number) {
    needSeason(player, this.mode);
    // The count comes from the client. Zero or less would make a price that is nothing or
    // negative.
    need(count > 0);
    const [price] = readGoods(player.game.tables.value(TICKET_PRICE));
    // The setting prices one ticket and only its first entry is used. At 20 diamonds each, 3
    // tickets cost 60. Paying comes first, so a refused payment adds no tickets.
    pay(player, [items(itemOf(price), price.count * count)]);
    addTickets(player, this.mode, count);
    this.sendTargets(player);
  }

  fight({ playerId }: CM_ArenaChallenge, player: Player) {
    needSeason(player, this.mode);
    const rival = offeredRival(player, this.mode, playerId);
    challenge(player, {
      dungeonType: ARENA_DUNGEON,
      enemy: teamOf(rival),
      // The ticket is handed over as a callback, which leaves the moment of spending to challenge.
      pay: () => spendTickets(player, this.mode),
      settle: ({ won }) => this.settle(player, rival, won),
    });
  }

  private settle(player: Player, rival: Player, win: boolean) {
    const { mode, messages, prize } = this;
    // Scoring comes first, because the result message needs both changes and the stage before and
    // after.
    const { change, rivalChange, oldStage, stage } = scoreFight(player, rival, mode, win);
    if (win) addItem(player, prize.itemModelId, prize.num);
    // Has to happen before `tell` below, which sends the targets; otherwise the player would get
    // the offer they have just fought from.
    renewOffer(player, mode);
    player.send(messages.Result, {
      win,
      myChangeScore: toLong(change),
      targetChangeScore: toLong(rivalChange),
      playerShowVo: this.shown(player),
      target: this.shown(rival),
      tipMesgs: win ? [make(ItemTipMesg, prize)] : [],
    });
    this.tell(player);
    // Sent only when the fight moved the player to another stage, up or down.
    if (stage !== oldStage) player.send(messages.Stage, { oldLevel: oldStage, nowLevel: stage });
    sendCareer(player);
  }

  private sendTargets(player: Player) {
    player.send(this.messages.Targets, {
      simplePlayerShowVos: offerIn(player, this.mode).map((rival) => this.shown(rival)),
      useTime: ticketsIn(player, this.mode),
      refreshTime: toLong(nextRefill(player)),
      historyWin: standingOf(player, this.mode).wins,
    });
  }

  private shown(player: Player): SimplePlayerShowVo {
    return make(SimplePlayerShowVo, shownIn(player, this.mode));
  }
}
