// Starts the client for a developer: no login service, the page's own servers, a sign made here.
Object.assign(globalThis, { cdn: '', version: '99998' });

// The launcher reads the roles here, when the account is known at last.
Object.defineProperty(globalThis, 'tempRoleInfos', {
  get() {
    const account = engine.LocalStorage.getItem('ZkLoginInputName_username');
    return { data: { serverRoleList: new Map(rolesOfAccounts).get(account) ?? [] } };
  },
});

const HtmlGameLoader = {
  init() {
    const query = globalThis.nativeRuntime ? '' : `?v=${Date.now()}`;
    this.loadScript(`version.js${query}`, () => {
      globalThis.pageVer = globalThis.build_time || 99999;
      this.loadScript(
        h5root,
        () => this.loadScript(h5login, this.start, globalThis.h5loginHash),
        globalThis.h5rootHash,
      );
    });
  },

  start() {
    // Only the phone app tells the launcher its edition; without one it would start as the overseas one.
    app.Params.gamePlat = localEdition.platCode;
    localEdition.addTexts();
    app.GameLogin.ins.init();
  },

  loadScript(address, callback, hash) {
    const script = document.createElement('script');
    if (hash) script.integrity = hash;
    script.onload = () => {
      console.log(`加载完成：${address}`);
      callback();
    };
    script.onerror = () => {
      console.error(`加载出错：${address}`);
      script.remove();
    };
    script.src = address;
    document.head.appendChild(script);
  },

  getSign(gid, pid, server, username, _key, callback) {
    const time = Math.floor(Date.now() / 1000);
    callback(time, hex_md5([gid, pid, server, username, time, developmentKey].join('')));
  },
};

globalThis.HtmlGameLoader = HtmlGameLoader;
// In the page itself the browser would fetch the servers ahead, before it knows their language.
if (globalThis.tempServer) HtmlGameLoader.init();
else HtmlGameLoader.loadScript('servers.js', () => HtmlGameLoader.init());
