import { CM_GMCommand } from 'com/zkProtocol/gm';
import { SM_PromptRefreshI18n } from 'com/zkProtocol/nickname';
import { DAY, HOUR, MINUTE, SECOND } from '../../game/Clock';
import { feature, on } from '../../game/feature';
import { NOT_NOW, need, notify, Refusal, refuse } from '../../game/notices';
import type { Player } from '../../game/Player';
import { ticketId } from '../box/rules';
import { whole } from './words';

export interface Command {
  /** What follows the word, as `help` shows it: "id [count]". */
  takes?: string;
  help: string;
  /** Refuses words that it cannot use, which shows its help. */
  run(player: Player, ...words: string[]): void;
}

declare module '../../game/feature' {
  interface Feature {
    /** What developers may type, by its first word; capitals do not matter. */
    commands?: Record<string, Command>;
    /** Its share of the command `everything`, beyond the level, the functions and the items of the tables. */
    everything?(player: Player): void;
  }
}

/** A notice that is nothing but its value. */
const PLAIN_NOTICE = 990101;
const REFRESH_NOTICE = 1000067;
const FIRST_SAMPLE_NOTICE = 990000;
const units: Record<string, number> = { s: SECOND, m: MINUTE, h: HOUR, d: DAY };
/** Clients get the time as seconds in 32 bits. */
const END_OF_TIME = 2 ** 31 * SECOND;

export default feature({
  answers: [on(CM_GMCommand, obey)],
  commands: {
    help: { takes: '[command]', help: 'lists the commands, or explains one', run: help },
    everything: { help: 'gives level 60, all functions and a stock of every material', run: giveEverything },
    time: { takes: '+90s|+5m|+3h|+2d', help: 'moves the clock of the world ahead', run: moveClock },
    notice: {
      takes: 'channel',
      help: 'shows a sample notice',
      run: (player, channel) => notify(player, FIRST_SAMPLE_NOTICE + whole(channel), player, { itemId: ticketId }, 3),
    },
    refresh: {
      help: 'asks the client to start anew',
      run: (player) => player.send(SM_PromptRefreshI18n, { I18nId: REFRESH_NOTICE }),
    },
  },
});

/** Answers a developer's command. */
export function print(player: Player, text: string) {
  notify(player, PLAIN_NOTICE, text);
}

function obey({ command }: CM_GMCommand, player: Player) {
  need(player.isDeveloper);
  runCommand(player, command);
}

/** Refuses a line that it does not understand. */
export function runCommand(player: Player, line: string) {
  const [word, ...words] = line.trim().split(/\s+/);
  const command = findCommand(player, word);
  try {
    command.run(player, ...words);
  } catch (error) {
    if (!(error instanceof Refusal) || error.notice !== NOT_NOW) throw error;
    refuse(PLAIN_NOTICE, `Not like that. ${describe(command)}`);
  }
}

function commandsOf({ game }: Player): (Command & { name: string })[] {
  return Object.entries(game.joined('commands')).map(([name, command]) => ({ name, ...(command as Command) }));
}

function findCommand(player: Player, word: string) {
  const command = commandsOf(player).find(({ name }) => name.toLowerCase() === word.toLowerCase());
  return need(command, PLAIN_NOTICE, `There is no command "${word}". Try "help".`);
}

function describe({ name, takes, help }: Command & { name: string }): string {
  return `${takes ? `${name} ${takes}` : name}: ${help}`;
}

function help(player: Player, word?: string) {
  const names = commandsOf(player).map(({ name }) => name);
  print(player, word ? describe(findCommand(player, word)) : names.sort().join(', '));
}

function giveEverything(player: Player) {
  for (const give of player.game.all('everything')) give(player);
}

function moveClock(player: Player, span = '') {
  const { game } = player;
  const [, amount, unit] = need(span.toLowerCase().match(/^\+?(\d+)([smhd])$/));
  const ms = Number(amount) * units[unit];
  need(game.now + ms < END_OF_TIME);
  game.moveClock(ms);
}
