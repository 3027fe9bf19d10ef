import { HttpRequest, URL } from 'engine';
import { App } from '../App';
import { GameLogin } from '../GameLogin';
import { miniBridge } from '../hosts';
import { LangControl } from '../LangControl';
import { Params } from '../Params';
import { ZkLoginPanel } from '../ZkLoginPanel';

/** The texts that players agree to: where each lies, and what keeps it for this run. */
const agreements = {
  privacyPolicy: { title: '隐私政策', keptIn: 'privacyPolicyData', request: '_httpRequest2' },
  userProtocol: { title: '用户协议', keptIn: 'userProInfoData', request: '_httpRequest' },
} as const;

/** Shows an agreement, fetched once per run; without its file the window is empty. */
export function showAgreement(name: keyof typeof agreements) {
  const { title, keptIn, request } = agreements[name];
  const known = App[keptIn];
  if (known) return GameLogin.ins.showText(title, known.desc);

  GameLogin[request] ??= new HttpRequest();
  const finish = (text: string) => {
    App[keptIn] = { desc: text };
    showAgreement(name);
  };
  GameLogin[request].clearListeners();
  GameLogin[request].once('complete', null, (text: string) => finish(text || ' '));
  GameLogin[request].once('error', null, () => finish(' '));
  GameLogin[request].send(addressOf(name));
}

function addressOf(name: string): string {
  const path = LangControl.getImgPath(`img/${name}${ZkLoginPanel.userProGIdDic[Params.gid] ?? ''}.json`);
  const address = miniBridge() ? URL.formatURL(path) : path;
  return GameLogin.useHttps ? address.replace('http://', 'https://') : address;
}
