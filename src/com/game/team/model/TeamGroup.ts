/** What a team can be for. */
export class TeamGroup {
  static readonly KFLadder_GROUP = 19;
}
