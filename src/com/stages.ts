import { App } from 'app';

/** The stages of the start that are timed, in the order in which they are printed. */
export const stages = [
  ['USE_LOGIN', '初始化SDK'],
  ['USE_LOGIN1', 'SDK登录'],
  ['USE_LOGIN2', '请求导服'],
  ['USE_COMIC', '漫画'],
  ['USE_ENTER', '登录验证'],
  ['USE_LOADFONT', '加载字体'],
  ['USE_GAMEINIT', '进入游戏初始化'],
  ['USE_LOADMAIN', '加载主程序'],
  ['USE_FILEXML', '加载版本文件'],
  ['USE_CFG', '加载配置表'],
  ['USE_PRELOADRES', '预加载资源'],
  ['USE_SOCKET', '连接服务器'],
  ['USE_PROTOCO', '登录协议'],
  ['USE_SUBMODULE', '加载模块'],
  ['USE_INITGAME', '创建场景'],
  ['USE_ENDLOADING', '关闭登录界面'],
  ['USE_ALL', '总'],
] as const;

type Stage = (typeof stages)[number][0];

export function begin(stage: Stage) {
  App[stage] = Date.now();
}

export function end(stage: Stage) {
  App[stage] = Date.now() - App[stage];
}
