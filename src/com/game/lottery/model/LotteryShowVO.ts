/** A line in the listing of a pool. */
export class LotteryShowVO {
  constructor(
    public rewardId = 0,
    public showWeight = 0,
  ) {}
}
