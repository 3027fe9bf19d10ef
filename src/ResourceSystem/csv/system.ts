// biome-ignore-all format: a table is easier to read with several fields on a line
import { definitions, list, number, numbers, pair, row, text, texts } from '../row';

/** The numbered settings of the game: limits, prices, times and lists, each written as text. */
export class CONFIGVALUE extends row({ id: number, content: text, type: text }) {}

/** Notices, shown by id. */
export class I18NRESOURCE extends row({
  id: number,
  channels: numbers, // where the notice appears
  filterConditions: definitions, // what the player must have reached to see it
  value: text,
  overlapId: text, // JSON list of notices that follow with the same arguments
}) {}

/** Who sees a system news, and how often. */
export class SYSTEMNEWSRESOURCE extends row({
  id: number, itemId: number, broadI18: number, recordI18: number, isTop: number,
  levelRange: pair, // [lowest, highest] player level
  broadcastCD: number, // seconds of silence after it
}) {}

/** Messages that a mini-game host may send to the player. */
export class PUSHNOTIFICATIONRESOURCE extends row({
  id: number, type: number, typeName: text, subType: number,
  openKey: texts, // "1:level", "2:main task"; all are needed
  modelId: text, // the host's template
  name: text, text: text, subSort: number,
}) {}

/** The sounds that code plays by number. */
export class SOUNDEVENTRESOURCE extends row({
  id: number,
  EventSoundID: number, // SOUNDRESOURCE row, 0 plays nothing
  EventSoundIDRoleJob1: list, EventSoundIDRoleJob2: list, EventSoundIDRoleJob3: list,
}) {}

/** Sound files and how they play. */
export class SOUNDRESOURCE extends row({
  id: number,
  type: text, // class, such as "MAP_SOUND" or "UI_SOUND"
  appPath: text,
  loop: number, // 0 plays once
  volumeAcquiescent: number, // percent
  SoundTier: number, // higher ones hush lower ones
  repeat: number, // 1 not while it plays, 2 starts again
  typeRole: number, // how many of the class play at once
  crossfade: number,
}) {}

/** The commands that the developer console offers. */
export class GMCONFIG extends row({
  id: number,
  content: text, // the command
  type: text, // page of the console
  typeShortStr: text, // short name of the page
  title: text, isNeedInput: number, comboBoxContent: list, defaultValue: text, desc: text, isShow: number,
}) {}
