/*
 * Describes two dialogs, one for words spoken in the scene and one for choosing a hero, and
 * exports them under their dotted names. Each is a function that returns title, contents and
 * buttons, worked out from its argument and, for the hero, from the player's model. The hero
 * dialog keeps just the chosen position; tiles, hint and button follow from it.
 */
import { MainRoleControl } from 'com/game/mainTop/control/MainRoleControl';
import type { NpcDialog } from 'com/game/mainTop/view/npc/MainNpcHandler';
import { PlayerControl } from 'com/game/player/control/PlayerControl';
import { PlayerModel } from 'com/game/player/model/PlayerModel';
import { choice, dialog, type Screens, say } from '../kit';

/** Dialogs of this kind have a single button: the first one that has a name. */
const ONE_BUTTON = 2;
const SOULS = [1, 2, 3, 4, 5, 6];

/** Somebody in the scene speaks to the player. */
const NpcDialogPanel = dialog(({ close }, words: NpcDialog) => {
  // The confirm button needs a name. The other one is left out only for ONE_BUTTON with a confirm
  // name, so at least one button remains.
  const { name, content, btnType, confirmBtnName: yes, cancelBtnName: no, confirmCallback } = words;
  // Closes first, so whatever the callback opens comes after this dialog has gone.
  const confirm = () => {
    close();
    confirmCallback?.run();
  };
  return {
    title: name || say('对话', 'A word'),
    lines: [{ html: content }],
    buttons: [
      yes && { label: yes, tap: confirm },
      (btnType !== ONE_BUTTON || !yes) && { label: no || say('下次吧', 'Another time'), quiet: true, tap: close },
    ],
  };
});

/** The player chooses the hero that he wants to be, and walks there. */
const SettingDezarPanel = dialog(({ keep, close }, wanted?: number) => {
  const own = PlayerModel.ins.dezarId;
  // Keeps a position in SOULS, not an id: hero 4 is kept as 3. Ids are expected to be in SOULS, as
  // indexOf gives -1 for others.
  const chosen = keep('soul', SOULS.indexOf(wanted || own));
  const soul = SOULS[chosen.value];
  const tiles = SOULS.map((id) => ({ icon: PlayerControl.ins.getDezarIcon(id) }));
  const hint =
    soul === own
      ? say('这就是你现在的样子', 'This is who you are now')
      : say('走到他的工作台，就能成为他', 'Walk to this hero’s workbench to become him');
  const go = () => {
    close();
    MainRoleControl.ins.gotoPlayerExchange(soul);
  };
  return {
    title: say('更换英雄', 'Change Hero'),
    rows: [{ ...choice(chosen, tiles), small: true }],
    pinned: [{ text: hint, centred: true }],
    buttons: [{ label: say('出发', 'Off we go'), enabled: soul !== own, tap: go }],
  };
});

export default {
  'sub.setting.view.SettingDezarPanel': SettingDezarPanel,
  'sub.thumbs.view.NpcDialogPanel': NpcDialogPanel,
} satisfies Screens;
