import type { long } from 'com/common/connect/utils/long';
import { Channel } from 'com/game/chat/model/codes';
import {
  AllianceDynamicVo,
  CM_AllianceDynamicInfo,
  CM_AllianceLastList,
  CM_AllianceMainInfo,
  CM_AlterJoinSetting,
  CM_AlterNotice,
  CM_ApplyForJoinAlliance,
  CM_ChangePlayerPosition,
  CM_CreateAlliance,
  CM_ExitAlliance,
  CM_GetApplyList,
  CM_HandleApply,
  CM_KickOutMember,
  CM_RandomJoinAlliance,
  CM_SearchAlliance,
  CM_TransferLeader,
  CM_ViewAlliance,
  SM_AllianceDynamicInfo,
  SM_CreateAllianceFail,
  SM_ViewAlliance,
} from 'com/zkProtocol/alliance';
import { AllianceRankVO, CM_AllianceRank, SM_AllianceRank } from 'com/zkProtocol/rank';
import { feature, on } from '../../game/feature';
import { make, toLong } from '../../game/make';
import { need, notify, toNotice } from '../../game/notices';
import type { Player } from '../../game/Player';
import { sendMail } from '../mail/server';
import {
  type Alliance,
  allAlliances,
  allianceOf,
  leaderOf,
  madeUpAlliances,
  membersOf,
  needAlliance,
  needManaged,
  newAlliance,
  Post,
  postOf,
  rankedAlliances,
  strengthOf,
} from './alliances';
import { ALLIANCE_FUNCTION, KICKED, KICKED_TITLE, refusals } from './content';
import { appoint, dropApplication, Happening, hasRoomFor, join, leave, needFree, tellChange } from './membership';
import {
  listTypes,
  sendApplications,
  sendCalendar,
  sendList,
  sendMain,
  sendMembership,
  summaryOf,
  tellMembers,
  viewOf,
} from './records';

declare module '../../game/feature' {
  interface PlayerState {
    /** Which alliance a player is in stands only in the alliances themselves. */
    alliance: { exits: number; leftAt: number; seenAt: number };
  }
}

const LONGEST_NAME = 14;
const LONGEST_TEXT = 100;
const ACCEPT = 1;
const textTypes: Record<number, 'notice' | 'declaration'> = { 1: 'notice', 2: 'declaration' };

export default feature({
  channels: { [Channel.ALLIANCE]: (player) => allianceOf(player)?.id },
  functions: [ALLIANCE_FUNCTION],
  measures: { IN_ALLIANCE: (player) => (allianceOf(player) ? 1 : 0) },
  // A client takes the first word on its membership for old news, so that must come before the first joining.
  isAlwaysTold: true,
  after: ['functions'],
  fresh: ({ now }) => ({ alliance: { exits: 0, leftAt: 0, seenAt: now } }),
  shared({ now }) {
    const all = madeUpAlliances(now);
    return { alliances: { all, lastId: all.length } };
  },
  tell(player) {
    sendMembership(player);
    tellAlliance(player);
    sendApplications(player);
    sendCalendar(player);
  },
  allianceChanged: sendCalendar,
  leave(player, { alliance }) {
    alliance.seenAt = player.game.now;
    tellAlliance(player);
  },
  looks: (player) => ({ allianceName: allianceOf(player)?.name ?? '', alliancePosition: postOf(player) }),
  detail(player, message) {
    const alliance = allianceOf(player);
    message.allianceId = toLong(alliance?.id ?? 0);
    message.allianceName = alliance?.name ?? '';
  },
  answers: [
    on(CM_AllianceLastList, (_, player) => search('', player)),
    on(CM_SearchAlliance, ({ searchKey }, player) => search(searchKey, player)),
    on(CM_ViewAlliance, ({ allianceId }, player) =>
      player.send(SM_ViewAlliance, viewOf(player.game, find(player, allianceId))),
    ),
    on(CM_AllianceRank, sendRanking),
    on(CM_CreateAlliance, create),
    on(CM_ApplyForJoinAlliance, apply),
    on(CM_RandomJoinAlliance, (_, player) => joinAny(player)),
    on(CM_ExitAlliance, (_, player) => leave(player)),
    on(CM_AllianceMainInfo, (_, player) => sendMain(player)),
    on(CM_AllianceDynamicInfo, sendLog),
    on(CM_GetApplyList, (_, player) => sendApplications(player)),
    on(CM_HandleApply, decide),
    on(CM_AlterJoinSetting, ({ needLevel, directJoin, isFightValSort }, player) =>
      change(player, { needLevel, directJoin, isFightValSort }),
    ),
    on(CM_AlterNotice, ({ type, notice }, player) =>
      change(player, { [need(textTypes[type])]: notice.slice(0, LONGEST_TEXT) }),
    ),
    on(CM_KickOutMember, ({ targetId }, player) => {
      const member = subordinate(player, targetId);
      leave(member, Happening.KICKED);
      const { name } = needAlliance(player);
      if (member.isOnline) notify(member, KICKED, name);
      else sendMail(member, { title: KICKED_TITLE, text: KICKED, values: [name] });
    }),
    on(CM_ChangePlayerPosition, changePost),
    on(CM_TransferLeader, handOver),
  ],
  commands: { alliance: { help: 'joins an alliance', run: (player) => joinAny(player) } },
});

/** Also when he comes or goes: the list of members tells who is away. */
function tellAlliance(player: Player) {
  const alliance = allianceOf(player);
  if (alliance) tellMembers(player.game, alliance);
}

function find({ game }: Player, allianceId: long): Alliance {
  return need(allAlliances(game).find(({ id }) => id === allianceId.toNumber()));
}

function search(key: string, player: Player) {
  const found = allAlliances(player.game).filter(({ name }) => name.toLowerCase().includes(key.toLowerCase()));
  sendList(player, listTypes.whole, found);
}

function create({ allianceName, flag, directJoin, notice, declaration }: CM_CreateAlliance, player: Player) {
  needFree(player);
  const { alliances } = player.game.shared;
  const name = allianceName.slice(0, LONGEST_NAME).trim();
  if (!name || alliances.all.some((other) => other.name === name)) {
    return player.send(SM_CreateAllianceFail, { info: toNotice(name ? refusals.nameTaken : refusals.noName) });
  }
  const texts = { notice: notice.slice(0, LONGEST_TEXT), declaration: declaration.slice(0, LONGEST_TEXT) };
  const alliance = { ...newAlliance(++alliances.lastId, name), flag, directJoin, ...texts };
  alliances.all.push(alliance);
  join(player, alliance);
}

function apply({ allianceIds }: CM_ApplyForJoinAlliance, player: Player) {
  const { game, state } = player;
  needFree(player);
  const wanted = allianceIds.map((id) => find(player, id)).filter((alliance) => hasRoomFor(player, alliance));
  need(wanted.length > 0, refusals.closed);
  const open = wanted.find(({ directJoin }) => directJoin);
  if (open) return join(player, open);
  for (const alliance of wanted) {
    dropApplication(alliance, player);
    alliance.applications.push({ id: state.id, at: game.now });
    tellMembers(game, alliance);
  }
  sendList(player, listTypes.changes, wanted);
}

function joinAny(player: Player) {
  needFree(player);
  const open = allAlliances(player.game).find((alliance) => alliance.directJoin && hasRoomFor(player, alliance));
  join(player, need(open, refusals.closed));
}

function decide({ playerIds, type }: CM_HandleApply, player: Player) {
  const { game } = player;
  const alliance = needManaged(player);
  for (const applicant of playerIds.map((id) => game.players.byId(id.toNumber()))) {
    if (!applicant || !dropApplication(alliance, applicant)) continue;
    if (type === ACCEPT && hasRoomFor(applicant, alliance)) join(applicant, alliance);
    else sendList(applicant, listTypes.changes, [alliance]);
  }
  tellMembers(game, alliance);
}

function change(player: Player, changes: Partial<Alliance>) {
  tellMembers(player.game, Object.assign(needManaged(player), changes));
}

/** A member whose post is below that of a manager. */
function subordinate(manager: Player, id: long): Player {
  const member = need(membersOf(manager.game, needManaged(manager)).find(({ state }) => state.id === id.toNumber()));
  need(postOf(member) > postOf(manager), refusals.noRight);
  return member;
}

function changePost({ targetPlayerId, newPosition }: CM_ChangePlayerPosition, player: Player) {
  const member = subordinate(player, targetPlayerId);
  need(newPosition > postOf(player) && newPosition <= Post.MEMBER, refusals.noRight);
  appoint(member, newPosition);
  tellChange(player.game, needAlliance(player));
}

function handOver({ targetId }: CM_TransferLeader, player: Player) {
  need(postOf(player) === Post.LEADER, refusals.noRight);
  appoint(subordinate(player, targetId), Post.LEADER);
  appoint(player, Post.MEMBER);
  tellChange(player.game, needAlliance(player));
}

function sendLog(_: CM_AllianceDynamicInfo, player: Player) {
  const allianceDynamicVoList = needAlliance(player).log.map(({ at, type, name, post }) =>
    make(AllianceDynamicVo, { happenTime: toLong(at), type, memberNickName1: name, newPosition: post }),
  );
  player.send(SM_AllianceDynamicInfo, { allianceDynamicVoList });
}

function sendRanking({ begin, end }: CM_AllianceRank, player: Player) {
  const { game } = player;
  const ranked = rankedAlliances(game);
  const rows = ranked.map((alliance, index) => {
    const strength = toLong(strengthOf(game, alliance));
    return make(AllianceRankVO, {
      ...summaryOf(game, alliance),
      id: toLong(alliance.id),
      leaderName: leaderOf(game, alliance).state.name,
      battleScore: strength,
      value: strength,
      rank: index + 1,
    });
  });
  const rank = ranked.indexOf(allianceOf(player) as Alliance) + 1;
  player.send(SM_AllianceRank, { begin, end, rank, rankVOS: rows.slice(begin - 1, end) });
}
