// Plays the phone app's shell. `shell.push('gameOffline')` in the console tells the client what a shell tells unasked.
(() => {
  const { gid, isApple } = shellSettings;
  const { platCode, say } = localEdition;

  const system = isApple ? 'iPhone; CPU iPhone OS 17_0 like Mac OS X' : 'Linux; Android 14; Stand-in';
  Object.defineProperty(navigator, 'userAgent', { value: `Mozilla/5.0 (${system}) AppleWebKit/537.36 Mobile` });

  // A restart drops the query.
  sessionStorage.shellAccount =
    new URLSearchParams(location.search).get('account') || sessionStorage.shellAccount || 'phone';
  const app = { gid, pid: 'phone', appVer: '100', isReplace: false };

  /** The player's login at the maker; the answer proves it to the login service. */
  async function login() {
    const uid = sessionStorage.shellAccount;
    const answer = await fetch(`login/token?account=${encodeURIComponent(uid)}`).catch(() => null);
    if (!answer?.ok) return { ret: false };
    const { token } = await answer.json();
    return { ...app, ret: true, token, uid, timestamp: Math.floor(Date.now() / 1000) };
  }

  /** Shows the phone's own dialog and gives the number of the button that was pressed. */
  function ask(title, text, ...buttons) {
    const dialog = document.createElement('dialog');
    dialog.style.cssText =
      'max-width: 18rem; border: 0; border-radius: 12px; text-align: center; white-space: pre-line';
    dialog.style.font = `16px/1.5 ${nativeRuntime.defaultFont}, system-ui`;
    const heading = Object.assign(document.createElement('strong'), { textContent: title });
    const content = Object.assign(document.createElement('p'), { textContent: text });
    const choices = buttons.map((textContent) => Object.assign(document.createElement('button'), { textContent }));
    dialog.append(heading, content, ...choices);
    document.body.append(dialog);
    // The back key gives the last answer, which changes nothing.
    dialog.oncancel = () => choices.at(-1).click();
    dialog.showModal();
    return new Promise((resolve) => {
      choices.forEach((choice, index) => {
        choice.style.cssText = 'font: inherit; margin: 0 0.5rem; padding: 0.25rem 1rem';
        choice.onclick = () => {
          dialog.remove();
          resolve(index);
        };
      });
    });
  }

  const tell = (title, text) => ask(title, text, say('确定', 'OK'));

  /** Like a real store, it tells the game server of a payment and never the client. */
  async function pay(order) {
    const price = `${order.dcn === 'USD' ? '$' : '¥'}${order.dmoney}`;
    const question = say(`模拟支付${price}`, `${price} of play money`);
    if ((await ask(order.dpt, question, say('支付', 'Pay'), say('取消', 'Cancel'))) !== 0) return;
    const answer = await fetch('payment/confirm', { method: 'POST', body: JSON.stringify(order) }).catch(() => null);
    if ((await answer?.text()) !== 'paid')
      await tell(say('商店', 'Store'), say('支付失败，没有扣款。', 'The payment has failed. Nothing was charged.'));
  }

  /** Open panels, the uppermost last, with what closes each. */
  const panels = new Map();
  const backKey = {
    registerCloseFunction(panel, close) {
      panels.delete(panel);
      panels.set(panel, close);
    },
    removeCloseFunction: (panel) => panels.delete(panel),
  };

  /** What the shell does, by command. Whatever gives nothing stays unanswered, as the client takes answers as news. */
  const commands = {
    getAppConfig: () => {
      localEdition.addTexts();
      globalThis.app.multiZone = { BackPressedController: { instance: backKey } };
      // A phone has its font before the app runs.
      engine.loader.load(`img/${nativeRuntime.defaultFont}.ttf`, null, null, 'ttf');
      return {
        ...app,
        platCode,
        refer: 'Morvik',
        packageName: 'local.phone',
        canScanCode: false,
        iosInitReplace: true,
      };
    },
    login,
    changeAccount: login,
    getIMEI: () => ({ IMEI: 'phone-of-the-local-world' }),
    getSign: ({ time }) => ({ ret: true, sign: `shell-${time}` }),
    checkIpv: ({ url }) => ({ ip: url, isIpv6: true }),
    androidRealHeight: () => ({ realHeightSize: innerHeight, notchStatus: 1 }),
    sendAppPlume: () => ({ myImei: 'phone-of-the-local-world' }),
    motivateAdvertising: async () => {
      const choices = [say('看完', 'Watch it'), say('关闭', 'Close it')];
      return { ret: (await ask(say('广告', 'Advert'), say('这里播放一段广告。', 'Imagine one.'), ...choices)) === 0 };
    },
    pay,
    getProductDetail: async () => (await fetch('payment/prices')).json(),
    showExitDailog: async () => {
      const choices = [say('退出', 'Leave'), say('留下', 'Stay')];
      if ((await ask(say('退出', 'Exit'), say('要退出游戏吗？', 'Leave the game?'), ...choices)) === 0)
        location.assign('about:blank');
    },
    showUAgreement: () =>
      void tell(
        say('用户协议', 'User agreement'),
        say('这里是应用的用户协议。', 'The user agreement of the app stands here.'),
      ),
    showRightAge: () =>
      void tell(say('适龄提示', 'Ages'), say('这里是应用的适龄提示。', 'The age notice of the app stands here.')),
    showWebView: ({ url }) => void open(url),
    setClip: ({ content }) => void navigator.clipboard?.writeText(content),
  };

  let reply = () => {};

  globalThis.shell = { push: (cmd, cxt = {}) => reply(JSON.stringify({ cmd, cxt })) };

  globalThis.g_showAlert = (title, text, button, closed) => ask(title, text, button).then(closed);

  const file = (name) => `shell file ${name}`;

  globalThis.nativeRuntime = {
    defaultFont: 'FZZhunYuan-M02S',
    deviceInfo: JSON.stringify({ phonemodel: 'Stand-in', os: isApple ? 'iOS' : 'Android', osversion: '17' }),
    networkType: 1,
    pageFolder: location.href.replace(/\/[^/]*$/, ''),
    failedStartsKey: 'shell failed starts',
    onBackKey: null,
    appCache: {
      cacheDir: '/cache',
      urlMapper: null,
      resourceId: (name) => localStorage.getItem(file(name)) ?? '',
      setResourceId: (name, id) => localStorage.setItem(file(name), id),
      setFileTable: () => {},
    },
    callClass(_className, _method, text, takeReply) {
      reply = takeReply;
      const { cmd, cxt } = JSON.parse(text);
      Promise.resolve(commands[cmd]?.(cxt)).then((answer) => answer && shell.push(cmd, answer));
    },
    readText: (name) => localStorage.getItem(file(name)) ?? '',
    writeText: (name, text) => localStorage.setItem(file(name), text),
    takeScreenshot: (done) => done(new ArrayBuffer(0), innerWidth, innerHeight),
    savePicture: (name) => `/cache/${name}`,
    setOrientation: () => {},
    showFps: () => {},
  };

  addEventListener('keydown', (event) => {
    if (event.key !== 'Escape' || document.querySelector('dialog')) return;
    // The same press would close the dialog that it opens.
    event.preventDefault();
    const close = [...panels.values()].at(-1);
    if (close) close.run();
    else nativeRuntime.onBackKey?.();
  });
})();
