/** How often a function may be used. */
export interface IFunc {
  readonly funType: number;
  /** Seconds of its cooldown; -1 for none. */
  GetCDTime(): number;
  CanBuyTime(): boolean;
  LeftBuyTime(): number;
  OnBuyTime(times: number): void;
}

/** A function without limits. */
export class FunEmpty implements IFunc {
  constructor(private readonly m_funType: number) {}

  get funType(): number {
    return this.m_funType;
  }

  GetCDTime(): number {
    return -1;
  }
  CanBuyTime(): boolean {
    return false;
  }
  LeftBuyTime(): number {
    return 0;
  }
  OnBuyTime(_times: number) {}
}
