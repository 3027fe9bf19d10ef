import { bool, int, list, long, message, record, text } from 'com/common/connect/structure/declare';

// Mass welfare: the player leads a team and joins another.

export class MassTeamMemberVO extends record({
  playerId: long,
  headUrl: text,
  deZarType: int,
  headDisguise: int,
  rebirthLevel: int,
  name: text,
}) {}

export class MassTeamVO extends record({
  createTime: long,
  teamId: long,
  leader: MassTeamMemberVO,
  members: list(MassTeamMemberVO),
}) {}

export class CM_MassWelfareDraw extends message(1871, {
  type: int, // with which of the two teams
}) {}

export class SM_MassWelfareInfo extends message(1872, {
  selfDrawTime: int, // draws left with the own team
  joinDrawTime: int, // draws left with the joined team
  failStatus: int, // 4 the own team has failed
  myTeamVO: MassTeamVO,
  joinTeamVO: MassTeamVO,
  joinRewardStatus: bool, // the reward for joining is taken
}) {}

export class CM_MassWelfareJoinReward extends message(1873, {}) {}
