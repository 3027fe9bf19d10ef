import { type PageServer, sendText } from '../server/http';
import { own } from './pages';
import { pageAround } from './phone';

const LAUNCHER = '<script src="launcher.js"></script>';
/** Real builds for these hosts bring their edition and channel along. */
const SET_EDITION =
  "<script>Object.assign(app.Params, { gamePlat: localEdition.platCode, gid: 'local' }); localEdition.addTexts()</script>";

/** Serves the client's own page with a mini-game host around it; `?host=` names WeChat, QQ, Alipay or ByteDance. */
export function addMiniGame(pages: PageServer) {
  pages.routes.set('/minigame.html', (_url, _request, response) => {
    const page = pageAround('<script src="edition.js"></script><script src="miniGame.js"></script>');
    sendText(response, page.replace(LAUNCHER, LAUNCHER + SET_EDITION));
  });
  pages.routes.set('/miniGame.js', (_url, _request, response) => sendText(response, own('miniGame.js'), '.js'));
}
