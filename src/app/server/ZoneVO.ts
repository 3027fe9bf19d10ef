/** A group of servers. */
export class ZoneVO {
  zoneId = 0;
  zoneName: string | null = null;
  zoneOrder = 0;
  /** That of its newest server. */
  openTime = Number.NaN;
}
