import { EventDispatcher } from 'engine';

/** A mark that buffs leave on a unit of the battle view. */
export class RoundFightBuffVisionMarkVO extends EventDispatcher {}

/** One mark for all buffs of a unique type. Whoever sets the layer raises "UNIQUE_BUFF_LAYER_CHANGED" on it. */
export class RoundFightBuffVisionMarkUniqueVO extends RoundFightBuffVisionMarkVO {
  buffUniqueType = 0;
  /** The mark shows its number of layers. */
  showLayer = false;
  buffLayer = 0;

  SetUniqueType(type: number, showLayer: boolean) {
    this.buffUniqueType = type;
    this.showLayer = showLayer;
  }
  SetLayer(layer: number) {
    this.buffLayer = layer;
  }
}

/** One mark for all buffs of a kind. */
export class RoundFightBuffVisionMarkKindVO extends RoundFightBuffVisionMarkVO {
  buffKind = 0;
  /** Unique ids of the unit's buffs of that kind. */
  memberIdList: number[] | null = null;

  SetKind(kind: number) {
    this.buffKind = kind;
  }
  HasMember(): boolean {
    return Boolean(this.memberIdList?.length);
  }
  AddMemberBuff(uniqueId: number) {
    this.memberIdList ??= [];
    if (!this.memberIdList.includes(uniqueId)) this.memberIdList.push(uniqueId);
  }
  RemoveMemberBuff(uniqueId: number) {
    this.memberIdList &&= this.memberIdList.filter((id) => id !== uniqueId);
  }
}
