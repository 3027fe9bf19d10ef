/*
 * Keeps a player's wings: their level and progress, which looks are unlocked and which one is
 * worn. Level 0 means no wings, and begin raises it to 1. Attributes depend on the level alone, so
 * they are sent again when it changes, while unlocking or wearing a look just sends the wing
 * state.
 */
import {
  CM_UnlockWing,
  CM_UpgradeWing,
  CM_UseWing,
  CM_WingResource,
  SM_WingInfo,
  SM_WingResource,
  WingAlterVO,
  WingAttrVO,
  WingVO,
} from 'com/zkProtocol/wing';
import { feature, on } from '../../game/feature';
import { make, toLong, toMap } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import type { Tables } from '../../game/tables';
import { items, readGoods } from '../bag/goods';
import { give, pay } from '../bag/server';
import { readAttributes } from '../growth/attributes';
import { sendAttributes } from '../growth/server';
import { FEATHER, WING_DEW, WINGS } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /**
     * Takes its fields from WingVO, so the state can go into that message as it is.
     */
    wings: Pick<WingVO, 'level' | 'exp' | 'unlockIds' | 'useWingId'>;
  }
}

/**
 * Any other op is taken as the step into the next stage.
 */
const REFINE = 0;
/**
 * Matches the type that the level table gives to level 5.
 */
const ENDS_STAGE = 2;
const EXP_A_STEP = 10;

export default feature({
  functions: [WINGS],
  fresh: () => ({ wings: { level: 0, exp: 0, unlockIds: [], useWingId: 0 } }),
  begin(player) {
    // The gift is measured: levels 1 to 4 take two feathers each and level 5 two more, which makes
    // 10, and the step to level 6 then takes the one dew, besides 500 coins.
    player.state.wings = { level: 1, exp: 0, unlockIds: [1], useWingId: 1 };
    give(player, [items(FEATHER, 10), items(WING_DEW, 1)]);
    sendAttributes(player);
  },
  tell,
  detail: ({ state }, { detailInfo }) => {
    if (detailInfo && state.wings.level > 0) detailInfo.wingVO = make(WingVO, state.wings);
  },
  answers: [
    on(CM_UpgradeWing, upgrade),
    on(CM_UnlockWing, unlock),
    on(CM_UseWing, ({ wingId }, player) => {
      // Unlocked ids come from the table or from begin, so a request for 0 cannot take the wings
      // off.
      need(player.state.wings.unlockIds.includes(wingId));
      player.state.wings.useWingId = wingId;
      tell(player);
    }),
    on(CM_WingResource, ({ ids }, player) => {
      player.send(SM_WingResource, { wingAttrs: ids.map((level) => toAttrVO(player.game.tables, level)) });
    }),
  ],
  attributes({ game: { tables }, state }) {
    // A missing row yields two empty lists, and so no attributes.
    const { attrs = [], stageAttrs = [] } = rowOf(tables, state.wings.level) ?? {};
    return readAttributes(tables, [...attrs, ...stageAttrs]);
  },
  shows({
    game,
    state: {
      wings: { level, useWingId },
    },
  }) {
    return level > 0
      ? { wingAlterVO: make(WingAlterVO, { level, useWingId, wingAttrVO: toAttrVO(game.tables, level) }) }
      : {};
  },
  measures: { WING_LEVEL: ({ state }) => state.wings.level },
});

function tell(player: Player) {
  player.send(SM_WingInfo, { wingVO: make(WingVO, player.state.wings) });
}

/** One step a request. */
function upgrade({ op }: CM_UpgradeWing, player: Player) {
  const { wings } = player.state;
  const { type, exp = 0, maxLevel = 0, consumeItem = 0, upStageConsume } = need(rowOf(player.game.tables, wings.level));
  const isFull = wings.exp >= exp;
  // Refuses players without wings and those at the top level. The op must also fit the progress:
  // refining while it is not full, advancing once it is.
  need(wings.level > 0 && wings.level < maxLevel && isFull === (op !== REFINE));
  pay(player, isFull ? readGoods(upStageConsume) : [items(consumeItem, 1)]);
  // With 20 needed, two feathers fill a level. An advance adds 10 as well, but the reset below
  // clears it.
  wings.exp += EXP_A_STEP;
  // An ordinary level rises with the step that fills it. At the end of a stage the progress stays
  // full at 20, and the next request has to pay for the advance.
  if (isFull || (wings.exp >= exp && type !== ENDS_STAGE)) {
    wings.level++;
    wings.exp = 0;
    sendAttributes(player);
  }
  tell(player);
}

function unlock({ wingId }: CM_UnlockWing, player: Player) {
  const { unlockIds } = player.state.wings;
  // A wing has a row for each stage; the first one found sets the price.
  const { consume } = need(player.game.tables.rows('WINGUPRESOURCE').find((row) => row.wingId === wingId));
  need(!unlockIds.includes(wingId));
  // Payment comes before the push, so a refused payment unlocks nothing.
  pay(player, readGoods(consume));
  unlockIds.push(wingId);
  tell(player);
}

function rowOf(tables: Tables, level: number) {
  return tables.rows('WINGRESOURCE').find((row) => row.level === level);
}

function toAttrVO(tables: Tables, level: number): WingAttrVO {
  const row = rowOf(tables, level);
  const [attrs, stageAttrs] = [row?.attrs, row?.stageAttrs].map((cells) =>
    toMap(readAttributes(tables, cells), toLong),
  );
  // The id sent is the level, not the id of the table row, just as the ids in a request for wing
  // resources are read as levels.
  return make(WingAttrVO, { id: level, attrs, stageAttrs });
}
