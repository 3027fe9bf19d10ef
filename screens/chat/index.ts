import type { long } from 'com/common/connect/utils/long';
import { BagModel } from 'com/game/bag/model/BagModel';
import { BattleReportControl } from 'com/game/battleReport/control/BattleReportControl';
import { ChatControl } from 'com/game/chat/control/ChatControl';
import { ChatFaceCfgObj } from 'com/game/chat/model/ChatFaceCfgObj';
import { ChatUtil } from 'com/game/chat/model/ChatUtil';
import { Box, Clip, type Handler } from 'engine';
import { dialog, drawn, type Screens, say } from '../kit';
import { CommonChatPanel } from './CommonChatPanel';

const faces = { count: 29, columns: 8, side: 48, pitch: 56 };
/** Above the result of a fight. */
const SHARE_KIND = 650;

class FaceGrid extends Box {
  static readonly height = Math.ceil(faces.count / faces.columns) * faces.pitch;
  onPick: (code: string) => unknown = () => {};

  constructor() {
    super();
    this.setSize(faces.columns * faces.pitch, FaceGrid.height);
    for (let number = 0; number < faces.count; number++) {
      const digits = String(number).padStart(2, '0');
      const face = this.addChild(new Clip(`art/res/face/${digits}.png`, 1, ChatUtil.FACE_FRAME_CONFIG[number]));
      face.setSize(faces.side, faces.side);
      face.pos((number % faces.columns) * faces.pitch, Math.floor(number / faces.columns) * faces.pitch);
      face.on('click', this, () => this.onPick(`#${digits}`));
    }
  }
}

/** The first handler takes the code of a face, the second an item of the bag. */
const ChatFacePanel = dialog(
  ({ fields, close, panel }) => {
    const hand = (handler: Handler | null, picked: unknown) => {
      handler?.runWith(picked);
      close();
    };
    const facePage = () => ({
      lines: [drawn(FaceGrid, FaceGrid.height, (grid) => (grid.onPick = (code) => hand(fields.clickHandler, code)))],
      buttons: ChatFaceCfgObj.ins.list.map(({ id, name }) => ({
        // Lines hold a face's name in brackets, and so does the table.
        label: name.replace(/[[\]]/g, ''),
        tap: () => ChatControl.ins.sendSpine(id),
      })),
    });
    const items = BagModel.ins.GetNormalBag().GetItemList();
    const itemPage = () => ({
      rows: [{ tiles: items.map((item) => ({ item, tap: () => hand(fields.clickHandler2, item) })) }],
    });
    return {
      title: say('表情道具', 'Faces and items'),
      tabs: [
        { label: say('表情', 'Faces'), page: facePage },
        { label: say('道具', 'Items'), page: itemPage },
      ],
      // It lies within the chat screen, so no stack of panels takes it away.
      onClose: () => panel.removeSelf(),
    };
  },
  { fields: { clickHandler: null as Handler | null, clickHandler2: null as Handler | null } },
);

const BattleReportSharePanel = dialog(
  ({ close }, [dungeonType, reportIds]: [number, long[]]) => ({
    title: say('分享战报', 'Share the fight'),
    rows: ChatFaceCfgObj.ins.GetChannleList().map(({ id, name }) => ({
      name,
      button: {
        label: say('分享', 'Share'),
        tap() {
          BattleReportControl.ins.ReqShareBattleReport(dungeonType, reportIds, id);
          close();
        },
      },
    })),
  }),
  { layerKind: SHARE_KIND },
);

export default {
  'sub.chat.view.CommonChatPanel': CommonChatPanel,
  'sub.chat.view.ChatFacePanel': ChatFacePanel,
  'sub.battleVision.BattleReportSharePanel': BattleReportSharePanel,
} satisfies Screens;
