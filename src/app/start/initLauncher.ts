import { Browser, Engine, Handler, loader, type Sprite, stage } from 'engine';
import { App } from '../App';
import { designSize } from '../BasePanel';
import { EngineSetup } from '../EngineSetup';
import { GameLogin } from '../GameLogin';
import { bridges } from '../hosts';
import { Params } from '../Params';
import { PlatformConch } from '../PlatformConch';
import { PlatformMiniBase } from '../PlatformMiniBase';
import { page } from '../page';
import { settings } from '../settings';

/** Prepares host and stage, then starts the login. */
export function initLauncher(background: Sprite | null) {
  Engine.setup();
  GameLogin.BgImg = background;
  initHost();
  initStage();
  GameLogin.ins.deviceInfo2Set();
  EngineSetup.init();
  GameLogin.ins.initLoginRoot();
  if (Params.isDebugMode && page.wxverjs) loadMiniGameTables(page.wxverjs, App.startLogin);
  else App.startLogin();
}

function initHost() {
  const { userAgent, native } = Browser;
  if (native) PlatformConch.ins.init();
  // On Alipay the first two markers fit; the bridge that comes last stays the current one.
  if (userAgent.includes('MiniGame')) bridges.PlatformWechat.ins.init();
  if (userAgent.includes('AlipayMiniGame')) bridges.PlatformAliPay.ins.init();
  if (userAgent.includes('Toutiao')) bridges.PlatformTT.ins.init();
}

/** Narrow screens keep the width that panels need, all others the design height. */
function initStage() {
  const { width, height } = Browser;
  const isNarrow = width / height < designSize.minWidth / designSize.height;
  if (isNarrow) Engine.init(designSize.minWidth, Math.round((height * designSize.minWidth) / width));
  else Engine.init(Math.round((width * designSize.height) / height), designSize.height);
  stage.scaleMode = 'fixed-height';
}

/** Lets a developer page play a mini-game version, whose layouts and tables go by other names. */
function loadMiniGameTables(folder: string, done: () => void) {
  App.loadScript(`${folder}/${settings.versionFile}?v=${Date.now()}`, () => {
    if (!page.uiAndCfgTableVer) return done();
    const loaded = Handler.create(null, (table = '') => {
      page.$constTabel = [];
      page.$constTabel1 = [];
      page.initUiAndCfgTable_data = table;
      PlatformMiniBase.initUiAndCfgTable(table);
      done();
    });
    loader.load(`${folder}/${page.uiAndCfgTableVer}`, loaded, null, 'text');
  });
}
