/** What the boss info screen is opened with. */
export class BossInfoData {
  mapId = 0;
  bossId: number | null = null;
  hp = 0;
  maxHp = 0;
}
