/** An upright box on the screen, by its top left corner. */
export class CollisionVo {
  x = 0;
  y = 0;
  collisionW = 0;
  collisionH = 0;

  /** This box's corner lies in the other box or on its edge. */
  cuboidColDrop({ x, y, collisionW, collisionH }: CollisionVo): boolean {
    return x <= this.x && this.x <= x + collisionW && y <= this.y && this.y <= y + collisionH;
  }
  /** Boxes that only touch do not overlap. */
  cuboidColCuboid({ x, y, collisionW, collisionH }: CollisionVo): boolean {
    return overlap(this.x, this.collisionW, x, collisionW) && overlap(this.y, this.collisionH, y, collisionH);
  }
}

function overlap(start: number, size: number, otherStart: number, otherSize: number): boolean {
  return start < otherStart + otherSize && otherStart < start + size;
}
