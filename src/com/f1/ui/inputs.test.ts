import { testStage } from 'com/common/component/testStage';
import { ZkUtil } from 'com/utils/ZkUtil';
import { stage } from 'engine';
import { beforeEach, expect, it, vi } from 'vitest';
import { FieldBox, FieldBoxField } from './FieldBox';
import { NormalTextInput } from './NormalTextInput';

beforeEach(testStage.start);

it('a text input shows its grey text while it is empty and nobody edits it', () => {
  const input = stage.addChild(new NormalTextInput());
  const look = () => [input.text, input.color, input.isVaild()];
  input.color = '#112233';
  input.defaultString = 'Name';
  expect(look()).toEqual(['Name', '#cccccc', false]);
  input.event('focus');
  expect(look()).toEqual(['', '#112233', false]);
  input.event('blur');
  expect(look()).toEqual(['Name', '#cccccc', false]);
  input.event('focus');
  input.text = 'Name';
  input.event('blur');
  expect(look()).toEqual(['Name', '#112233', true]);
});

it('the field editor scrolls, and a button can explain its field', () => {
  const box = new FieldBox();
  box.setObject({ level: 1, name: 'a', list: [] });
  expect([box.scrollDir, box.array?.map(({ fieldName }) => fieldName)]).toEqual(['vertical', ['level', 'name']]);
  const asked = vi.spyOn(ZkUtil, 'showMsgBox').mockReturnValue(null);
  const help = FieldBoxField.desc('What it is');
  help.run();
  help.run();
  expect(asked.mock.calls).toEqual([['What it is'], ['What it is']]);
});
