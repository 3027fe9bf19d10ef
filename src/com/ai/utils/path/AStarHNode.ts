/** What a search knows of one tile. */
export class AStarHNode {
  /** Cost of the best way found so far from the start. */
  g = 0;
  /** Estimate from here to the end. */
  h = 0;
  /** Both together: the key of the open list. */
  f = 0;
  /** The tile before this one on the best way. */
  fatherNode: AStarHNode | null = null;
  isOpen = false;
  /** Its neighbours have been looked at. */
  isClose = false;
  /** Its place in the open list. */
  place = 0;

  constructor(
    readonly x: number,
    readonly y: number,
  ) {}
}
