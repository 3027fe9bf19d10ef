/*
 * Imitates the host of a mini-game in memory and returns two sides of it: the host, which the
 * program calls, and the state, with which a test prepares answers and looks up what happened.
 * Files and downloads report through callbacks on a later turn, while the other services note the
 * call and return what the test has laid down for them. A download lands in a temporary store and
 * reaches the disk only when it is copied there.
 */
import type { MiniHost } from 'engine';

type Options = Record<string, any>;

/** What a host is asked to do beside keeping files. */
// biome-ignore format: a table
const services = [
  'getNetworkType', 'onNetworkStatusChange', 'onError', 'onShow', 'checkScene', 'setKeepScreenOn',
  'showModal', 'alert', 'showLoading', 'hideLoading', 'restartMiniProgram', 'exitMiniProgram',
  'loadSubpackage', 'loadFont', 'showShareMenu', 'onShareAppMessage', 'shareAppMessage', 'showSharePanel',
  'createRewardedVideoAd', 'getSetting', 'requestSubscribeMessage',
];

/** A mini-game host in memory. The disk outlives the program, so a second start finds what the first has left. */
export function miniHost(disk = new Map<string, string>()) {
  const root = '/user';
  // The caller finishes its own code before a callback runs, so it cannot rely on an answer within
  // the same turn.
  const later = (action: () => void) => setTimeout(action);
  const refuse = (options: Options, errMsg: string) => later(() => options.fail?.({ errMsg }));
  const accept = (options: Options, data?: unknown) => later(() => options.success?.(data));
  // Belongs to this host alone: it does not count towards the capacity, and a second host on the
  // same disk does not find it.
  const temporary = new Map<string, string>();
  let downloads = 0;

  // The fields are read at the moment of each call, so a test may replace them at any time. The
  // disk is the exception: the functions below hold the map itself, so change its content, not the
  // field.
  const state = {
    disk,
    /** Address → content; what is missing cannot be fetched, and a number is the status of the refusal. */
    web: {} as Record<string, string | number>,
    /** Bytes that the disk holds. */
    capacity: Number.POSITIVE_INFINITY,
    writes: 0,
    /** Downloads that hang until the test ends them. */
    held: null as (() => void)[] | null,
    calls: [] as [name: string, options: any][],
    /** What calls by that name answer. */
    answers: {} as Record<string, (options: any) => unknown>,
    launch: { scene: 1001, query: {} } as { scene: number; query: Record<string, string> },
    device: { platform: 'android', model: 'phone', statusBarHeight: 20 },
    /** The options of the calls by a name. */
    called: (name: string) => state.calls.filter(([called]) => called === name).map(([, options]) => options),
    names: () =>
      [...disk.keys()].filter((path) => disk.get(path) !== '<directory>').map((path) => path.split('/').pop()),
  };
  const serve = (name: string) => (options: any) => {
    state.calls.push([name, options]);
    // Without a prepared answer the call returns undefined, and no callback is run unless the
    // answer does so itself.
    return state.answers[name]?.(options);
  };
  const content = (path: string) => disk.get(path) ?? temporary.get(path);
  const used = () => [...disk.values()].reduce((sum, text) => sum + text.length, 0);
  // Old content at the same path still counts, so overwriting needs room for both. With a capacity
  // of 10 and 8 in use, a text of 5 does not fit: its first character is stored and false
  // returned, which leaves a damaged file behind as an interrupted write would.
  const save = (path: string, text: string) => {
    const isKept = used() + text.length <= state.capacity;
    disk.set(path, isKept ? text : text.slice(0, 1));
    return isKept;
  };

  const files = {
    readFile: (options: Options) => {
      const data = content(options.filePath);
      // Compared with undefined, because an empty file is a file too and has to be read
      // successfully.
      if (data === undefined) refuse(options, 'no such file');
      else accept(options, { data });
    },
    writeFile: (options: Options) => {
      // Counts attempts, including those that the full disk refuses; copies are not counted.
      state.writes++;
      if (save(options.filePath, options.data)) accept(options);
      else refuse(options, 'the disk is full');
    },
    copyFile: (options: Options) => {
      const data = content(options.srcPath);
      if (data !== undefined && save(options.destPath, data)) accept(options);
      else refuse(options, 'the disk is full');
    },
    unlink: (options: Options) => (disk.delete(options.filePath) ? accept(options) : refuse(options, 'no such file')),
    mkdir: (options: Options) => {
      if (disk.has(options.dirPath)) return refuse(options, 'file already exists');
      // A directory is an entry with this marker as its content, which is how the list of names
      // leaves it out.
      disk.set(options.dirPath, '<directory>');
      accept(options);
    },
    readdir: (options: Options) => accept(options, { files: state.names() }),
    getFileInfo: (options: Options) => accept(options, { size: content(options.filePath)?.length }),
    readFileSync: (path: string) => {
      const data = content(path);
      if (data === undefined) throw new Error('no such file');
      return data;
    },
  };

  const host = {
    env: { USER_DATA_PATH: root },
    getFileSystemManager: () => files,
    getSystemInfoSync: () => state.device,
    getLaunchOptionsSync: () => state.launch,
    downloadFile: (options: Options) => {
      // The address is looked up when the answer runs, so a test can still change the content
      // while a download is held.
      const answer = () => {
        const found = state.web[options.url];
        if (found === undefined) return options.fail({ errMsg: 'the connection was cut' });
        // A refusal by the server is a successful call with another status and without a file;
        // just a missing address ends in failure.
        if (typeof found === 'number') return options.success({ statusCode: found });
        // The query is cut off before the extension is taken: the first download, of
        // hero.png?v=1.2, becomes 1.png.
        const tempFilePath = `http://tmp/${++downloads}.${options.url.split('?')[0].split('.').pop()}`;
        temporary.set(tempFilePath, found);
        options.success({ statusCode: 200, tempFilePath });
      };
      if (state.held) state.held.push(answer);
      else later(answer);
    },
    ...Object.fromEntries(services.map((name) => [name, serve(name)])),
  };
  // The detour over unknown switches off the comparison with the type, so a member that is lacking
  // shows only when it is called.
  return { host: host as unknown as MiniHost, state };
}
