import { single } from 'engine';
import { FunEmpty } from './FunEmpty';

/** How often functions may be used. None has a limit now. */
export class FuncControl {
  static get ins() {
    return single(FuncControl);
  }

  private readonly m_emptyFuncs = new Map<number, FunEmpty>();

  GetFunc(type: number): FunEmpty {
    const func = this.m_emptyFuncs.get(type) ?? new FunEmpty(type);
    this.m_emptyFuncs.set(type, func);
    return func;
  }
}
