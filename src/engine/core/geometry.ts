/**
 * Holds the plane geometry: points, rectangles and affine matrices as plain mutable values.
 * Methods that change a value do so in place and return it for chaining, so whoever needs the old
 * state must clone a rectangle or matrix first. Most matrix operations end in setTo, whose
 * arguments are worked out before a field is written, so their formulas read the old values
 * throughout.
 */
export class Point {
  constructor(
    public x = 0,
    public y = 0,
  ) {}

  setTo(x: number, y: number): this {
    this.x = x;
    this.y = y;
    return this;
  }

  distance(x: number, y: number): number {
    return Math.hypot(this.x - x, this.y - y);
  }
}

export class Rectangle {
  constructor(
    public x = 0,
    public y = 0,
    public width = 0,
    public height = 0,
  ) {}

  get right(): number {
    return this.x + this.width;
  }

  get bottom(): number {
    return this.y + this.height;
  }

  setTo(x: number, y: number, width: number, height: number): this {
    this.x = x;
    this.y = y;
    this.width = width;
    this.height = height;
    return this;
  }

  /**
   * Left and top edges belong to the rectangle, right and bottom do not, so neighbours never share
   * a point: x 0 with width 10 holds 0 but not 10. Without a positive width and height it contains
   * nothing.
   */
  contains(x: number, y: number): boolean {
    return this.width > 0 && this.height > 0 && x >= this.x && x < this.right && y >= this.y && y < this.bottom;
  }

  clone(): Rectangle {
    return new Rectangle(this.x, this.y, this.width, this.height);
  }
}

/** x' = a x + c y + tx, y' = b x + d y + ty. Each operation acts after what the matrix already does. */
export class Matrix {
  constructor(
    public a = 1,
    public b = 0,
    public c = 0,
    public d = 1,
    public tx = 0,
    public ty = 0,
  ) {}

  setTo(a: number, b: number, c: number, d: number, tx: number, ty: number): this {
    this.a = a;
    this.b = b;
    this.c = c;
    this.d = d;
    this.tx = tx;
    this.ty = ty;
    return this;
  }

  identity(): this {
    return this.setTo(1, 0, 0, 1, 0, 0);
  }

  translate(x: number, y: number): this {
    this.tx += x;
    this.ty += y;
    return this;
  }

  /**
   * Scales the offset as well, because it acts on the finished result: translate(5, 0) then
   * scale(2, 2) leaves tx at 10.
   */
  scale(x: number, y: number): this {
    return this.setTo(this.a * x, this.b * y, this.c * x, this.d * y, this.tx * x, this.ty * y);
  }

  /** By an angle in radians, clockwise on the screen. */
  rotate(angle: number): this {
    const cos = Math.cos(angle);
    const sin = Math.sin(angle);
    // A quarter turn takes (1, 0) to (0, 1), which is clockwise where y points down.
    return this.append(new Matrix(cos, sin, -sin, cos));
  }

  /** Does what the other matrix does, after this one. */
  append(m: Matrix): this {
    return this.setTo(
      this.a * m.a + this.b * m.c,
      this.a * m.b + this.b * m.d,
      this.c * m.a + this.d * m.c,
      this.c * m.b + this.d * m.d,
      this.tx * m.a + this.ty * m.c + m.tx,
      this.tx * m.b + this.ty * m.d + m.ty,
    );
  }

  invert(): this {
    const { a, b, c, d, tx, ty } = this;
    const det = a * d - b * c;
    // Needs a determinant other than 0; a matrix scaled by 0 on one axis has no inverse, and the
    // division gives no finite numbers. With a and d 2 and tx 10, det is 4, a becomes 0.5 and tx
    // -5.
    return this.setTo(d / det, -b / det, -c / det, a / det, (c * ty - d * tx) / det, (b * tx - a * ty) / det);
  }

  clone(): Matrix {
    return new Matrix(this.a, this.b, this.c, this.d, this.tx, this.ty);
  }

  /** Moves the point to where the matrix takes it. */
  apply(point: Point): Point {
    // The given point itself is changed and returned.
    const { x, y } = point;
    return point.setTo(this.a * x + this.c * y + this.tx, this.b * x + this.d * y + this.ty);
  }
}
