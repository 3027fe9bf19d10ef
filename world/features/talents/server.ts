import { TalentMark } from 'com/zkProtocol/item';
import { SM_LotteryDrawInfo } from 'com/zkProtocol/lotterydraw';
import {
  CM_TakeOffTalentMark,
  CM_TakeOnTalentMark,
  CM_TalentBattleOn,
  CM_TalentBreakthrough,
  CM_TalentBreakthroughAll,
  CM_TalentCollectLevelUp,
  CM_TalentLevelUp,
  CM_TalentLottery,
  CM_TalentMarkCompose,
  CM_TalentReset,
  SM_TalentBattleOn,
  SM_TalentCollectInfo,
  SM_TalentCollectUpdate,
  SM_TalentInfo,
  SM_TalentInfoUpdate,
  SM_TalentShow,
  TalentCollectInfoVO,
  TalentShowVO,
  TalentVO,
} from 'com/zkProtocol/talent';
import { attr, upTo } from '../../content/rows';
import { dayStart, SECOND } from '../../game/Clock';
import { feature, on } from '../../game/feature';
import { make, toMap } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { type Goods, items, merged } from '../bag/goods';
import { addItem, countOf, give, pay, reward } from '../bag/server';
import { reduceStack, stackById } from '../bag/stacks';
import { isOpen } from '../functions/server';
import { readAttributes, sum } from '../growth/attributes';
import { sendAttributes } from '../growth/server';
import {
  INSIGHT,
  MARKS_TO_COMPOSE,
  marks,
  TALENT_DRAW,
  TALENT_TICKET,
  TALENTS,
  TOO_FEW_MARKS,
  talents,
} from './content';

interface Talent extends Pick<TalentVO, 'id' | 'level' | 'breakLv' | 'pieceNum'> {
  /** Item ids by slot. */
  marks: Record<number, number>;
}

declare module '../../game/feature' {
  interface PlayerState {
    talents: {
      owned: Talent[];
      /** Talent ids by type. */
      fighters: Record<number, number>;
      /** Levels by collection. */
      collections: Record<number, number>;
      lastFreeDraw: number;
    };
  }
}

const PIECES_A_DRAW = 10;

export default feature({
  functions: [TALENTS, TALENT_DRAW],
  fresh: () => ({ talents: { owned: [], fighters: {}, collections: {}, lastFreeDraw: 0 } }),
  begin(player) {
    const firstMarks = marks.filter(({ grade }) => grade === 1).map(({ id }) => items(id, MARKS_TO_COMPOSE));
    give(player, [items(TALENT_TICKET, 10), items(INSIGHT, 20), ...firstMarks]);
  },
  tell(player, { talents: { owned, fighters, collections } }) {
    sendDraw(player);
    player.send(SM_TalentInfo, { type2Id: byType(owned), type2BattleTalent: toMap(fighters) });
    const ids = Object.keys(collections).map(Number);
    player.send(SM_TalentCollectInfo, { collectInfos: new Map(ids.map((id) => [id, toCollection(player, id)])) });
  },
  answers: [
    on(CM_TalentLottery, draw),
    on(CM_TalentBattleOn, (request, player) => sendIntoBattle(player, talentOf(player, request))),
    on(CM_TalentLevelUp, changing(levelUp)),
    on(CM_TalentReset, changing(reset)),
    on(CM_TalentBreakthrough, changing(breakOnce)),
    on(CM_TalentBreakthroughAll, breakAll),
    on(CM_TakeOnTalentMark, changing(takeOnMark)),
    on(CM_TakeOffTalentMark, changing(takeOffMark)),
    on(CM_TalentMarkCompose, compose),
    on(CM_TalentCollectLevelUp, raiseCollection),
  ],
  videos: {
    [TALENT_DRAW](player) {
      need(isOpen(player, TALENT_DRAW));
      reward(player, [items(TALENT_TICKET, 1)]);
    },
  },
  measures: { TALENTS_OWNED: ({ state }) => state.talents.owned.length },
  attributes,
  shows: (player) => ({ talentVOList: fightersOf(player).map(toVo) }),
});

export function newTalent(id: number): Talent {
  return { id, level: 1, breakLv: 0, pieceNum: 0, marks: {} };
}

/** The first draw of a day is free. */
function draw(_: CM_TalentLottery, player: Player) {
  const { game, state } = player;
  need(isOpen(player, TALENT_DRAW));
  if (state.talents.lastFreeDraw < dayStart(game.now)) state.talents.lastFreeDraw = game.now;
  else pay(player, [items(TALENT_TICKET, 1)]);
  const { id, type } = talents[Math.floor(game.random() * talents.length)];
  const held = find(player, id);
  const talent = held ?? newTalent(id);
  if (held) held.pieceNum += PIECES_A_DRAW;
  else state.talents.owned.push(talent);
  if (!state.talents.fighters[type]) sendIntoBattle(player, talent);
  sendDraw(player);
  sendChanged(player, [talent]);
  const shown = [make(TalentShowVO, { id, level: talent.level, pieceNum: held ? PIECES_A_DRAW : 0 })];
  player.send(SM_TalentShow, held ? { talentPieces: shown } : { talents: shown });
}

function sendIntoBattle(player: Player, { id }: Talent) {
  const { type } = kindOf(id);
  player.state.talents.fighters[type] = id;
  player.send(SM_TalentBattleOn, { type, battleTalentId: id });
  sendAttributes(player);
}

type Request = Pick<CM_TalentLevelUp, 'type' | 'talentId'>;

/** The answer to a request that changes the talent which it names. */
function changing<R extends Request>(change: (talent: Talent, player: Player, request: R) => void) {
  return (request: R, player: Player) => {
    const talent = talentOf(player, request);
    change(talent, player, request);
    sendChanged(player, [talent]);
  };
}

function levelUp(talent: Talent, player: Player) {
  const { unlock = 0 } = need(player.game.tables.row('TALENTUPDATERESOURCE', talent.level + 1));
  need(talent.breakLv >= unlock);
  pay(player, levelPrice(player, talent.level));
  talent.level++;
}

/** Levels and marks come back; breaks stay. */
function reset(talent: Talent, player: Player) {
  need(talent.level > 1);
  const paid = upTo(talent.level - 1, (level) => levelPrice(player, level)).flat();
  reward(player, merged([...paid, ...Object.values(talent.marks).map((id) => items(id, 1))]));
  talent.level = 1;
  talent.marks = {};
}

function levelPrice({ game }: Player, level: number): Goods[] {
  const { cost1 = '', cost2 = '' } = need(game.tables.row('TALENTUPDATERESOURCE', level));
  return [cost1, cost2].map((cost) => cost.split('=').map(Number)).map(([id, count]) => items(id, count));
}

function breakOnce(talent: Talent, player: Player) {
  const price = breakPrice(player, talent);
  need(talent.pieceNum >= price);
  talent.pieceNum -= price;
  talent.breakLv++;
}

function breakAll(_: CM_TalentBreakthroughAll, player: Player) {
  const { owned } = player.state.talents;
  for (const talent of owned) while (talent.pieceNum >= breakPrice(player, talent)) breakOnce(talent, player);
  sendChanged(player, owned);
}

function breakPrice({ game }: Player, { id, breakLv }: Talent): number {
  return numbersIn(game.tables.row('TALENTSTARRESOURCE', id)?.cost)[breakLv] ?? Number.POSITIVE_INFINITY;
}

function takeOnMark(talent: Talent, player: Player, { posId, objId }: CM_TakeOnTalentMark) {
  const { stoneType, stoneUnlock } = need(player.game.tables.row('TALENTRESOURCE', talent.id));
  const stack = need(stackById(player, objId.toNumber()));
  const { type } = need(marks.find(({ itemId }) => itemId === stack.itemId));
  need(numbersIn(stoneType).includes(type) && talent.level >= need(numbersIn(stoneUnlock)[posId - 1]));
  if (talent.marks[posId]) addItem(player, talent.marks[posId], 1);
  reduceStack(player, stack);
  talent.marks[posId] = stack.itemId;
}

function takeOffMark(talent: Talent, player: Player, { posId }: CM_TakeOffTalentMark) {
  addItem(player, need(talent.marks[posId]), 1);
  delete talent.marks[posId];
}

function compose({ types }: CM_TalentMarkCompose, player: Player) {
  const batches = marks
    .filter(({ type, synthesis }) => synthesis && types.includes(type))
    .map((mark) => ({ ...mark, count: Math.floor(countOf(player, mark.id) / MARKS_TO_COMPOSE) }))
    .filter(({ count }) => count > 0);
  need(batches.length > 0, TOO_FEW_MARKS);
  for (const { id, count } of batches) pay(player, [items(id, count * MARKS_TO_COMPOSE)]);
  const made = batches.map(({ synthesis, count }) => items(synthesis, count));
  reward(player, made);
}

function raiseCollection({ collectId }: CM_TalentCollectLevelUp, player: Player) {
  const { collections } = player.state.talents;
  const { talentID, coefficient } = need(player.game.tables.row('TALENTCOLLECTRESOURCE', collectId));
  const level = (collections[collectId] ?? 0) + 1;
  need(level <= numbersIn(coefficient).length);
  need(numbersIn(talentID).every((id) => (find(player, id)?.breakLv ?? 0) >= level));
  collections[collectId] = level;
  player.send(SM_TalentCollectUpdate, { talentCollectInfo: toCollection(player, collectId) });
  sendAttributes(player);
}

function attributes(player: Player) {
  const { tables } = player.game;
  const ofFighters = fightersOf(player).flatMap((talent) => {
    const { attack = 0, hp = 0, defence = 0 } = tables.row('TALENTUPDATERESOURCE', talent.level) ?? {};
    const ofMarks = Object.values(talent.marks).flatMap((id) => tables.row('MARKRESOURCE', id)?.attribute ?? []);
    return [attr('ATK', attack), attr('MAXHP', hp), attr('DEFENSE', defence), ...ofMarks];
  });
  const ofCollections = Object.entries(player.state.talents.collections).map(([id, level]) => {
    const { attributeId = 0, base, coefficient } = tables.row('TALENTCOLLECTRESOURCE', Number(id)) ?? {};
    return { [attributeId]: Number(base) * numbersIn(coefficient)[level - 1] };
  });
  return sum(ofFighters.length > 0 ? readAttributes(tables, ofFighters) : {}, ...ofCollections);
}

function find({ state }: Player, id: number): Talent | undefined {
  return state.talents.owned.find((talent) => talent.id === id);
}

function talentOf(player: Player, { type, talentId }: Request): Talent {
  need(kindOf(talentId).type === type);
  return need(find(player, talentId));
}

function kindOf(id: number) {
  return need(talents.find((kind) => kind.id === id));
}

function fightersOf(player: Player): Talent[] {
  return Object.values(player.state.talents.fighters).flatMap((id) => find(player, id) ?? []);
}

function numbersIn(cell = ''): number[] {
  return cell.split('|').map(Number);
}

function sendDraw(player: Player) {
  const seconds = Math.floor(player.state.talents.lastFreeDraw / SECOND);
  const paramMap = new Map([['FREE_DRAW_SECOND_TIME', String(seconds)]]);
  player.send(SM_LotteryDrawInfo, { functionId: TALENT_DRAW, paramMap });
}

function sendChanged(player: Player, changed: readonly Talent[]) {
  player.send(SM_TalentInfoUpdate, { type2Talent: byType(changed) });
  sendAttributes(player);
}

function byType(list: readonly Talent[]): Map<number, TalentVO[]> {
  const groups = new Map<number, TalentVO[]>();
  for (const talent of list) {
    const { type } = kindOf(talent.id);
    groups.set(type, [...(groups.get(type) ?? []), toVo(talent)]);
  }
  return groups;
}

function toVo({ marks, ...talent }: Talent): TalentVO {
  const talentMarks = toMap(marks, (itemModelId) => make(TalentMark, { itemModelId, num: 1 }));
  return make(TalentVO, { ...talent, talentMarks });
}

function toCollection({ state }: Player, id: number): TalentCollectInfoVO {
  return make(TalentCollectInfoVO, { id, level: state.talents.collections[id] });
}
