import { CM_GMCommand } from 'com/zkProtocol/gm';
import { I18nItemInfo, I18nNumInfo, I18nPlayerInfo } from 'com/zkProtocol/i18n';
import { AbstractItem, ItemInfo } from 'com/zkProtocol/item';
import { I18nUtils, I18nWrapInfo } from 'com/zkProtocol/model';
import { SM_PromptRefreshI18n } from 'com/zkProtocol/nickname';
import { SM_Notify_Message } from 'com/zkProtocol/notify';
import { addItem, changePurse, takeItem } from './bag';
import { ticketId } from './boxRules';
import { closeFunctions, openFunctions } from './functions';
import type { GameServer } from './GameServer';
import { currencies } from './goods';
import { gainExperience, setLevel } from './growth';
import { make, toLong } from './make';
import type { Player } from './Player';

type Command = (player: Player, ...numbers: number[]) => void;

const refreshNotice = 1000067;
const firstSampleNotice = 990000;

/** What developers may ask for, each with whole numbers behind it: "addItem 10000 50". */
const commands: Record<string, Command> = {
  additem: (player, id, count = 1) => {
    if (Object.values(currencies).includes(id)) changePurse(player, id, count);
    else if (count > 0) addItem(player, id, count);
    else takeItem(player, id, -count);
  },
  addexp: (player, amount) => gainExperience(player, amount),
  level: (player, level) => {
    if (player.game.tables.row('PLAYERLEVELRESOURCE', level)) setLevel(player, level);
  },
  open: (player, ...ids) => openFunctions(player, ids),
  close: (player, ...ids) => closeFunctions(player, ids),
  notice: (player, channel) => sendNotice(player, firstSampleNotice + channel),
  refresh: (player) => player.send(SM_PromptRefreshI18n, { I18nId: refreshNotice }),
};

export function installConsole(game: GameServer) {
  game.on(CM_GMCommand, ({ command }, player) => {
    if (!player.isDeveloper) return;
    const [word, ...rest] = command.trim().toLowerCase().split(/\s+/);
    const numbers = rest.map(Number);
    if (Object.hasOwn(commands, word) && numbers.every(Number.isSafeInteger)) commands[word](player, ...numbers);
  });
}

/** A notice with a player, an item and a number to fill in. */
function sendNotice(player: Player, i18nId: number) {
  const { id, name, job, server } = player.state;
  const item = ItemInfo.of(make(AbstractItem, { itemModelId: ticketId, num: 1 }));
  const values: [type: number, info: I18nWrapInfo['info']][] = [
    [3, make(I18nPlayerInfo, { objId: toLong(id), name, job, serverId: server })],
    [4, make(I18nItemInfo, { item })],
    [2, make(I18nNumInfo, { num: 3 })],
  ];
  const infos = values.map(([type, info]) => make(I18nWrapInfo, { type, info }));
  player.send(SM_Notify_Message, { infos: make(I18nUtils, { i18nId, infos }) });
}
