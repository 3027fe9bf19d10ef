/*
 * Plays one whole fight in the real client, then opens a box to show that the game has returned to
 * its normal state.
 */
import type { BattleVisionControl } from 'com/game/battleVision/control/BattleVisionControl';
import type { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { it } from 'vitest';
import { type Holding, partOf } from './client';
import { visit } from './visit';

declare const com: Holding<'game.battleVision.control.BattleVisionControl', typeof BattleVisionControl> &
  Holding<'game.dungeon.control.DungeonControl', typeof DungeonControl>;

it('plays a fight with its real art to the end, and the next box opens', () =>
  visit({ language: 'en' }, async (game) => {
    const { client } = game;
    await game.run('fight');
    await game.tap('×1');
    await game.tap('×4');
    await client.until(() => com.game.dungeon.control.DungeonControl.ins.curDungeon === null);
    // An ended dungeon alone could also mean a defeat, so the enemies must be dead as well.
    await client.until(() => com.game.battleVision.control.BattleVisionControl.ins.GetModel().IsEnemyAllDead());
    await client.tap(partOf, ['com.game.newBox.view.NewBoxTopPanel', 'rewardIcon']);
    await client.placeOf(partOf, ['com.game.treasureBox.view.TreasureBoxCompareView']);
  }));
