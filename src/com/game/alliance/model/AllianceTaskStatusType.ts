/** How a timed task stands. */
export class AllianceTaskStatusType {
  static readonly NOT_TAKEN = 1;
  static readonly RUNNING = 2;
  static readonly DONE = 4;
}
