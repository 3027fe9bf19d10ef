import { type Sprite, stage, timer } from 'engine';
import { afterEach, expect, it } from 'vitest';
import { WaterBall } from './WaterBall';

afterEach(() => {
  stage.removeChildren();
});

it('moves its waves, except near empty and near full while the level stays', () => {
  const ball = Object.assign(new WaterBall(), { ballSize: 100, fixOffX: 2, interval: [0.08, 0.98] });
  const wave = ball.getChildAt(4) as Sprite;
  const moves = (per: number) => {
    ball.per = per;
    timer.update();
    const before = wave.x;
    timer.update();
    return wave.x !== before;
  };
  stage.addChild(ball);
  expect([0.5, 0.05, 0.99, 7].map(moves)).toEqual([true, false, false, true]);
  ball.removeSelf();
  expect(moves(0.5)).toBe(false);
});
