/*
 * Gathers the commands of the groups and arranges them into the two lists that GMClientHelper
 * searches. The order of the words decides between commands that match the same line; the order of
 * the groups counts only for commands that share a word. For "setserver testrefer" it is testrefer
 * that runs, since it matches anywhere and is listed earlier. A new command has to be named in one
 * of the lists, or no typed line can reach it.
 */
import type { Command } from './Command';
import { connectionCommands } from './commands/connection';
import { engineCommands } from './commands/engine';
import { hostCommands } from './commands/host';
import { playCommands } from './commands/play';
import { retiredCommands } from './commands/retired';
import { screenCommands } from './commands/screens';
import { tableCommands } from './commands/tables';

/**
 * Has to stand above the lists, since inOrder reads it while they are built as the module loads.
 */
const all = [
  connectionCommands,
  engineCommands,
  hostCommands,
  playCommands,
  retiredCommands,
  screenCommands,
  tableCommands,
].flat();

/** Many words match anywhere in a line, so the first command in this order that does is meant. */
export const alwaysOpen = inOrder(`
  resconfig testrefer testfight testfont testadvideo testappreview logcfgname testpanel localguide showfightnum setting
  skilltest wildtest testwx testnotice logloadedcfg getdevtest cleandevtest closedebugpanel debugtools1 debugtools2
  changemap calhorse changeautostate closeauto printcurtime showwxrechargepanel showfps setserver guardactivity
  reconnect getfirstcharge testchatworld closepop testaddheart testfastload showloading hdfontadd entermap openui
  minigame input perfshow ver clienttestcutin clienttestcutout battlelog battlephantom testreconnect phone freeallres
  sprites qqblue showlog showshare noframe hideui device openerror spinetest graphictest go debug gamelog screen
  stoptimer starttimer setscenesmooth playerrun monsterrun jumpfx logindata logmemadd opensoundlog opennextmonsterlog
  openpreloadlog closesoundlog debugnetsize debugnetcost debugmixcost debugtimercost debugvmccost debugstagecost
  soundforceclose openclear closeclear opennet closenet debugdelay`);

/** These need the switch for developers' tools. */
export const openToTools = inOrder(`
  gmview opennetmsg closenetmsg testclick fxeditor cfgeditor movieeditor colorfiltereditor openxieyilog eval open size
  url monster setfps cue delay notice socketsize getres addtask debugname testdownloadreward testsave kovafx vmcfx
  zentiatweentime showgm showscreenid killmonster killmonster222 goodfeel openparticleeditor delaycm celebration
  showkillmsg testobs iosgc deviceinfo useragent rolescenescale testclearres isnewuser testclearui testtick
  testclearspine testclearall testclearall1 addmem clearmem highfps fixslowfps testui scenemovetime wuhuntype unprintid
  flytobag editormode clearlog freshlist addexp oldserver debugtengxun showrole mainver lang auditing openfile loadfile
  showtime testtime debugmemlessthan1g pingbiskill playerbreakeff kelderwarguideexe kelderwarchangeflat
  kelderwarconsolelayout otherplayer moveto maindrag openpanel comic talk soulroadopengm`);

/**
 * A word brings in every command that bears it, such as both forms of testreconnect, in the order
 * of their group. A word that no command bears adds nothing and raises no error.
 */
function inOrder(words: string): Command[] {
  // Without trim the line break that opens each list would count as a word of its own.
  const list = words.trim().split(/\s+/);
  return list.flatMap((word) => all.filter((command) => command.word === word));
}
