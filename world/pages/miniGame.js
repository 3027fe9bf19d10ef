// Plays a mini-game host around the client: its files, requests, packages, dialogs and the maker's SDK.
(() => {
  const { say } = localEdition;
  const hosts = {
    wechat: { marker: 'MiniGame', globals: ['wx'] },
    qq: { marker: 'MiniGame', globals: ['wx', 'qq'] },
    alipay: { marker: 'AlipayMiniGame', globals: ['my'] },
    bytedance: { marker: 'Toutiao', globals: ['tt'] },
  };
  // A restart drops the query.
  const query = new URLSearchParams(location.search);
  const choice = (name, usual) => {
    const key = `mini-game ${name}`;
    sessionStorage[key] = query.get(name) || sessionStorage[key] || usual;
    return sessionStorage[key];
  };
  const account = choice('account', 'mini-game');
  const { marker, globals } = hosts[choice('host', 'wechat')] ?? hosts.wechat;
  Object.defineProperty(navigator, 'userAgent', { value: `Mozilla/5.0 (Linux; Android 14; Stand-in) ${marker}` });

  /** Mini-games ask over secure connections only, which the local world has not. */
  const local = (address) => address.replace(/^(http|ws)s:/, '$1:');
  const later = (answer, data) => answer && setTimeout(answer, 0, data);
  const failed = (options) => (error) => options.fail?.({ errMsg: String(error) });

  /** Path → content, until the page is left. */
  const disk = new Map();
  const decode = (data, encoding) =>
    encoding && data instanceof ArrayBuffer ? new TextDecoder(encoding).decode(data) : data;
  const withFile = (options, use) => {
    const path = options.filePath ?? options.srcPath;
    if (disk.has(path)) later(options.success, use(disk.get(path), path));
    else later(options.fail, { errMsg: `no such file: ${path}` });
  };
  const files = {
    readFile: (options) => withFile(options, (data) => ({ data: decode(data, options.encoding) })),
    copyFile: (options) => withFile(options, (data) => void disk.set(options.destPath, data)),
    unlink: (options) => withFile(options, (_data, path) => void disk.delete(path)),
    getFileInfo: (options) => withFile(options, (data) => ({ size: data.byteLength ?? data.length })),
    writeFile({ filePath, data, success }) {
      disk.set(filePath, data);
      later(success);
    },
    mkdir: ({ success }) => later(success),
    readdir({ dirPath, success }) {
      const paths = [...disk.keys()].filter((path) => path.startsWith(`${dirPath}/`));
      later(success, { files: paths.map((path) => path.slice(dirPath.length + 1)) });
    },
  };
  let downloads = 0;
  async function download({ url, success }) {
    const answer = await fetch(local(url));
    const tempFilePath = `http://tmp/${++downloads}.${url.split('?')[0].split('.').pop()}`;
    disk.set(tempFilePath, await answer.arrayBuffer());
    success({ statusCode: answer.status, tempFilePath });
  }
  async function request({ url, method, data, header, responseType, success }) {
    const answer = await fetch(local(url), { method, headers: header, body: data });
    const content = responseType === 'arraybuffer' ? await answer.arrayBuffer() : await answer.text();
    success({ statusCode: answer.status, status: answer.status, data: content });
  }

  const { set: setSource } = Object.getOwnPropertyDescriptor(HTMLImageElement.prototype, 'src');
  const createImage = () =>
    Object.defineProperty(new Image(), 'src', {
      set(path) {
        const file = disk.get(path);
        setSource.call(this, file ? URL.createObjectURL(new Blob([file])) : local(path));
      },
    });

  function connectSocket({ url }) {
    const socket = new WebSocket(local(url));
    socket.binaryType = 'arraybuffer';
    const listen = (type) => (listener) => socket.addEventListener(type, listener);
    const on = {
      onOpen: listen('open'),
      onMessage: listen('message'),
      onError: listen('error'),
      onClose: listen('close'),
    };
    return { ...on, send: ({ data }) => socket.send(data), close: () => socket.close() };
  }

  function showDialog({ content, success, complete }) {
    alert(content);
    later(success, { confirm: true });
    later(complete, {});
  }
  const alert = globalThis.alert.bind(globalThis);

  const toast = document.createElement('div');
  toast.style.cssText = 'position: fixed; inset: 40% 20% auto; z-index: 1; padding: 1rem; border-radius: 12px';
  toast.style.cssText += 'background: #000a; color: #fff; font: 16px system-ui; text-align: center';
  function showLoading({ title }) {
    toast.textContent = title;
    document.body.append(toast);
  }
  const hideLoading = () => toast.remove();
  function setClipboardData({ data }) {
    navigator.clipboard?.writeText(data).catch(() => {});
    showLoading({ title: say('已复制', 'Copied') });
    setTimeout(hideLoading, 1000);
  }

  /** A button of the host's own, over the game. */
  function createGameClubButton({ style: { left, top, width, height } }) {
    const button = Object.assign(document.createElement('button'), { textContent: say('游戏圈', 'Game club') });
    button.style.cssText = `position: fixed; left: ${left}px; top: ${top}px; width: ${width}px; height: ${height}px`;
    button.onclick = () => alert(say('这里是平台的游戏圈。', 'The game club of the host stands here.'));
    const hide = () => button.remove();
    return { show: () => document.body.append(button), hide, destroy: hide };
  }

  const watch = () => ({
    isEnded: confirm(say('这里播放一段广告。要看完吗？', 'Imagine an advert. Do you watch it to the end?')),
  });
  /** QQ's own; elsewhere the maker's SDK stands before it. */
  function createAdvert() {
    const on = {};
    const listen = (event) => (listener) => {
      on[event] = listener;
    };
    const load = () => setTimeout(() => on.load?.());
    load();
    const show = async () => setTimeout(() => on.close?.(watch()));
    return { onLoad: listen('load'), onClose: listen('close'), load, show, destroy() {} };
  }

  const invite = ({ title, query }) => alert(`${say('发给好友：', 'To your friends: ')}${title}\n${query}`);

  const touched = new Set();
  addEventListener('pointerup', ({ clientX, clientY }) => {
    for (const listener of touched) listener({ changedTouches: [{ clientX, clientY }] });
  });
  /** Template → answer. */
  const subscriptions = {};
  function requestSubscribeMessage({ tmplIds, success }) {
    const question = say('允许游戏向你发送提醒吗？', 'May the game send you a message when something waits for you?');
    const answer = confirm(question) ? 'accept' : 'reject';
    for (const template of tmplIds) subscriptions[template] = answer;
    later(success, subscriptions);
  }

  /** The fonts of their package are at hand as soon as it is loaded. */
  function loadSubpackage({ name, success }) {
    const families = name === 'font' ? ['FZCuYuan-M03S', 'FZZhunYuan-M02S'] : [];
    const fonts = families.map((family) => new FontFace(family, `url(img/${family}.ttf)`));
    for (const font of fonts) document.fonts.add(font);
    Promise.all(fonts.map((font) => font.load())).then(success);
  }

  function restart() {
    globalThis.onbeforeunload = null;
    location.reload();
  }
  const host = {
    env: { USER_DATA_PATH: 'file://user' },
    getFileSystemManager: () => files,
    downloadFile: (options) => void download(options).catch(failed(options)),
    request: (options) => void request(options).catch(failed(options)),
    connectSocket,
    createImage,
    getSystemInfoSync: () => ({ platform: 'android', model: 'Stand-in', windowHeight: innerHeight }),
    // 1007: by the card that a friend has sent.
    getLaunchOptionsSync: () => ({ scene: query.has('shareCode') ? 1007 : 1001, query: Object.fromEntries(query) }),
    getNetworkType: ({ success }) => later(success, { networkType: 'wifi' }),
    loadSubpackage,
    loadFont: (path) => path.replace(/.*\/|\.ttf/g, ''),
    onTouchEnd: (listener) => touched.add(listener),
    offTouchEnd: (listener) => touched.delete(listener),
    requestSubscribeMessage,
    getSetting: ({ success }) =>
      later(success, { subscriptionsSetting: { mainSwitch: true, itemSettings: subscriptions } }),
    showModal: showDialog,
    alert: showDialog,
    showLoading,
    hideLoading,
    setClipboardData,
    createGameClubButton,
    openCustomerServiceConversation: () =>
      alert(say('这里是平台的客服。', 'The customer service of the host stands here.')),
    navigateToMiniProgram: ({ path }) => alert(`${say('打开另一个小程序：', 'Another mini program opens: ')}${path}`),
    createRewardedVideoAd: createAdvert,
    createRewardedAd: createAdvert,
    shareAppMessage: invite,
    showSharePanel: () => invite(host.onShareAppMessage()),
    restartMiniProgram: restart,
    restartMiniProgramSync: restart,
  };
  for (const name of globals) globalThis[name] = host;

  let token = '';
  let endAdvert = () => {};
  const sdk = {
    async login(_game, done, refused) {
      const answer = await fetch(`login/token?account=${encodeURIComponent(account)}`).catch(() => null);
      if (!answer?.ok) return refused();
      const player = { uid: account, openid: account };
      ({ token } = await answer.json());
      done({ token, time: '', sign: '', user: player, ...player });
    },
    /** The store tells the game server, never the client. */
    async pay(order) {
      const goods = order.dpt || say('这件商品', 'This');
      const price = order.dmoney;
      if (!confirm(say(`模拟支付${price}元，购买${goods}吗？`, `${goods} costs ${price} of play money. Do you pay?`)))
        return;
      const body = JSON.stringify({ ...order, token });
      const answer = await fetch('payment/confirm', { method: 'POST', body }).catch(() => null);
      if ((await answer?.text()) !== 'paid')
        alert(say('支付失败，没有扣款。', 'The payment has failed. Nothing was charged.'));
    },
    createRewardedVideoAd(advert, done) {
      const load = () => later(advert.onLoad);
      endAdvert = advert.onClose;
      done({ state: 1, data: { load, destroy() {} } });
      load();
    },
    showRewardedVideoAd(_advert, done) {
      done();
      setTimeout(() => endAdvert(watch()));
    },
    dataReport: (_event, done) => done({ msg: 'ok' }),
    createRole: (_role, done) => done(),
  };
  if (globals.includes('my')) globalThis.ALISDK = sdk;

  /** Runs a script at once, as hosts do with the modules of a package. */
  function run(file) {
    const load = new XMLHttpRequest();
    load.open('GET', file, false);
    load.send();
    document.head.append(Object.assign(document.createElement('script'), { textContent: load.responseText }));
  }
  const modules = {
    'sdk.js': () => sdk,
    'tables.js': () => {
      globalThis.loadTableData = later;
    },
    'game.js': () => run('game.js'),
    'inflate.js': () => run('inflate.js'),
    'module.js': () => run('screens.js'),
  };
  globalThis.require = (path) => modules[path.split('/').pop()]?.();
  globalThis.wxzip = true;

  // Hosts show the game's canvas by themselves, and the client counts on that.
  const { appendChild } = document.body;
  Object.defineProperty(document.body, 'appendChild', { get: () => appendChild, set() {} });
})();
