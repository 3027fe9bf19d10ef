/** How a player's fights have ended. */
export class GlobalChampionBattleScoreVo {
  winNum = 0;
  loseNum = 0;
  tieNum = 0;
}
