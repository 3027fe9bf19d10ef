import { ArtifactCfgObj } from 'com/game/Artifact/model/ArtifactCfgObj';
import { ArtifactModel } from 'com/game/Artifact/model/ArtifactModel';
import { ArtifactProtocol } from 'com/game/Artifact/protocol/ArtifactProtocol';
import { GameMenuControl } from 'com/game/mainview/gamemenu/GameMenuControl';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { expect, it } from 'vitest';
import { ARTIFACTS, artifacts } from 'world/features/artifacts/content';

it('keeps the dot until the free draws are used, and hands out their results once', async () => {
  const game = await play('everything', { language: 'en' });
  for (const _ of [1, 2, 3]) {
    expect(GameMenuControl.ins.getIsRed(ARTIFACTS)).toBe(true);
    ArtifactProtocol.ins.Req_CM_DrawArtifact();
    await game.settle();
  }
  expect(GameMenuControl.ins.getIsRed(ARTIFACTS)).toBe(false);
  expect([1, 2].map(() => ArtifactModel.ins.getRollResultList().length)).toEqual([3, 0]);
  await game.open(ARTIFACTS);
  await game.tap('Log');
  expect(onScreen('ArtifactInfoPanel').rows).toHaveLength(3);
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
  await steps(1, 'Activate', 'Level up', 'Wear');
  expect(model.getArtiFactInfoByQuality(3)).toEqual({ level: 2, allActive: false });
  await steps(0, 'Activate', 'Wear');
  expect(model.getArtiFactInfoByQuality(3)).toEqual({ level: 3, allActive: true });
  ArtifactCfgObj.ins.allArtifactLs = [];
  model.initArtifactInfo(model.artifactList);
  expect(model.getArtiFactInfoByQuality(3)).toEqual({ level: 3, allActive: true });
  expect([model.wearArtifactNum, model.wearArtifactNo1()?.id]).toEqual([2, artifacts[1].id]);
});
