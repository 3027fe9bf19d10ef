import { Browser } from 'engine';
import { App } from '../App';
import { miniBridge } from '../hosts';
import { isInternalPage, page, pageAddress } from '../page';
import { maskSecrets } from '../reporting/secrets';

/** Restarts the client. The page's address then says so, since the login goes another way after a restart. */
export function refresh(reason = 'null') {
  console.log(`App.refresh调用：${maskSecrets(reason)}`);
  const bridge = miniBridge();
  if (bridge) return bridge.refresh(reason);
  Browser.native?.closeWebView?.();
  // The player knows already that the page starts anew.
  globalThis.onbeforeunload = null;
  const { location } = globalThis;
  if (App.getParam('relogin') === 'true' || isInternalPage()) return location?.reload();
  const address = `${pageAddress()}?relogin=true&r=${page.build_time || Math.random()}`;
  console.log(address);
  location?.assign(address);
}
