/*
 * Sends the player to the questionnaire of the current activity, through the host in a mini-game
 * and in a web view in the native app on one platform. Elsewhere, or without a usable address, a
 * message appears instead. The address gets a text that says who answers.
 */
import { App, ConchSDK, callHost, miniBridge, Params, settings } from 'app';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { UserObj } from 'com/game/model/UserObj';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { Lan } from 'com/lan/Lan';
import { ZkUtil } from 'com/utils/ZkUtil';
import { Browser, single } from 'engine';

const noQuestionnaire = 2001003;
const onlyInApp = 13586;

/** Opens the questionnaire. */
export class SurverControl {
  static get ins() {
    return single(SurverControl);
  }

  openSurverPanel() {
    const isMiniGame = miniBridge() !== null;
    if (!isMiniGame && !(Browser.native && Params.isHwPlat)) {
      ZkUtil.showMsg(Lan.getLan(onlyInApp));
      return;
    }
    const { url, qid } = ActivityModel.ins.QuestionnaireInfo ?? {};
    // A mini-game takes the url as a path inside another program, so only the web view needs http
    // or https.
    if (!url || !(isMiniGame || /^https?:\/\//i.test(url))) {
      NoticeControl.ins.noticeConfig(noQuestionnaire);
      return;
    }
    const player = playerText(isMiniGame ? 'Morvik' : 'taiwan', qid);
    if (isMiniGame) {
      // Joined with "&", so the configured path must already hold a query; the web address below
      // must not.
      const path = `${url}&sojumpparm=${player}`;
      callHost('navigateToMiniProgram', { appId: settings.questionnaireProgram, path });
    } else {
      ConchSDK.showWebView(App.secured(`${url}?sojumpparm=${Browser.isIOS ? encodeURIComponent(player) : player}`));
    }
  }
}

/** Tells the questionnaire who answers. */
function playerText(channel: string, qid?: number): string {
  // Fields are told apart by position. A missing qid leaves an empty field, so those after it keep
  // their place.
  const { playerInfo, serverId } = UserObj.ins;
  const { userAccount, PID, gid } = Params;
  return ['tavrin', channel, userAccount, playerInfo.personId, serverId, qid, PID, gid].join('|');
}
