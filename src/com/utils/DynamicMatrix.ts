/** A matrix of any size. */
export class DynamicMatrix {
  protected m_width = 0;
  protected m_height = 0;
  /** Row by row. */
  protected m_matrix: number[][] | null = null;

  constructor(width: number, height: number) {
    this.Create(width, height);
  }

  Create(width: number, height: number) {
    if (width <= 0 || height <= 0) return;
    this.m_width = width;
    this.m_height = height;
    this.m_matrix = filled(height, width, () => 0);
  }
  Destroy() {
    this.m_matrix = null;
  }

  GetWidth(): number {
    return this.m_width;
  }
  GetHeight(): number {
    return this.m_height;
  }
  /** 0 outside the matrix. */
  GetValue(row: number, column: number): number {
    return this.m_matrix?.[row]?.[column] ?? 0;
  }
  SetValue(row: number, column: number, value: number) {
    if (this.m_matrix?.[row]?.[column] !== undefined) this.m_matrix[row][column] = value;
  }

  LoadIdentity() {
    this.fill((row, column) => (row === column ? 1 : 0));
  }
  LoadZeros() {
    this.fill(() => 0);
  }

  /** Becomes other × this, or for side 1 this × other. False when the sizes do not fit. */
  Multiply(other: DynamicMatrix | null, side = 0): boolean {
    const [left, right]: (DynamicMatrix | null)[] = side === 1 ? [this, other] : [other, this];
    if (!left?.m_matrix || !right?.m_matrix || left.m_width !== right.m_height) return false;
    const cell = (row: number, column: number) =>
      left.m_matrix![row].reduce((sum, value, k) => sum + value * right.m_matrix![k][column], 0);
    const { m_height } = left;
    const { m_width } = right;
    this.m_matrix = filled(m_height, m_width, cell);
    this.m_height = m_height;
    this.m_width = m_width;
    return true;
  }
  MultiplyNumber(factor: number): boolean {
    return this.fill((row, column) => this.GetValue(row, column) * factor);
  }
  Add(other: DynamicMatrix | null): boolean {
    if (!other?.m_matrix || other.m_width !== this.m_width || other.m_height !== this.m_height) return false;
    return this.fill((row, column) => this.GetValue(row, column) + other.GetValue(row, column));
  }

  private fill(cell: (row: number, column: number) => number): boolean {
    if (!this.m_matrix) return false;
    this.m_matrix = filled(this.m_height, this.m_width, cell);
    return true;
  }
}

function filled(height: number, width: number, cell: (row: number, column: number) => number): number[][] {
  return Array.from({ length: height }, (_, row) => Array.from({ length: width }, (_, column) => cell(row, column)));
}
