/*
 * Unlocks, wears and levels up disguises by `id`. Loading brings the owned ones together with what
 * is worn as skin, head and title. Unlocking and levelling answer with a full `DisguiseVO`, which
 * can replace the entry of the same id.
 */
import { int, list, long, message, record, text } from 'com/common/connect/structure/declare';

// Disguises: skins, heads and titles. Rows of DISGUISERESOURCE.

export class DisguiseVO extends record({
  id: int,
  level: int,
  deprecatedTime: long, // 0 never ends
}) {}

export class PlayerHeadVO extends record({
  dezarType: int, // martial soul
  headUrl: text,
  currSkin: int,
  currHead: int,
  currTitle: int,
}) {}

export class CM_ActivationDisguise extends message(1770, { id: int }) {}
export class SM_ActivationDisguise extends message(1771, { vo: DisguiseVO }) {}

/**
 * Has no field for skin, head or title, so the kind must follow from the `id`.
 */
export class CM_ChangeDisguise extends message(1772, { id: int }) {}
export class SM_ChangeDisguise extends message(1773, { id: int }) {}

export class CM_LoadDisguise extends message(1776, {}) {}

/**
 * The key `list` is just a field name and does not hide the imported `list` function that makes
 * its type.
 */
export class SM_LoadDisguise extends message(1774, {
  currSkin: int,
  currHead: int,
  currTitle: int,
  list: list(DisguiseVO),
}) {}

export class SM_DisguiseRedPoint extends message(1775, {
  points: list(int), // can be unlocked
}) {}

export class CM_LevelUpDisguise extends message(1777, { id: int }) {}
export class SM_LevelUpDisguise extends message(1778, { vo: DisguiseVO }) {}
