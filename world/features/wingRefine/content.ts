/*
 * Builds the wing tables: one row for each level from 0 to 10, and one look for each pair of wing
 * and stage. Levels come in two stages of five, and passing from the first to the second costs a
 * special item and coins instead of feathers.
 */
import { attr, coins, content, item, ownIds, type SourceRow, say, upTo } from '../../content/declare';

export const WINGS = 30027;
const id = ownIds(WINGS);

export const FEATHER = 13001;
export const WING_DEW = id(1);
const JOB = 1001;
const LEVELS_A_STAGE = 5;
export const TOP_LEVEL = 2 * LEVELS_A_STAGE;
const designs = [say('白羽之翼', 'White Wings'), say('晚霞之翼', 'Sunset Wings')];

/** Level 0 is that of a player without wings. */
function levelRow(level: number): SourceRow<'WINGRESOURCE'> {
  // Level 5 is still stage 1 and level 6 opens stage 2, where clientLevel starts at 1 again.
  const stage = level > LEVELS_A_STAGE ? 2 : 1;
  // True for level 5 alone. Level 10 closes the second stage, but no stage follows it, so it keeps
  // the ordinary type and has no price.
  const endsStage = level === LEVELS_A_STAGE;
  return {
    id: id(level),
    job: JOB,
    level,
    stage,
    clientLevel: level - (stage - 1) * LEVELS_A_STAGE,
    showLevel: LEVELS_A_STAGE + 1,
    type: endsStage ? 2 : 1,
    maxStage: 2,
    maxLevel: TOP_LEVEL,
    consumeItem: FEATHER,
    upStageConsume: endsStage ? [item(WING_DEW, 1), coins(500)] : [],
    attrs: level > 0 ? [attr('ATK', 4 * level), attr('MAXHP', 30 * level)] : [],
    stageAttrs: level > 0 ? [attr('DEFENSE', 10 * stage)] : [],
    exp: 20,
  };
}

function look(wingId: number, stage: number): SourceRow<'WINGUPRESOURCE'> {
  // Wing 1 gets 2 and 3 for its stages, wing 2 gets 4 and 5, so no two looks share an id, picture
  // or quality.
  const number = 2 * wingId + stage - 1;
  const picture = `wing_${number}`;
  // The first wing has no price; any later one costs two of the item.
  const consume = wingId > 1 ? [item(WING_DEW, 2)] : [];
  return {
    id: id(number),
    wingId,
    stage,
    name: designs[wingId - 1],
    res: picture,
    icon: picture,
    quality: number,
    consume,
  };
}

export default content({
  tables: {
    WINGRESOURCE: [levelRow(0), ...upTo(TOP_LEVEL, levelRow)],
    WINGUPRESOURCE: upTo(designs.length, (wingId) => upTo(2, (stage) => look(wingId, stage))).flat(),
  },
  items: {
    [FEATHER]: [say('羽毛', 'Feather'), 'feather', 3, say('用来精炼翅膀。', 'Refines your wings.')],
    [WING_DEW]: [say('晨露', 'Morning Dew'), 'flask_blue', 4, say('让翅膀进阶。', 'Takes wings to their next tier.')],
  },
  notices: { 1000402: say('羽毛不足', 'Not enough feathers'), 1000404: say('材料不足', 'Not enough materials') },
  texts: { 13406000156: say('解锁了新的翅膀', 'New wings unlocked') },
});
