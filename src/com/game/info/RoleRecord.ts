import { long } from 'com/common/connect/utils/long';
import type { EliteMonsterSquadVO, EliteMonsterVO } from 'com/zkProtocol/elitemonster';
import type { AbstractItem, Guard } from 'com/zkProtocol/item';
import { EventDispatcher } from 'engine';
import { announce } from './announce';

export type WornItem = Pick<AbstractItem, 'itemModelId'> | null | undefined;

/** What a role can be. */
export const roleKinds = {
  player: 1,
  monster: 2,
  npc: 3,
  summonPet: 5,
  otherPlayer: 6,
  sfPlayer: 7,
  fieldEnemy: 8,
  enemySummonPet: 9,
  robot: 10,
  sfMonster: 11,
  allianceWarRole: 12,
  playerControlRole: 13,
};

/** What is known of a role; `RoleInfo` adds what follows from it. */
export class RoleRecord extends EventDispatcher {
  personId: long | null = null;
  /** One of `roleKinds`. */
  type = 0;
  job = 0;
  sex = 0;
  jobType = 0;
  modelId = 0;
  playerName: string | null = null;
  /** The name that other players see. */
  nickName: string | null = null;
  headUrl: string | null = null;
  titleId = 0;
  honourId = 0;
  serNum = 0;
  plat: string | null = null;
  /** In seconds. */
  createTime = 0;
  /** In seconds; -1 when it has passed. */
  expiredTime = 0;
  clientSetting: unknown = null;

  allianceId: long | null = null;
  allianceName: string | null = '';
  alliancePosition: number | null = 0;
  haveTeamFlag = false;
  teamPartnerNum = 0;

  mapId = 0;
  x = 0;
  y = 0;

  /** The battle score that the server gives. */
  fightPower = long.ZERO;
  starLv = 0;
  /** Stage of the job change. */
  changejob = 0;
  /** Stage of rebirth, and the level within it. */
  rebirthLv = 0;
  rebirthLevel = 0;

  /** Follows the health. */
  isDead = false;
  isfake = false;
  isFlyRole = false;
  isPerfectAttack = false;
  showAnger = false;
  nextAtkAddDamage = 0;
  q_weight = 100;

  skillList: Map<number, { id: number }> | null = new Map();
  guardBean: Guard | null = null;
  eliteMonsterVO: EliteMonsterVO | null = null;
  monsterInfoMap: Map<number, EliteMonsterSquadVO> | null = null;
  summonPetList: unknown[] | null = null;

  /** What the role was last dressed in, by slot. */
  equipArr: readonly WornItem[] | null = null;
  /** A preview keeps its pet whatever it wears. */
  isPreView = false;
  equipPetId = 0;
  weaponId = Number.NaN;
  weaponShowID: string | null = null;
  otherWeaponShowID: string | null = null;
  wingShowID: string | null = null;

  /** Names of merged servers start with the server and a full stop. */
  get showName(): string {
    return withoutServer(this.playerName);
  }
  get showNickName(): string {
    return withoutServer(this.nickName);
  }

  isPlayer(): boolean {
    return this.type === roleKinds.player;
  }
  isMonster(): boolean {
    return this.type === roleKinds.monster;
  }
  isNpc(): boolean {
    return this.type === roleKinds.npc;
  }
  isSummonPet(): boolean {
    return this.type === roleKinds.summonPet;
  }
  isOtherPlayer(): boolean {
    return this.type === roleKinds.otherPlayer;
  }
  isSFPlayer(): boolean {
    return this.type === roleKinds.sfPlayer;
  }
  isFieldEnemy(): boolean {
    return this.type === roleKinds.fieldEnemy;
  }
  isEnemySummonPet(): boolean {
    return this.type === roleKinds.enemySummonPet;
  }
  isRobot(): boolean {
    return this.type === roleKinds.robot;
  }
  isSFMonster(): boolean {
    return this.type === roleKinds.sfMonster;
  }
  isAllianceWarRole(): boolean {
    return this.type === roleKinds.allianceWarRole;
  }
  isPlayerControlRole(): boolean {
    return this.type === roleKinds.playerControlRole;
  }
}

announce(RoleRecord, {
  allianceId: 'udpate_alliance',
  allianceName: 'udpate_alliance',
  alliancePosition: 'udpate_alliance',
  titleId: 'UPDATE_TITLE',
  honourId: 'UPDATE_HONOUR',
  fightPower: 'UPDATE_BATTLE_SCORE',
  starLv: 'UPDATE_STAR_LV',
  rebirthLv: 'update_rebirth',
});
announce(
  RoleRecord,
  {
    playerName: 'update_player_name',
    changejob: 'update_rebirth',
    equipPetId: 'update_pet',
    weaponShowID: 'update_view',
    otherWeaponShowID: 'update_view',
    wingShowID: 'update_view',
  },
  { onlyNew: true },
);

/** "s3.Ann" is Ann. A name may itself end in full stops. */
export function withoutServer(name: string | null): string {
  return name?.replace(/^.*\.(?=[^.])/, '') ?? '';
}
