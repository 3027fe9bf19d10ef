/*
 * Builds two signed POST reports, each with an md5 over some of its fields and a key from
 * `settings`; the order of the hashed parts is fixed, since another order gives another sign. The
 * first report is sent without waiting for an answer, the second passes the answer on to a
 * callback. Bodies are masked for the log, while the request carries the real values.
 */
import { type Callback, HttpRequest, LocalStorage, toFunction } from 'engine';
import { App } from '../App';
import { md5 } from '../login/md5';
import { Params } from '../Params';
import { settings } from '../settings';
import { maskSecrets } from './secrets';

/** Sends what the login knows, under an id that support gave the player. */
export function sendPostCodeInfo(id: string) {
  const { token, time, sign, appVer, platCode, IMEI } = App;
  const login = { gid: Params.gid, pid: Params.PID, token: encodeURIComponent(token ?? '') };
  const data = JSON.stringify({ ...login, time, sign, appVer, platCode, IMEI });
  // Read once, because the sign covers the very time that the body names. `id` must be a string:
  // with a number, id + now would add up instead of joining.
  const now = Date.now();
  const body = `id=${id}&data=${data}&time=${now}&sign=${md5(id + now + settings.postCodeKey)}`;
  console.log(`post:${maskSecrets(body)}`);
  // The body lets others log in, so it never goes over plain http.
  new HttpRequest().send(App.postInfoUrl.replace(/^http:/i, 'https:'), { method: 'post', data: body });
}

/** Has the service judge a player's own head image; the callback gets its answer. */
export function wxHeadReview(
  callback: Callback<[answer: string]>,
  time: number | string,
  roleName: string,
  roleId: number | string,
  roleLevel: number | string,
  imageUrl: string,
  imageId: number | string,
  rechargedGold: number | string,
) {
  const { uid, serverid } = App;
  const fields = {
    time,
    uid: uid ?? '',
    gid: Params.gid,
    pid: Params.PID,
    dsid: serverid,
    sign: md5(`${settings.reviewKey}${uid}${Params.gid}${serverid}${time}`),
    actor_name: encodeURIComponent(roleName),
    actor_id: roleId,
    actor_level: roleLevel,
    actor_recharge_gold: rechargedGold,
    file_url: encodeURIComponent(imageUrl),
    file_id: imageId,
  };
  // Values are joined raw, so free text must be encoded in `fields` already: a name like a&b would
  // otherwise end its pair early.
  const body = Object.entries(fields)
    .map(([key, value]) => `${key}=${value}`)
    .join('&');
  if (LocalStorage.getItemBoolean('DragTestHandler_isOpenDrag')) {
    console.log(`pictureReview url:${settings.headReviewUrl}`);
    console.log(`pictureReview data:${maskSecrets(body)}`);
  }
  const request = new HttpRequest();
  // Set before sending, so that the answer finds its listener.
  request.once('complete', null, (answer: string) => {
    console.log(`pictureReview callbackData:${answer}`);
    toFunction(callback)(answer);
  });
  request.send(settings.headReviewUrl, { method: 'post', data: body });
}
