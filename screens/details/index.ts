/*
 * Shows another player's details: a head row, then pages for equipment, attributes and, if
 * allowed, gifts. The player comes from otherPlayerInfoModel, which must be filled before the
 * board opens, and the caller's wishes come from the control's reqParam, which lasts until the
 * board closes. On opening, the board asks the server about gifts, and the answer decides whether
 * the Give tab is there. The equipment page embeds the game's own slot views in a Box, while the
 * other pages are described to the kit.
 */
import { AttrShowControl } from 'com/game/attr/AttrShowControl';
import { AttributeType } from 'com/game/attribute/AttributeType';
import { BagModel } from 'com/game/bag/model/BagModel';
import { DuelControl } from 'com/game/duel/DuelControl';
import { EquipFightArmor } from 'com/game/equip/view/EquipFightArmor';
import { EquipRuneView } from 'com/game/equip/view/EquipRuneView';
import { EquipSlotElitView } from 'com/game/equip/view/EquipSlotElitView';
import { EquipSlotGuardView } from 'com/game/equip/view/EquipSlotGuardView';
import { EquipSlotView } from 'com/game/equip/view/EquipSlotView';
import { EquipSlotWingView } from 'com/game/equip/view/EquipSlotWingView';
import { GiveModel } from 'com/game/give/model/GiveModel';
import { GiveProtocol } from 'com/game/give/protocol/GiveProtocol';
import { UserObj } from 'com/game/model/UserObj';
import { otherPlayerInfoControl } from 'com/game/otherPlayerInfo/control/otherPlayerInfoControl';
import { otherPlayerInfoModel } from 'com/game/otherPlayerInfo/model/otherPlayerInfoModel';
import type { PlayerShowInfo } from 'com/zkProtocol/player';
import type { SM_CanPresented } from 'com/zkProtocol/presented';
import { Box } from 'engine';
import { amount, board, choice, drawn, type Page, type Screen, type Screens, say } from '../kit';
import { DETAILS_KIND } from './layer';

/**
 * The pitch is the side of one square cell, so a full row is 5 × 94 = 470 wide.
 */
const slots = { columns: 5, pitch: 94 };
/** A row of the features that show as a slot, then the twelve pieces. */
const VIEWS: [slot: number, View: new () => EquipSlotView][] = [
  [100, EquipSlotGuardView],
  [103, EquipSlotElitView],
  [101, EquipSlotWingView],
  [104, EquipRuneView],
  [106, EquipFightArmor],
  ...Array.from({ length: 12 }, (_, i): [number, typeof EquipSlotView] => [i + 1, EquipSlotView]),
];

/** The game's own slots, which read the other player's pieces. */
class Slots extends Box {
  /**
   * The 17 views need 4 rows of 5, which makes 4 × 94 = 376. VIEWS must stay above the class,
   * because this is computed as soon as the class is defined.
   */
  static readonly height = Math.ceil(VIEWS.length / slots.columns) * slots.pitch;
  /**
   * Created once with the box and in the order of VIEWS. show() relies on the shared index to find
   * both the place and the slot number of a view.
   */
  private readonly views = VIEWS.map(([, View]) => this.addChild(new View()));

  /**
   * Can run again on the same box: it places and initialises the existing views and adds no
   * children.
   */
  show() {
    this.setSize(slots.columns * slots.pitch, Slots.height);
    // Index 7, for example, is column 2 of row 1, so its middle lies at 2.5 × 94 = 235 across and
    // 1.5 × 94 = 141 down.
    this.views.forEach((view, i) => {
      // A slot is placed by its middle.
      view.pos(((i % slots.columns) + 0.5) * slots.pitch, (Math.floor(i / slots.columns) + 0.5) * slots.pitch);
      view.init(VIEWS[i][0], false, true);
    });
  }
}

const OtherPlayerInfoMainPanel = board(
  (screen) => {
    const player = otherPlayerInfoModel.ins.PlayerInfo;
    if (!player) return null;
    const { playerId, serverId, nickerName, level, battleScore, headDisguise, headUrl, dezarType } = player;
    // May be null, hence the optional chaining below. Without wishes the battle score is shown, a
    // duel is not ruled out and there is no extra button.
    const wishes = otherPlayerInfoControl.ins.reqParam;
    // Kept by the screen and not in a local variable, because the answer arrives after this draw
    // and has to count in later ones. It starts as false, so there is no Give tab before the
    // answer.
    const takesGifts = screen.keep('takesGifts', false);
    screen.listen(GiveModel.ins, 'UPDATE_INFO_CAN', (answer: SM_CanPresented) => {
      // The answer is matched by player id: one that names somebody else turns the tab off.
      takesGifts.value = answer.playerId.equal(playerId);
    });
    // The ids are objects, so they are compared with equal and not with ===. A player's own
    // details offer no duel.
    const canDuel = !wishes?.canNotShowBtnDuel && !UserObj.ins.playerInfo.personId?.equal(playerId);
    const duel = () => {
      // Closing first does no harm to the request, since both ids were already taken from the
      // player.
      screen.close();
      DuelControl.ins.ReqDuel(playerId, serverId);
    };
    return {
      title: say('玩家信息', 'Player'),
      lines: [
        {
          name: nickerName,
          head: { headDisguise, headUrl, dezarType },
          note: say(`${level}级`, `Level ${level}`),
          value: wishes?.canNotShowPowerBox ? undefined : amount(battleScore),
          button: Boolean(wishes?.isNeedOtherBtn) && {
            label: say('前往', 'Go'),
            tap: () => wishes?.otherBtnClickHandler?.run(),
          },
        },
      ],
      tabs: [
        {
          label: say('装备', 'Equipment'),
          page: () => ({ rows: [drawn(Slots, Slots.height, (view) => view.show())] }),
        },
        { label: say('属性', 'Attributes'), page: () => attributePage(player) },
        takesGifts.value && { label: say('赠送', 'Give'), page: () => giftPage(screen, player) },
      ],
      buttons: [canDuel && { label: say('切磋', 'Duel'), tap: duel }],
      // The answer comes back as UPDATE_INFO_CAN, for which the listener above is waiting.
      onOpen: () => GiveProtocol.ins.tocCanPresented(playerId, serverId),
      // What the caller wished for was about this player alone.
      onClose: () => {
        // Left in place, the options would also apply to the next player whose details are opened.
        otherPlayerInfoControl.ins.reqParam = null;
      },
    };
  },
  { layerKind: DETAILS_KIND },
);

/**
 * The container of this player supplies only the names of the attributes. The values are asked
 * from the control by name, with no player given, so they depend on the player that the control
 * currently holds. A missing container is passed on as null.
 */
function attributePage({ attributeContainerVO }: PlayerShowInfo): Page {
  return {
    rows: AttrShowControl.ins.GetAttrVO(attributeContainerVO?.finalAttribute ?? null).map(({ attrName }) => ({
      label: AttributeType.GetAttrName(attrName),
      value: AttributeType.translateToDisplayValue(attrName, otherPlayerInfoControl.ins.getAttriute(attrName)),
    })),
  };
}

function giftPage({ watch, keep }: Screen, { playerId, serverId }: PlayerShowInfo): Page {
  const items = watch(BagModel.ins, 'BAG_UPDATE').GetNormalBag().GetItemList();
  // The choice is an index into the list, and the gift is looked up again at each draw. With an
  // empty bag, or an index past the end, the gift is undefined and the button is disabled.
  const chosen = keep('gift', 0);
  const gift = items[chosen.value];
  return {
    rows:
      items.length > 0
        ? [
            choice(
              chosen,
              items.map((item) => ({ item })),
            ),
          ]
        : [],
    buttons: [
      {
        label: say('赠送一个', 'Give one'),
        enabled: Boolean(gift),
        // Reads the gift without a check, which relies on the button being disabled while there is
        // none.
        tap: () => GiveProtocol.ins.tocPresentedItem(playerId, serverId, gift.objectId, gift.itemModelId),
      },
    ],
  };
}

export default { 'sub.otherPlayerInfo.view.OtherPlayerInfoMainPanel': OtherPlayerInfoMainPanel } satisfies Screens;
