/**
 * Addresses, keys and names of one installation. A page gives its own as the global `launcherSettings` before it loads
 * the launcher. A host is written with its scheme and without a final slash; an empty one is the page's own host.
 */
export const settings = {
  publisherCode: 'halvex',
  loginApiHost: '',
  /** Takes the place of the one above while "testrefer" is "1" in local storage. */
  loginTestHost: '',
  overseasApiHost: '',
  /** The overseas one while a store reviews the client. */
  overseasAuditHost: '',
  resourceHost: '',
  errorReportHost: '',
  overseasErrorReportHost: '',
  clickStreamHost: '',
  overseasClickStreamHost: '',
  headReviewUrl: '',
  /** Hears of the phones that the main edition's app runs on; empty: nothing is sent. */
  deviceReportUrl: '',
  /** The advert that the phone app shows when the game names none. */
  rewardAdId: '',
  /** The same in mini-game hosts. */
  miniRewardAdId: '',
  /** The adverts of the daily video gift and of the alliance hunt, where no table names one for the host. */
  dailyGiftAdId: '',
  massHuntAdId: '',
  /** Tells mini-game hosts the quality level of an account. */
  gameApiHost: '',
  /** Binds phones to mini-game accounts. */
  phoneBindingHost: '',
  /** Domain that mini-game builds may be served from in place of the usual hosts; empty: none. */
  alternativeDomain: '',
  /** The QQ open platform, which tells who a player is. Without a scheme, since it is only asked over https. */
  openPlatformHost: '',
  /** First label and domain of the relay between mini-game hosts and the game servers; empty: there is none. */
  relayName: '',
  relayDomain: '',
  tokenVerifyHostTw: '',
  tokenVerifyHostGlobal: '',
  socialPage: '',
  /** The game's social pages by language; "en" serves every language without one of its own. */
  socialPages: {} as Record<string, string>,
  /** The mini program that shows questionnaires. */
  questionnaireProgram: '',
  /** What the WeChat host draws on its button to the game's club. */
  gameClubPicture: '',
  /** Folders of the notice files: main edition, Taiwan edition. */
  noticeFolder: 'Hb3QkTr8mWcL5uNdVe2P',
  overseasNoticeFolder: 'Jx6FtA9gqRzE4wYnS7cM',

  /** Signs of the post-code report, of head reviews and quality look-ups, and of the developers' server switch. */
  postCodeKey: '',
  reviewKey: '',
  entryKey: '',

  versionFile: 'version.js',
  inflaterFile: 'inflate.js',
  /** Modules of a mini-game's package: beside the SDK, and in the main sub-package. */
  parserModule: 'parser.js',
  sdkModule: 'sdk.js',
  tablesModule: 'tables.js',
  gameModule: 'game.js',
  /** Defines the developers' `tempServer` and `tempRoleInfos` anew. */
  debugServerFile: 'servers.js',

  /** Start of the addresses of internal pages; empty: none is internal. */
  internalPrefix: '',
  developmentServer: '127.0.0.1',
  /** Names of test zones beyond the fixed ones. */
  testZones: [] as string[],
  /** Host and port, "host:port", that the console command "debug" may load an inspector from; empty: none. */
  inspectorHost: '',
  /** Accounts that contain it have the chat's developer keys; empty: nobody. */
  developerMarker: '',
  oneStorePackage: '',
  /** Taps on the stage that open the command prompt, each on its left or right half. */
  commandTaps: 'LLRRLRLRLLRRLR',
};

export type Settings = typeof settings;

Object.assign(settings, (globalThis as { launcherSettings?: Partial<Settings> }).launcherSettings);
