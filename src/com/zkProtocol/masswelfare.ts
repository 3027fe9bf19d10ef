import { bool, int, list, long, message, record, text } from 'com/common/connect/structure/declare';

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

export class CM_MassWelfareDraw extends message(1871, { type: int }) {}

export class SM_MassWelfareInfo extends message(1872, {
  selfDrawTime: int,
  joinDrawTime: int,
  failStatus: int,
  myTeamVO: MassTeamVO,
  joinTeamVO: MassTeamVO,
  joinRewardStatus: bool,
}) {}

export class CM_MassWelfareJoinReward extends message(1873, {}) {}
