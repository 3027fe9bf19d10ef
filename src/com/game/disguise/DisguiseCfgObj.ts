import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { ToolKit } from 'com/utils/ToolKit';
import { pending } from 'engine';

/** A skin on a martial soul: its portrait, and its figures elsewhere and in the main scene. */
export interface Look {
  icon: string;
  spine: number;
  mainSpine: number;
}

export class DisguiseCfgObj {
  getLook(skin: number, dezarId: number): Look | null {
    const row = CfgManager.getConfigMap('DISGUISERESOURCE')[skin] as Record<string, any> | undefined;
    const look = row?.[`spineId${dezarId}`];
    return look ? ToolKit.decodeJsonObject(look) : null;
  }

  /** The skin that a player's figures in the scene wear from his level on; 0 for their own look. */
  getSpineId(_level: number): number {
    return pending('DisguiseCfgObj.getSpineId') ?? 0;
  }
}
