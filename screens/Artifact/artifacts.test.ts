/*
 * Checks the artifacts from the tap on the screen to the player's attributes in the world. Each
 * test plays a game of its own, acts through the panel or the protocol, and lets the game settle
 * before it looks, since the outcome is not there at once.
 */
import { ArtifactCfgObj } from 'com/game/Artifact/model/ArtifactCfgObj';
import { ArtifactModel } from 'com/game/Artifact/model/ArtifactModel';
import { ArtifactProtocol } from 'com/game/Artifact/protocol/ArtifactProtocol';
import { GameMenuControl } from 'com/game/mainview/gamemenu/GameMenuControl';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { expect, it } from 'vitest';
import { ARTIFACTS, artifacts } from 'world/features/Artifact/content';
import { maximumHealth } from 'world/features/growth/attributes';
import { attributesOf } from 'world/features/growth/server';

const ATTACK = 10;

it('keeps the dot until the free draws are used, and hands out their results once', async () => {
  const game = await play('everything', { language: 'en' });
  for (const _ of [1, 2, 3]) {
    expect(GameMenuControl.ins.getIsRed(ARTIFACTS)).toBe(true);
    ArtifactProtocol.ins.Req_CM_DrawArtifact();
    await game.settle();
  }
  expect(GameMenuControl.ins.getIsRed(ARTIFACTS)).toBe(false);
  // Reading the results empties the list: the first call finds three, the second none. The log
  // opened below still has its three rows.
  expect([1, 2].map(() => ArtifactModel.ins.getRollResultList().length)).toEqual([3, 0]);
  await game.open(ARTIFACTS);
  await game.tap('Log');
  expect(onScreen('ArtifactInfoPanel').rows).toHaveLength(3);
});

it('lends its strength while it is worn, and that of its quality from three levels on', async () => {
  const game = await play('everything', { language: 'en' });
  await game.open(ARTIFACTS);
  const strength = () => [attributesOf(game.player)[ATTACK], attributesOf(game.player)[maximumHealth]];
  const changes = [];
  for (const label of ['Activate', 'Wear', 'Level up', 'Level up', 'Take off']) {
    const before = strength();
    onScreen('ArtifactInfoPanel').tap(label, 0);
    await game.settle();
    // Only the direction of a change counts, so other amounts in the tables do not break the test.
    changes.push(strength().map((value, i) => Math.sign(value - before[i])));
  }
  // Activating brings level 1, so the second level up reaches three and raises health. Taking off
  // lowers attack alone: the strength of the quality remains.
  expect(changes).toEqual([
    [0, 0],
    [1, 0],
    [1, 0],
    [1, 1],
    [-1, 0],
  ]);
  expect(onScreen('ArtifactInfoPanel').text).toContain('Fine relics, levels 3/3: ');
});

it('sums the levels of each quality anew, whatever list the screens show, and knows what is worn', async () => {
  const game = await play('everything', { language: 'en' });
  const model = ArtifactModel.ins;
  await game.open(ARTIFACTS);
  const steps = async (row: number, ...labels: string[]) => {
    for (const label of labels) {
      onScreen('ArtifactInfoPanel').tap(label, row);
      await game.settle();
    }
  };
  // Activated and raised once, this one gives level 2; the other then adds 1 and completes the
  // quality.
  await steps(1, 'Activate', 'Level up', 'Wear');
  expect(model.getArtiFactInfoByQuality(3)).toEqual({ level: 2, allActive: false });
  await steps(0, 'Activate', 'Wear');
  expect(model.getArtiFactInfoByQuality(3)).toEqual({ level: 3, allActive: true });
  // With the shown list emptied, a second count must still give 3, neither 0 nor a doubled 6.
  ArtifactCfgObj.ins.allArtifactLs = [];
  model.initArtifactInfo(model.artifactList);
  expect(model.getArtiFactInfoByQuality(3)).toEqual({ level: 3, allActive: true });
  // Both are worn, and the one put on first is expected here.
  expect([model.wearArtifactNum, model.wearArtifactNo1()?.id]).toEqual([2, artifacts[1].id]);
});
