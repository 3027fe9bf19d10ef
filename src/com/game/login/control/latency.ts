import { Connecter } from 'com/common/connect/Connecter';
import { Browser } from 'engine';

/** Prints how long the answer to a request takes, while a developer has named the two. */
export function probeLatency(connecter: Connecter) {
  let sentAt = 0;
  connecter.on('SENDMSG', null, (id: number) => {
    if (id === Connecter.curSendId) sentAt = Browser.now();
  });
  connecter.on('RECEIVEMSG', null, (id: number) => {
    if (id === Connecter.curReciveId) console.error(Browser.now() - sentAt);
  });
}
