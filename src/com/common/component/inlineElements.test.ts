import { long } from 'com/common/connect/utils/long';
import { type Clip, HTMLDivElement, HTMLElement, loader, stage } from 'engine';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { HTMLClipElement } from './HTMLClipElement';
import { HtmlPlayerElement } from './HtmlPlayerElement';
import { testStage } from './testStage';

// Nothing measures here: a character is 20 by 20.

beforeEach(() => {
  testStage.start();
  vi.spyOn(loader, 'load').mockReturnValue(loader);
  HTMLElement.registerTag('htmlplayerelement', HtmlPlayerElement);
  HTMLElement.registerTag('clip', HTMLClipElement);
});

afterEach(() => {
  vi.restoreAllMocks();
});

function boxOf(markup: string): HTMLDivElement {
  const box = stage.addChild(new HTMLDivElement());
  Object.assign(box.style, { leading: 0, color: '#ffffff' });
  box.setSize(400, 0);
  box.innerHTML = markup;
  testStage.frames(2);
  return box;
}

it('keeps who a name stands for, and underlines it', () => {
  const attributes = 'fightnum="5000" playerid="123456789012345" job="2" playername="阿青" style="color:#ff0000"';
  const box = boxOf(`ab<htmlplayerelement ${attributes}/>c`);
  const name = box._children.find((child) => child instanceof HtmlPlayerElement)!;
  expect(name.info).toMatchObject({
    name: '阿青',
    fightNum: 5000,
    job: 2,
    playerId: long.fromString('123456789012345'),
  });
  // biome-ignore format: a table
  expect([name.text, name.x, name.width, name.style.color, box.style.color]).toEqual([
    '阿青', 40, 40, '#ff0000', '#ffffff',
  ]);
  const underlines = name._getWords()!.map(({ sprite }) => sprite!.graphics.commands.length);
  expect(underlines).toEqual([1, 1]);
  expect(box.contextWidth).toBe(100);
});

it('places a face beside the text without making the line higher', () => {
  const box = boxOf(
    'ab<clip skin="1.png" clipY="2" width="40" height="40" autoPlay="true" isClip="1" clipYOffset="5"/>',
  );
  const face = box._children.find((child) => child instanceof HTMLClipElement)! as Clip;
  expect([face.skin, face.clipY, face.autoPlay, face.x, face.y]).toEqual(['1.png', 2, true, 40, 5]);
  expect([box.contextWidth, box.contextHeight]).toEqual([80, 20]);
  const layout = vi.spyOn(box, 'layout');
  face.loadComplete('1.png', null);
  testStage.frames(2);
  expect(layout).toHaveBeenCalledOnce();
});

it('tells the stage of a click on linked characters of a face, once, and runs no code of the markup', () => {
  const box = boxOf(`<clip href="event:go" onClick="stage.destroy()" width="40" height="20"/>`);
  const face = box._children.find((child) => child instanceof HTMLClipElement)!;
  face.text = 'ab';
  testStage.frames(2);
  const heard = vi.fn();
  stage.on('link', null, heard);
  testStage.press(30, 10);
  testStage.release(30, 10);
  stage.off('link', null, heard);
  expect(heard.mock.calls).toEqual([['event:go']]);
  expect(stage.destroyed).toBe(false);
});

it('shows a name whose colour is none', () => {
  const box = boxOf('<htmlplayerelement playername="ab" color="true"/>');
  expect(box.contextWidth).toBe(40);
});
