import { PlayerHeadVO } from 'com/zkProtocol/disguise';
import * as wire from 'com/zkProtocol/neutral';
import { NeutralBossPlayerVO } from 'com/zkProtocol/packet';
import { diamonds } from '../../content/declare';
import { SECOND } from '../../game/Clock';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { type Goods, readGoods } from '../bag/goods';
import { give, pay, shownItems } from '../bag/server';
import { decide } from '../battle/reports';
import { teamOf } from '../battle/teams';
import { looksOf } from '../profile/looks';
import { hasKillsLeft, lootOf, maxHpOf, sendFieldInfo } from './bosses';
import { notice, RELIVE_PRICE, type RoomRow } from './content';

const FULL_HP = 10_000;
const WINNER_KEEPS = 0.6;
const CHALLENGE_TIME = 2 * SECOND;
const FREE_RELIVE = 5 * SECOND;
const INSPIRING = { price: 10, percent: 10, most: 50 };
/** At which second of the fight what happens. The strongest owns the loot until he tires, and the weakest takes over. */
const Moment = { GUEST_COMES: 4, OWNER_TIRES: 12, GUEST_GOES: 20, BOSS_FALLS: 30 };

interface Fighter {
  player: Player;
  hp: number;
  inspired: number;
  deaths: number;
  /** While he is dead: when he may rise for free, and whether he will. */
  risesAt: number;
  willRise: boolean;
}

const fighterOf = (player: Player): Fighter => ({
  player,
  hp: FULL_HP,
  inspired: 0,
  deaths: 0,
  risesAt: 0,
  willRise: player.isMadeUp,
});
const idOf = ({ player }: Fighter) => toLong(player.state.id);

export function roomRecord(player: Player, hpPercent = FULL_HP, inspireValue = 0): NeutralBossPlayerVO {
  const looks = looksOf(player);
  const { dezarType, skinDisguise: currSkin, headDisguise: currHead } = looks;
  return make(NeutralBossPlayerVO, {
    ...looks,
    // A challenge names its target by this; real accounts are nobody else's business.
    account: String(player.state.id),
    nickname: looks.name,
    showVO: make(PlayerHeadVO, { dezarType, currSkin, currHead }),
    hpPercent,
    inspireValue,
  });
}
const recordOf = ({ player, hp, inspired }: Fighter) => roomRecord(player, hp, inspired);

/** One player's fight against a boss, among made-up ones. */
export class Room {
  private readonly own: Fighter;
  private readonly others: Fighter[];
  private readonly guest: Fighter;
  private owner: Fighter;
  /** Seconds fought; null until the client shows the room. */
  private seconds: number | null = null;
  private challenge: { endsAt: number; rival: Fighter; won: boolean } | null = null;

  constructor(
    private readonly player: Player,
    readonly row: RoomRow,
    private readonly fallen: (owner: Player, loot: Goods[]) => void,
  ) {
    const { madeUp } = player.game.players;
    this.own = fighterOf(player);
    this.others = [madeUp[0], madeUp[madeUp.length >> 1], madeUp[madeUp.length - 1]].map(fighterOf);
    this.guest = fighterOf(madeUp[1]);
    this.owner = this.others[2];
  }

  private get isRunning(): boolean {
    return this.seconds !== null && this.seconds < Moment.BOSS_FALLS;
  }

  begin() {
    if (this.seconds !== null) return;
    this.seconds = 0;
    const hp = this.bossHpAt(0);
    const joinPlayers = [...this.others, this.own].map(recordOf);
    const detail = { bossId: this.row.id, maxHp: hp, curHp: hp, bossOwnerId: idOf(this.owner), joinPlayers };
    this.player.send(wire.SM_NeutralBossDetailInfo, detail);
  }

  tick() {
    if (this.seconds === null || !this.isRunning) return;
    const { player, guest } = this;
    const { now } = player.game;
    const second = ++this.seconds;
    const [maxHp, beforeHp, afterHp] = [0, second - 1, second].map((at) => this.bossHpAt(at));
    player.send(wire.SM_NeutralBossChangeHp, { bossId: this.row.id, maxHp, beforeHp, afterHp });
    if (this.challenge && this.challenge.endsAt <= now) this.endChallenge(this.challenge);
    for (const fighter of [this.own, ...this.others]) {
      if (fighter.hp === 0 && fighter.willRise && fighter.risesAt <= now) this.rise(fighter);
    }
    if (second === Moment.GUEST_COMES) player.send(wire.SM_NeutralBossPlayerJoin, { joinPlayer: recordOf(guest) });
    if (second >= Moment.OWNER_TIRES && this.owner === this.others[2] && !this.challenge) this.handTo(this.others[0]);
    if (second === Moment.GUEST_GOES) player.send(wire.SM_NeutralBossPlayerLeave, { playerId: idOf(guest) });
    if (second === Moment.BOSS_FALLS) this.end();
  }

  challengeOwner(account: string | null) {
    const { player, own, owner: rival } = this;
    const isFree = this.isRunning && !this.challenge && own.hp > 0;
    need(isFree && rival !== own && account === recordOf(rival).account, notice.isBusy);
    const team = teamOf(player);
    for (const { attributes } of team.fighters) if (attributes) attributes.ATK *= 1 + own.inspired / 100;
    const { won } = decide(player.game, team, teamOf(rival.player));
    const endsAt = player.game.now + CHALLENGE_TIME;
    this.challenge = { endsAt, rival, won };
    for (const fighter of [own, rival]) {
      const afterHpPercent = won === (fighter === own) ? Math.ceil(fighter.hp * WINNER_KEEPS) : 0;
      const result = { playerId: idOf(fighter), beforeHpPercent: fighter.hp, afterHpPercent };
      player.send(wire.SM_NeutralBossPkResult, { ...result, pkEndTime: toLong(endsAt) });
    }
  }

  relive(isFree: boolean) {
    const { own } = this;
    need(this.isRunning && own.hp === 0);
    if (!isFree) pay(this.player, readGoods([diamonds(RELIVE_PRICE)]));
    if (isFree && own.risesAt > this.player.game.now) own.willRise = true;
    else this.rise(own);
  }

  inspire() {
    need(this.isRunning);
    need(this.own.inspired < INSPIRING.most, notice.mostInspired);
    pay(this.player, readGoods([diamonds(INSPIRING.price)]));
    this.own.inspired += INSPIRING.percent;
    this.player.send(wire.SM_NeutralBossInspire, { playerVO: recordOf(this.own) });
  }

  private bossHpAt(second: number) {
    // His wounds grow, so that no two numbers are alike.
    return toLong(Math.round(maxHpOf(this.row) * (1 - (second / Moment.BOSS_FALLS) ** 1.2)));
  }

  private endChallenge({ rival, won }: { rival: Fighter; won: boolean }) {
    const { player, own } = this;
    const [winner, loser] = won ? [own, rival] : [rival, own];
    this.challenge = null;
    winner.hp = Math.ceil(winner.hp * WINNER_KEEPS);
    loser.hp = 0;
    loser.risesAt = player.game.now + FREE_RELIVE;
    player.send(wire.SM_NeutralBossPkBattleEnd, {
      attackerShowPlayerId: idOf(own),
      defenderShowPlayerId: idOf(rival),
      winnerShowPlayerId: idOf(winner),
    });
    const killer = looksOf(winner.player);
    player.send(wire.SM_NeutralBossPlayerDie, {
      playerId: idOf(loser),
      reliveTime: toLong(loser.risesAt),
      diedTimes: ++loser.deaths,
      killerName: killer.name,
      killerServerId: killer.serverId,
      killerAllianceName: killer.allianceName,
    });
    if (won) this.handTo(own);
  }

  private rise(fighter: Fighter) {
    fighter.hp = FULL_HP;
    fighter.willRise = fighter.player.isMadeUp;
    this.player.send(wire.SM_NeutralBossPlayerRelive, { joinPlayer: recordOf(fighter) });
  }

  private handTo(fighter: Fighter) {
    this.player.send(wire.SM_NeutralBossOwnerAlter, { oldOwner: idOf(this.owner), newOwner: idOf(fighter) });
    this.owner = fighter;
  }

  private end() {
    const { player, owner, row } = this;
    const isPaid = owner === this.own && hasKillsLeft(player);
    const loot = isPaid || owner !== this.own ? lootOf(row, player.game.now) : [];
    if (isPaid) {
      give(player, loot);
      player.state.field.killsToday++;
      sendFieldInfo(player);
    }
    const items = shownItems(loot);
    player.send(wire.SM_NeutralBossLootResult, { bossId: row.id, ownerPlayer: recordOf(owner), result: isPaid, items });
    this.fallen(owner.player, loot);
  }
}
