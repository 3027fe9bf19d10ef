import { AttackType, RoleType } from 'com/game/battleVision/constant/codes';
import type { PlayerInfoVO } from 'com/zkProtocol/fight';
import { fighterFigure, heroFighters } from '../../content/data/figures';
import type { GameServer } from '../../game/GameServer';
import type { Player } from '../../game/Player';
import type { Attributes } from '../growth/attributes';
import { attributesOf } from '../growth/server';
import { looksOf } from '../profile/looks';
import { normalAttack, Skill } from './content';

declare module '../../game/feature' {
  interface Feature {
    /** Adds what the feature brings to a player's fights: further fighters, skills, a wing. */
    joinTeam?(player: Player, team: Team): void;
  }
}

/** These are in a player's final attributes already, and would count twice. */
const APPLIED_RATES = ['ATK_RATE', 'DEFENSE_RATE', 'MAXHP_RATE', 'SPEED_RATE'];

export interface Fighter {
  /** 1 to 5; the first two are in front. */
  station: number;
  roleType: number;
  /** Its row in the table of its role type. */
  configId: number;
  /** A player's figure, a guard's second one. */
  skinId: number;
  level: number;
  atkType: number;
  skills: number[];
  /** That of all its skills; 1 unless given. */
  skillLevel?: number;
  /** By their names in the tables. A monster without them has those of its row and level. */
  attributes?: Record<string, number>;
  /** At the start; full unless given. */
  hp?: number;
}

/** One side of a fight. */
export interface Team {
  /** Monsters have none. */
  player?: Partial<PlayerInfoVO>;
  fighters: Fighter[];
}

/** A real or a made-up player, as strong as he is now, and whoever fights beside him. */
export function teamOf(player: Player): Team {
  const {
    playerId,
    serverId,
    name,
    level,
    dezarType: soul,
    skinDisguise,
    headDisguise,
    titleDisguise,
  } = looksOf(player);
  const atkType = player.game.tables.row('PLAYEREXCHANGERESOURCE', soul)?.atkType ?? AttackType.NEAR;
  const hero: Fighter = {
    station: 1,
    roleType: RoleType.PLAYER,
    configId: soul,
    skinId: fighterFigure(heroFighters[soul - 1]),
    level,
    atkType,
    skills: [normalAttack(atkType), Skill.FLAME_SLASH],
    attributes: namedAttributes(player.game, attributesOf(player)),
  };
  const team: Team = {
    player: { playerId, serverId, playerName: name, dezarType: soul, skinDisguise, headDisguise, titleDisguise },
    fighters: [hero],
  };
  for (const join of player.game.all('joinTeam')) join(player, team);
  return team;
}

/** Rows of OBJECTRESOURCE at a level of MONSTERLEVELRESOURCE, on the stations from 1 up. */
export function monsters(game: GameServer, ids: readonly number[], level: number): Team {
  return { fighters: ids.map((id, i) => monster(game, id, level, i + 1)) };
}

/** It has the normal attack of its row, and the skills given. */
export function monster(game: GameServer, id: number, level: number, station: number, ...skills: number[]): Fighter {
  const row = game.tables.row('OBJECTRESOURCE', id);
  if (!row) throw new Error(`There is no monster ${id}`);
  const { atkType = AttackType.NEAR, normalAttackSkillId = normalAttack(atkType) } = row;
  return {
    station,
    roleType: RoleType.MONSTER,
    configId: id,
    skinId: 0,
    level,
    atkType,
    skills: [normalAttackSkillId, ...skills],
  };
}

/** As a fighter has them. */
export function namedAttributes(game: GameServer, attributes: Attributes): Record<string, number> {
  const named = Object.entries(attributes).flatMap(([id, value]) => {
    const name = game.tables.row('ATTRSHOWRESOURCE', Number(id))?.attr;
    return name && !APPLIED_RATES.includes(name) ? [[name, value]] : [];
  });
  return Object.fromEntries(named);
}
