import { AllianceControl } from 'com/game/alliance/control/AllianceControl';
import { AllianceModel } from 'com/game/alliance/model/AllianceModel';
import { HtmlTextUtil } from 'com/utils/HtmlTextUtil';
import { ZkUtil } from 'com/utils/ZkUtil';
import type { SM_CreateAllianceFail } from 'com/zkProtocol/alliance';
import { board, dialog, say, toggle } from '../kit';
import { ALLIANCE_ICON, sizeOf } from './parts';

const LONGEST_NAME = 14;
const FLAG = 1;

export const AllianceApplyMainPanel = board(({ watch }) => {
  const control = watch(AllianceControl.ins, 'UPDATA_APPLY_LIST');
  const wait = AllianceModel.ins.isEnterCD();
  return {
    title: say('加入联盟', 'Join an Alliance'),
    lines: [wait && { label: say('再次加入需等待', 'You can join again in'), value: wait, tone: 'bad' }],
    rows: (AllianceModel.ins.allianceList ?? []).map((alliance) => ({
      icon: ALLIANCE_ICON,
      name: alliance.allianceName,
      note: `${sizeOf(alliance)}  ${alliance.leaderName}`,
      tap: () => control.protocol.reqViewAlliance(alliance.allianceId),
      button: {
        label: alliance.applyStatus ? say('已申请', 'Applied') : say('申请', 'Apply'),
        enabled: !alliance.applyStatus,
        tap: () => control.applyAlliance([alliance.allianceId]),
      },
    })),
    empty: say('没有找到联盟', 'No alliance was found'),
    input: {
      prompt: say('联盟名称', 'Name'),
      label: say('搜索', 'Search'),
      send: (key) => control.searchAlliance(key),
    },
    buttons: [
      { label: say('创建联盟', 'Create'), quiet: true, tap: () => control.openCreatePanel() },
      { label: say('快速加入', 'Join any'), tap: () => control.protocol.reqRandomJoinAlliance() },
    ],
  };
});

export const AllianceCreatePanel = dialog(
  ({ fields }, failure?: SM_CreateAllianceFail) => {
    const reason = failure?.info;
    return {
      title: say('创建联盟', 'Found an Alliance'),
      lines: [
        toggle(
          say('加入需要审批', 'Joining needs approval'),
          fields.needsApproval,
          (isOn) => (fields.needsApproval = isOn),
        ),
        reason && {
          text: HtmlTextUtil.plainText(ZkUtil.getMsgI18(reason.i18nId, reason.infos)),
          tone: 'bad',
          centred: true,
        },
      ],
      input: {
        prompt: say('起个名字', 'Its name'),
        text: failure && fields.allianceName,
        maxChars: LONGEST_NAME,
        label: say('创建', 'Found'),
        send(name) {
          fields.allianceName = name;
          AllianceControl.ins.createAlliance(name, FLAG, !fields.needsApproval);
        },
      },
    };
  },
  // A refusal opens the screen anew, and what the founder wants is to outlast that.
  { takes: ['onCreateAllianceFail'], fields: { allianceName: '', needsApproval: false } },
);
