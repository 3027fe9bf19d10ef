import { single } from 'engine';
import { ChinaCfg } from './ChinaCfg';
import type { IZoneCfg } from './IZoneCfg';
import { TwCfg } from './TwCfg';

/** Knows the region that this run belongs to. */
export class ZoneMgr {
  private zone: IZoneCfg | null = null;

  static ins(): ZoneMgr {
    return single(ZoneMgr);
  }

  /** Takes the region of a channel code. */
  init(platCode: string) {
    this.zone = platCode === 'Morvik' ? new ChinaCfg() : new TwCfg();
  }

  get Zone(): IZoneCfg {
    if (!this.zone) {
      console.log('=== 没有获取到地区配置 默认国服配置 ===');
      this.zone = new ChinaCfg();
    }
    return this.zone;
  }
}
