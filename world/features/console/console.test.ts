import { SM_FunctionButtonOpen } from 'com/zkProtocol/functionopen';
import type { I18nStringInfo } from 'com/zkProtocol/i18n';
import { SM_Notify_Message } from 'com/zkProtocol/notify';
import { expect, it, vi } from 'vitest';
import { only, TestPlayer, testServer } from '../../game/testServer';
import { countOf } from '../bag/server';
import { isOpen } from '../functions/server';

const answerTo = (ann: TestPlayer, line: string) =>
  only(SM_Notify_Message, ann.type(line)).map(({ infos }) => (infos?.infos[0]?.info as I18nStringInfo).str);

it('hands a feature its words as they were typed, and lists its command', () => {
  const run = vi.fn();
  const commands = { trialPhase: { takes: 'mode', help: 'ends a phase', run } };
  const ann = new TestPlayer(testServer({ features: { trial: { commands } } }));
  ann.type('  TRIALPHASE  Arena 5');
  expect(run).toHaveBeenCalledExactlyOnceWith(ann.player, 'Arena', '5');
  expect(answerTo(ann, 'help')[0].split(', ')).toEqual(expect.arrayContaining(['everything', 'time', 'trialPhase']));
  expect(answerTo(ann, 'help trialphase')).toEqual(['trialPhase mode: ends a phase']);
});

it.each([
  ['dance', 'no command "dance"'],
  ['constructor', 'no command'],
  ['level', 'level number:'],
  ['level 9999', 'level number:'],
  ['addItem ten', 'addItem id [count]'],
  ['addItem 987654321', 'addItem id [count]'],
  ['time -3h', 'time +90s'],
  ['time +99999d', 'time +90s'],
])('says that "%s" is wrong, and changes nothing', (line, words) => {
  const ann = new TestPlayer(testServer());
  const before = structuredClone([ann.player.state, ann.game.shared]);
  expect(answerTo(ann, line)).toEqual([expect.stringContaining(words)]);
  expect([ann.player.state, ann.game.shared]).toEqual(before);
});

it('takes a fresh account to any feature with one word, without celebrations', () => {
  const [TRIAL, MATERIAL, DIAMONDS] = [99_001, 991, 1];
  const rows = {
    BUTTONSORTRESOURCE: [{ id: TRIAL, openKey: ['1:90'] }],
    ITEMRESOURCE: [{ id: MATERIAL, type: 'ITEM' }],
  };
  const everything = vi.fn();
  const ann = new TestPlayer(testServer({ rows, features: { trial: { functions: [TRIAL], everything } } }));
  const opened = only(SM_FunctionButtonOpen, ann.type('everything')).flatMap(({ ids }) => ids);
  expect(ann.player.state.growth).toMatchObject({ level: 60, rebirth: 5 });
  expect([isOpen(ann.player, TRIAL), opened.some(({ isNew }) => isNew)]).toEqual([true, false]);
  expect([countOf(ann.player, MATERIAL), countOf(ann.player, DIAMONDS)]).toEqual([1000, 1_000_000]);
  expect(Object.keys(ann.player.state.equipment.worn)).toHaveLength(12);
  expect(everything).toHaveBeenCalledOnce();
});
