/** The events of a fight's playback, by the object that raises them. */
export class BattleVisionEvent {
  // `BattleMapControl`
  static readonly MAP_PANEL_OPEN = 'MAP_PANEL_OPEN';
  static readonly ENTER_MAP_START = 'ENTER_MAP_START';
  static readonly ENTER_MAP_FINISH = 'ENTER_MAP_FINISH';
  static readonly MAP_PRE_SWITCH_PATTERN = 'MAP_PRE_SWITCH_PATTERN';
  static readonly MAP_SWITCH_PATTERN = 'MAP_SWITCH_PATTERN';
  static readonly BATTLE_MAP_OPEN_CHANGE = 'BATTLE_MAP_OPEN_CHANGE';

  // `BattleVisionControl`
  static readonly SET_BEGIN_INFO = 'SET_BEGIN_INFO';
  static readonly ADD_ROUND_ACTION_VO = 'ADD_ROUND_ACTION_VO';
  static readonly ADD_HIDDENWEAPON_ACTION_VO = 'ADD_HIDDENWEAPON_ACTION_VO';
  static readonly PLAY_FINISH = 'PLAY_FINISH';
  static readonly SKIPTOSTOPACTION = 'SKIPTOSTOPACTION';
  static readonly SPEED_CHANGED = 'SPEED_CHANGED';
  static readonly PAUSE_CHANGED = 'PAUSE_CHANGED';
  static readonly SELF_CHANGE_HP = 'SELF_CHANGE_HP';
  static readonly ENEMY_CHANGE_HP = 'ENEMY_CHANGE_HP';
  static readonly ENEMY_SUMMARY_HURT_CHANGE = 'ENEMY_SUMMARY_HURT_CHANGE';
  static readonly MAIN_ROLE_BUFF_KIND_CHANGED = 'MAIN_ROLE_BUFF_KIND_CHANGED';

  // A `BattleUnitVO`, and after it `BattleVisionControl`
  static readonly ROLE_CHANGE_ANGER = 'ROLE_CHANGE_ANGER';
  static readonly ROLE_CHANGE_SOUL = 'ROLE_CHANGE_SOUL';

  // A `BattleUnitVO`
  static readonly ROLE_CHANGE_HP_MAX = 'ROLE_CHANGE_HP_MAX';
  static readonly ROLE_CHANGE_HP = 'ROLE_CHANGE_HP';
  static readonly ROLE_CHANGE_SHIELD = 'ROLE_CHANGE_SHIELD';
  static readonly ROLE_FLY_NUMBER = 'ROLE_FLY_NUMBER';
  static readonly ROLE_DEAD = 'ROLE_DEAD';
  static readonly ROLE_REBIRTH = 'ROLE_REBIRTH';
  static readonly ROLE_ADD_UNIQUE_BUFF = 'ROLE_ADD_UNIQUE_BUFF';
  static readonly ROLE_REMOVE_UNIQUE_BUFF = 'ROLE_REMOVE_UNIQUE_BUFF';
  static readonly ROLE_VISION_MARK_BUFF_CHANGED = 'ROLE_VISION_MARK_BUFF_CHANGED';
  static readonly ROLE_BUFF_LAYER_CHANGED = 'ROLE_BUFF_LAYER_CHANGED';
  static readonly ROLE_BUFF_EFFECT = 'ROLE_BUFF_EFFECT';
  static readonly ROLE_SUFFER_REAL_DAMAGE = 'ROLE_SUFFER_REAL_DAMAGE';

  // A buff mark, a unit view, a ring of effects
  static readonly UNIQUE_BUFF_LAYER_CHANGED = 'UNIQUE_BUFF_LAYER_CHANGED';
  static readonly UNIT_POS_CHANGED = 'UNIT_POS_CHANGED';
  static readonly SURROUND_EFFECT_ATTACK_FINISH = 'SURROUND_EFFECT_ATTACK_FINISH';

  // Free for the feature screens
  static readonly PLAY_SINGLE_ROUND = 'PLAY_SINGLE_ROUND';
  static readonly TRIGGER_PASSIVE_SKILL = 'TRIGGER_PASSIVE_SKILL';
  static readonly TRIGGER_SOUL_SPIRIT_SKILL = 'TRIGGER_SOUL_SPIRIT_SKILL';
}

export type BattleEventName = Exclude<keyof typeof BattleVisionEvent, 'prototype'>;
