/*
 * Lists command words that are matched like live ones but run an empty function. Entries differ in
 * what must follow the word, such as digits or a number of items; a line that falls short is not
 * taken here.
 */
import { anything, type Command, digits, firstItem, has, is, onlyDigits, starts } from '../Command';

/**
 * Shared by all entries, since being matched is their whole effect.
 */
const nothing = () => {};

/** Commands of old that do nothing any more, but are still no chat lines. */
export const retiredCommands: readonly Command[] = [
  is('wildtest', nothing),
  has('changemap', nothing),
  is('showwxrechargepanel', nothing),
  starts('entermap', anything, nothing),
  is('input', nothing),
  starts('go', anything, nothing),
  starts('setscenesmooth', onlyDigits, nothing),
  starts('jumpfx', anything, nothing),
  is('opennextmonsterlog', nothing),
  starts('addtask', digits, nothing),
  has('testdownloadreward', nothing),
  starts('zentiatweentime', onlyDigits, nothing),
  starts('showscreenid', onlyDigits, nothing),
  starts('goodfeel', onlyDigits, nothing),
  has('celebration', nothing),
  firstItem('scenemovetime', nothing, 2),
  firstItem('wuhuntype', nothing, 3),
  is('freshlist', nothing),
  firstItem('oldserver', nothing),
  firstItem('showrole', nothing),
];
