import type { MiniHost } from 'engine';

type Options = Record<string, any>;

/** A mini-game host in memory. The disk outlives the program, so a second start finds what the first has left. */
export function miniHost(disk = new Map<string, string>()) {
  const root = '/user';
  const later = (action: () => void) => setTimeout(action);
  const refuse = (options: Options, errMsg: string) => later(() => options.fail?.({ errMsg }));
  const accept = (options: Options, data?: unknown) => later(() => options.success?.(data));
  const temporary = new Map<string, string>();
  let downloads = 0;

  const state = {
    disk,
    /** Address → content; what is missing cannot be fetched, and a number is the status of the refusal. */
    web: {} as Record<string, string | number>,
    /** Bytes that the disk holds. */
    capacity: Number.POSITIVE_INFINITY,
    writes: 0,
    /** Downloads that hang until the test ends them. */
    held: null as (() => void)[] | null,
    /** The options of every other call, by name. */
    calls: [] as [name: string, options: any][],
    names: () =>
      [...disk.keys()].filter((path) => disk.get(path) !== '<directory>').map((path) => path.split('/').pop()),
  };
  const content = (path: string) => disk.get(path) ?? temporary.get(path);
  const used = () => [...disk.values()].reduce((sum, text) => sum + text.length, 0);
  const save = (path: string, text: string) => {
    const isKept = used() + text.length <= state.capacity;
    disk.set(path, isKept ? text : text.slice(0, 1));
    return isKept;
  };

  const files = {
    readFile: (options: Options) => {
      const data = content(options.filePath);
      if (data === undefined) refuse(options, 'no such file');
      else accept(options, { data });
    },
    writeFile: (options: Options) => {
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
    getSystemInfoSync: () => ({ platform: 'android', model: 'phone', statusBarHeight: 20 }),
    downloadFile: (options: Options) => {
      const answer = () => {
        const found = state.web[options.url];
        if (found === undefined) return options.fail({ errMsg: 'the connection was cut' });
        if (typeof found === 'number') return options.success({ statusCode: found });
        const tempFilePath = `http://tmp/${++downloads}.${options.url.split('?')[0].split('.').pop()}`;
        temporary.set(tempFilePath, found);
        options.success({ statusCode: 200, tempFilePath });
      };
      if (state.held) state.held.push(answer);
      else later(answer);
    },
    postMessage: (record: object) => state.calls.push(['postMessage', record]),
  };
  return { host: host as unknown as MiniHost, ...{ state } };
}
