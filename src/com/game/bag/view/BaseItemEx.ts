/*
 * Draws one reward of a list in the inner `baseItem` cell, refilled whenever `dataSource` gets an
 * entry.
 */
import type { RewardDefines } from 'com/game/missionEnd/model/RewardDefines';
import { BaseItemExUI } from 'com/ui/BaseItemUI';
import { ClassUtils } from 'engine';
import './BaseItem';

const countSize = 20;

/** A reward in a list; those already taken are grey. */
export class BaseItemEx extends BaseItemExUI {
  protected override initialize() {
    super.initialize();
    this.baseItem.$countSize = countSize;
  }

  /**
   * Stands beside the setter because overriding a setter alone would hide the inherited getter and
   * make reads give undefined.
   */
  override get dataSource(): any {
    return super.dataSource;
  }
  override set dataSource(entry: RewardDefines | null) {
    this._dataSource = entry;
    if (!entry) return;
    this.baseItem.setRewardDefineData(entry, 2);
    this.baseItem.HideQualityEffect(entry.showGetItem);
    this.grey = entry.showGetItem;
  }
}
ClassUtils.register('com.game.bag.view.BaseItemEx', BaseItemEx);
