/*
 * Holds the one player whose details are on show, together with the containers that feature
 * screens fill for him. Assigning `info` is what switches players: it stores the record and
 * empties the containers, but raises no event. Whoever assigns it raises the event afterwards, so
 * listeners already find the containers empty.
 */
import type { AccountAlterDetailInfo } from 'com/zkProtocol/packet';
import { EventDispatcher, single } from 'engine';

/** What feature screens keep of the player whose details are shown. */
const containers = [
  '_affineMapInfo',
  '_suitInfoMap',
  '_fightArmorInfoMap',
  '_manaInfoMap',
  '_soulMonInfoMap',
  '_dragonInfoMap',
  '_spiderArmorInfoMap',
  '_sacredInfoMap',
  '_dragonDanInfoMap',
  '_shenXinInfoMap',
  '_artifactInfoMap',
  '_dragonArmor',
  '_flowerHeartArmor',
  '_huimieShenshiInfoMap',
  '_dragonKnightInfoMap',
  '_soulCardInfoMap',
  '_legendSoulCardInfoMap',
  '_soulCastingVo',
  '_soulEnhanceVo',
  '_angelRuneVo',
  '_elementStripInfoMap',
  '_originInfoMap',
  '_bodyRefineInfoMap',
  '_perfectKnowledgeInfoMap',
  '_humanSoulGuideInfoMap',
  '_bloodHunhuanInfoMap',
  '_geneInfoMap',
] as const;

/**
 * Merges with the class below, which types the container fields without declaring them. They are
 * undefined until `info` is first assigned, hence `Partial`.
 */
export interface SimpleRoleModel extends Partial<Record<(typeof containers)[number], Record<string, unknown>>> {}
/** The player whose details are shown. */
export class SimpleRoleModel extends EventDispatcher {
  static get ins() {
    return single(SimpleRoleModel);
  }

  m_groupIds: unknown = null;
  needOpenRole = true;
  needOpenST = false;
  _otherPlayerInfos: unknown[] | null = null;
  private _info: AccountAlterDetailInfo | null = null;

  get info(): AccountAlterDetailInfo | null {
    return this._info;
  }
  /** Each player's containers start empty. */
  set info(info: AccountAlterDetailInfo | null) {
    this._info = info;
    this._otherPlayerInfos = [];
    // Runs for null and for the same player again too. Each name gets its own new object.
    for (const name of containers) this[name] = {};
  }
}
