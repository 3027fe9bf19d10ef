import { Browser, URL } from 'engine';
import { App } from '../App';
import { page, pageAddress } from '../page';

/** Moves an address from its usual host and path onto the other domain that this client is served from, if it is. */
export function onOwnDomain(address: string, host: string, path: string, service: string): string {
  const usual = host.replace(/^\w+:\/\//, '');
  const home = Browser.antiMiniGame ? URL.basePath : pageAddress();
  const domain = App.s_needReplaces.find((name) => home.includes(name));
  if (!usual || !domain) return address;
  return address.replace(usual + path, () => `${service}${page.isHwWai === undefined ? '' : 'hw'}.${domain}`);
}
