/*
 * Checks how skill texts are worded and how jobs find their skills, against small tables set up
 * once for all cases.
 */
import { beforeAll, expect, it } from 'vitest';
import { useTables } from 'world/content/useTables';
import { BattleSkillCfgObj } from './BattleSkillCfgObj';
import { SkillModel } from './SkillModel';

const gain = (value: number) => `<font color='#5EF553'>（+${value}▲）</font>`;

// Must run before the first `BattleSkillCfgObj.ins`, whose constructor copies its table.
beforeAll(() => {
  useTables(
    {
      SKILLRESOURCE: [{ id: 1, designerDesc: 'Hits for @{skillLevel*10}', shortdesignerDesc: '@{boneStar}★' }],
      BATTLESKILLRESOURCE: [{ id: 1, skills: [5], defaultSkill: 4 }],
    },
    { texts: { 13584: 'No skill ${0}' } },
  );
});

// The numbers are level, level gain, bone stars and their gain. In the third case 1+2*2 gives 5
// and 1+3*2 gives 7, so the gain is 2. The last case stays untouched because a formula may not
// span lines, and `$&` is kept literally.
it.each([
  ['@{skillLevel*10+5}%', [3], '35%'],
  ['@{skillLevel*10+5}', [3, 1], `35${gain(10)}`],
  ['@{skillLevel+boneStar*2} and @{boneStar}', [1, 0, 2, 1], `5${gain(2)} and 2${gain(1)}`],
  ['@{1/3} @{2/3} @{1/8}', [1], '0.3 0.7 0.125'],
  ['@{skillLevel/3}', [1, 1], `0.3${gain(0.4)}`],
  ['@{1/0} @{2*(} @{}', [1], '0 0 0'],
  ['$& @{1+\n1}', [1], '$& @{1+\n1}'],
])('words %j at %j', (text, [level, ...rest], worded) => {
  expect(SkillModel.ins.ReplaceSkillDesc(text, level, ...rest)).toBe(worded);
});

it('takes the texts from the row of the skill', () => {
  const skills = SkillModel.ins;
  expect([skills.GetSkilDesc(1, 2), skills.GetShortSkilDesc(1, 2, 0, 3)]).toEqual(['Hits for 20', '3★']);
  expect(skills.GetSkilDesc(9, 1)).toBe('No skill 9');
});

it('gives a job without a row the default skill of the first, but not its list', () => {
  const jobs = BattleSkillCfgObj.ins;
  expect([jobs.getDefaultSKill(7), jobs.getConfigByJob(7), jobs.getConfigByJob(1)]).toEqual([4, undefined, [5]]);
});
