import type { UIManager } from 'com/f1/ui/UIManager';
import type * as Engine from 'engine';
import { expect, it } from 'vitest';
import type { Holding } from './client';
import { type Visit, visit } from './visit';

declare const com: Holding<'f1.ui.UIManager', typeof UIManager>;
declare const engine: typeof Engine;

const MAIL = 30036;
const patience = { timeout: 20_000 };

/** Taps a letter of the last link whose record holds that key. */
function tapLink({ client }: Visit, key: string) {
  return client.tap((wanted) => {
    const shown = (node: any): any[] => (node.visible ? [node, ...node._children.flatMap(shown)] : []);
    return shown(engine.stage).findLast((node) => node.hitArea && node.parent.href?.includes(wanted));
  }, key);
}

/** Taps the first item of the uppermost screen. */
function tapItem({ client }: Visit) {
  return client.tap(() => {
    const shown = (node: any): any[] => (node.visible ? [node, ...node._children.flatMap(shown)] : []);
    return shown(shown(engine.stage).findLast((node) => node.isOpen)).find((node) => node.curData);
  });
}

function seesFaceMove({ client }: Visit) {
  return client.until(() => {
    const shown = (node: any): any[] => (node.visible ? [node, ...node._children.flatMap(shown)] : []);
    return shown(engine.stage).some((node) => String(node.skin).includes('face/05') && node.index > 0);
  });
}

it(
  'lets two players chat, give a gift, team up and start together',
  () =>
    visit({ language: 'en', commands: ['level 8'] }, async (ann) => {
      const bob = await ann.join('bob', 'level 8');

      await ann.tap('Tap to chat');
      await ann.tap('Faces, items');
      await ann.tap('Items');
      await tapItem(ann);
      await ann.type('[Hammer Ticket]', ' hi #05\n');
      await seesFaceMove(bob);
      await bob.tap('(World)');
      await tapLink(bob, 'LOOK_ITEM');
      await bob.sees('One knock, one chest!');
      await bob.tapAt(360, 1240);

      await tapLink(bob, 'LOOK_PLAYER_MENU');
      await bob.tap('Details');
      await bob.tap('Give');
      await bob.tap('Give one');
      await bob.close();
      await ann.close();
      await ann.open(MAIL);
      await ann.tap('Read', 'A gift');
      await ann.tap('Claim');
      await expect.poll(() => ann.texts(), patience).toContain('Delete');
      await ann.tap('Delete');
      await expect.poll(() => ann.texts(), patience).not.toContain('A gift');
      await ann.close();

      await ann.tap('(World)');
      await ann.tap('Team up');
      await ann.tap('Create');
      await ann.tap('Recruit');
      await tapLink(bob, 'APPLY_TEAM');
      await ann.close();
      await ann.tapSmallButton('B_TEAM_APPLY');
      await ann.tap('Accept');
      await expect.poll(() => bob.texts(), patience).toContain('Team');
      await ann.tapSmallButton('B_TEAM');
      await ann.tap('Start');
      await bob.tap('Accept');
      for (const { client } of [ann, bob]) {
        await client.until(() => com.f1.ui.UIManager.ins.getModuleIsOpen('sub.kfLadder.view.KFLadderMainPanel'));
      }
    }),
  180_000,
);
