/*
 * Checks that clicking a special slot in another player's details opens the expected screen with
 * that player's data, on a layer above the details. Each case prepares a second player, bob, on
 * the test server, requests his details through the client's protocol and searches the node tree
 * for the slot to click.
 */
import { EquipSlotView } from 'com/game/equip/view/EquipSlotView';
import { otherPlayerInfoControl } from 'com/game/otherPlayerInfo/control/otherPlayerInfoControl';
import { CM_FightArmorOneKeyOperate } from 'com/zkProtocol/fightarmor';
import type { Node } from 'engine';
import { play } from 'tests/play';
import { expect, it } from 'vitest';
import { eliteId } from 'world/features/elitemonster/content';
import { guardsOf } from 'world/features/guard/guards';
import { toLong } from 'world/game/make';
import { TestPlayer } from 'world/game/testServer';
import { onScreen } from '../kit/testBoard';

const DETAILS = 'OtherPlayerInfoMainPanel';

/**
 * Searches depth first. Subclasses of EquipSlotView match as well, and the search does not go on
 * inside a slot that was found.
 */
function slotsIn(node: Node): EquipSlotView[] {
  return node instanceof EquipSlotView ? [node] : node._children.flatMap(slotsIn);
}

// The patterns tie in with the state set up below: level 2 for the elite and level 4 for the rune.
// The lookahead in the last one rejects a suit that is shown as incomplete.
it.each([
  [100, 'LookGuardNewPanel', /Position 1.*Atk/],
  [101, 'OtherPlayerWingRefinePreViewPanel', /White Wings.*\nNow: Atk\. \+4/],
  [103, 'LookDeityEquipPanel', /Lv\.2/],
  [104, 'LookRunePanel', /Lv\.4/],
  [106, 'FightArmorOtherPlayerPanel', /Suit: (?!Incomplete)/],
])("opens slot %i of another player's details as %s, above them", async (slot, name, text) => {
  const game = await play({ language: 'en' });
  const bob = new TestPlayer(game.world.game, 'bob');
  bob.type('everything');
  bob.ask(CM_FightArmorOneKeyOperate, { oneKeyType: 1, suitGroupId: 1 });
  // Bob's state is written directly, so it has to be complete before ReqPlayerInfo asks for it.
  const { id, elites, runes } = bob.player.state;
  guardsOf(bob.player)[0].position = 1;
  elites.levels[eliteId(1)] = 2;
  elites.squads[elites.activeSquad] = { 1: eliteId(1) };
  runes.worn = [{ id: 1, position: 1, level: 4, quality: 1, suitType: 1, attributes: {} }];
  otherPlayerInfoControl.ins.protocol.ReqPlayerInfo(toLong(id));
  await game.settle();
  const details = game.screen(DETAILS);
  slotsIn(details)
    .find(({ equipType }) => equipType === slot)
    ?.onClick();
  await game.settle();
  expect(onScreen(name).text).toMatch(text);
  expect(game.screen(name).layerKind).toBeGreaterThan(details.layerKind);
});
