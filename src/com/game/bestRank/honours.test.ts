/*
 * Plays two kinds of honours through their screens: likes on the board of the best with its red
 * dot, and likes for the statues of the best three.
 */
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { ThumbsModel } from 'com/game/thumbs/ThumbsModel';
import { SM_ThumbsTargetInfo, ThumbsTargetVO } from 'com/zkProtocol/thumbs';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { expect, it } from 'vitest';
import { make, toLong } from 'world/game/make';

it('keeps the dot of the board until three entries are liked, and lights it again the next day', async () => {
  const game = await play('level 6', { language: 'en' });
  const dot = () => Number(ReddotControl.ins.GetValue('BEST_RANK'));
  await game.open(31295);
  const dots = [];
  for (const row of [0, 1, 2]) {
    // Opening the earlier holders in the same round also loads the past seasons that the text
    // check below needs.
    onScreen('BestRankMainView').tap('Like', row).tap('Earlier', row);
    await game.settle();
    dots.push(dot());
  }
  expect(onScreen('BestRankMainView').text).toContain('Season 2');
  await game.run('time +1d');
  // The dot stays at 1 after the first and second like, falls to 0 with the third, and returns
  // after a day.
  expect([...dots, dot()]).toEqual([1, 1, 0, 1]);
});

it('has statues of the best three, each of which takes one like', async () => {
  const game = await play('level 6', { language: 'en' });
  MainTopControl.ins.gotoAndInteractNpc(30200002);
  await game.until(() => game.isOpen('ThumbsMainPanel'));
  await game.tap('Like');
  expect(onScreen('ThumbsMainPanel').text).toMatch(/2 \| Nova.*♥ 1.*\(Liked\)/s);

  const targetVOS = [5, 9, 7].map((score) => make(ThumbsTargetVO, { battleScore: toLong(score) }));
  await game.receive(SM_ThumbsTargetInfo, { targetVOS });
  // Scores received as 5, 9, 7 are placed as 9, 7, 5, and a fourth place is undefined.
  const scores = [1, 2, 3, 4].map((place) => ThumbsModel.ins.getThumbsTargetInfo(place)?.battleScore.toNumber());
  expect([scores, new ThumbsModel().isCanThumbs(toLong(1))]).toEqual([[9, 7, 5, undefined], true]);
});
