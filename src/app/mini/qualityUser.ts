import { App } from '../App';
import { parseRecord } from '../login/loginRequests';
import { md5 } from '../login/md5';
import { Params } from '../Params';
import { settings } from '../settings';

const USUAL = 2;

/** Finds out the account's quality level, which decides what servers it is shown. */
export function lookUpQuality(done: () => void) {
  const fields = { pid: Params.PID, gid: Params.gid, time: String(Date.now()), refer: App.QualityUserRefer };
  const pairs = Object.entries(fields).map(([name, value]) => `${name}=${value}`);
  const sign = md5([...pairs].sort().join('') + settings.reviewKey);
  App.load(`${settings.gameApiHost}/api/v1/adverts/cp_params?${pairs.join('&')}&sign=${sign}`, (text) => {
    if (text) {
      const answer = parseRecord(text);
      const region = answer?.state === 0 && answer.data?.region_id;
      App.QualityUser = region ? Number.parseInt(region, 10) : USUAL;
    } else console.log('---App.QualityUserRefer  null');
    done();
  });
}
