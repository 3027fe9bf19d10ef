import type { HostAudio, HostSound, SoundClass } from '../../media/HostSound';
import { SoundManager } from '../../media/SoundManager';
import { setHostKeyboard } from '../../ui/keyboardInput';
import { Browser } from '../Browser';
import { LocalStorage } from '../LocalStorage';
import { RefusedRequest, transport } from '../transport';
import { IMiniFileMgr } from './IMiniFileMgr';
import { keyboardOf } from './keyboard';
import type { HostError, MiniHost } from './MiniHost';

const nothing = () => {};

/** Has the engine fetch, open and play through the host whatever the host offers; the rest stays the page's. */
export function connectHost(host: MiniHost) {
  fillWindow(host);
  if (host.getStorageSync) LocalStorage.store = storageOf(host);
  if (host.request) transport.request = requestThrough(host);
  if (host.createImage) transport.picture = (address) => openPicture(host, address);
  if (host.connectSocket) transport.socket = (address) => socketOf(host, address);
  if (host.createInnerAudioContext) SoundManager.soundClass = soundClassOf(host);
  if (host.showKeyboard) setHostKeyboard(keyboardOf(host));
}

function storageOf(host: MiniHost): typeof LocalStorage.store {
  if (Browser.onAlipayMiniGame) {
    return {
      getItem: (key) => host.getStorageSync?.({ key })?.data || null,
      setItem: (key, data) => host.setStorageSync?.({ key, data }),
      removeItem: (key) => host.removeStorageSync?.({ key }),
    };
  }
  return {
    getItem: (key) => host.getStorageSync?.(key) || null,
    setItem: (key, value) => host.setStorageSync?.(key, value),
    removeItem: (key) => host.removeStorageSync?.(key),
  };
}

/** What scripts of the web build expect of a browser window. */
function fillWindow(host: MiniHost) {
  const page = globalThis as unknown as Record<string, unknown>;
  for (const name of ['focus', 'logtime', 'alertTimeLog', 'resetShareInfo']) page[name] = nothing;
  const context = host.createCanvas?.().getContext('2d');
  if (context) {
    const Context = function CanvasRenderingContext2D() {};
    Context.prototype = Object.getPrototypeOf(context);
    page.CanvasRenderingContext2D = Context;
  }
  const { body } = (page.document ?? {}) as Partial<Document>;
  if (body) body.appendChild = (node) => node;
}

function requestThrough(host: MiniHost): typeof transport.request {
  return (url, { method, data, headers, responseType, signal }) =>
    new Promise((resolve, reject) => {
      signal.addEventListener('abort', () => reject(signal.reason));
      host.request?.({
        url,
        method: method.toUpperCase(),
        data: data ?? undefined,
        header: headers,
        headers,
        dataType: 'text',
        responseType: responseType === 'arraybuffer' ? responseType : 'text',
        success: (answer) => {
          const status = Number(answer.statusCode ?? answer.status);
          if (status < 200 || status > 299) return reject(new RefusedRequest(status, ''));
          try {
            resolve(parse(answer.data, responseType));
          } catch (error) {
            reject(error);
          }
        },
        fail: (error) => reject(new Error(textOf(error))),
      });
    });
}

function parse(data: unknown, type: string): unknown {
  if (type === 'json') return JSON.parse(data as string);
  return type === 'xml' ? new DOMParser().parseFromString(data as string, 'text/xml') : data;
}

function textOf(error: HostError): string {
  return error.errMsg ?? error.errorMessage ?? String(error);
}

function openPicture({ createImage }: MiniHost, address: string): Promise<HTMLImageElement> {
  return new Promise((resolve, reject) => {
    const image = createImage!();
    image.crossOrigin = 'anonymous';
    image.onload = () => resolve(image);
    image.onerror = () => reject(new Error('Load image failed'));
    image.src = address;
  });
}

/** The host's socket in the form of a page's. */
function socketOf(host: MiniHost, url: string): WebSocket {
  const task = host.connectSocket!({ url });
  const socket = {
    readyState: 0,
    binaryType: 'arraybuffer',
    onopen: null as (() => void) | null,
    onmessage: null as ((message: { data: unknown }) => void) | null,
    onerror: null as ((error: unknown) => void) | null,
    onclose: null as (() => void) | null,
    send(data: Uint8Array) {
      // Hosts take whole buffers only.
      task.send({ data: data.slice().buffer as ArrayBuffer });
    },
    close() {
      socket.readyState = 3;
      task.close({});
    },
  };
  task.onOpen(() => {
    socket.readyState = 1;
    socket.onopen?.();
  });
  task.onMessage((message) => socket.onmessage?.(message));
  task.onError((error) => socket.onerror?.(error));
  task.onClose(() => {
    socket.readyState = 3;
    socket.onclose?.();
  });
  return socket as unknown as WebSocket;
}

/** Each play has an audio object of its own, which opens the cached file where there is one. */
function soundClassOf(host: MiniHost): SoundClass {
  return class implements HostSound {
    readonly loaded = Promise.resolve();
    private address = '';
    /** Its file in the cache, or the address. */
    private path = '';

    load(address: string) {
      const file = IMiniFileMgr.getFileInfo(address);
      this.address = address;
      this.path = file?.md5 ? IMiniFileMgr.getFileNativePath(file.md5) : address;
    }

    play(volume: number, isEndless: boolean, startTime: number, ended: (isBroken?: boolean) => void): HostAudio {
      const audio = host.createInnerAudioContext!();
      // An object that is gone reports errors, too.
      let isOver = false;
      const finish = (isBroken: boolean) => {
        if (isOver) return;
        isOver = true;
        audio.destroy();
        if (isBroken && this.path !== this.address) IMiniFileMgr.forgetFile(this.address);
        ended(isBroken);
      };
      Object.assign(audio, { src: this.path, loop: isEndless, volume, startTime: startTime / 1000 });
      audio.onEnded(() => finish(false));
      audio.onError(() => finish(true));
      audio.play();
      return {
        get volume() {
          return audio.volume;
        },
        set volume(value) {
          audio.volume = value;
        },
        get paused() {
          return audio.paused;
        },
        stop() {
          if (isOver) return;
          isOver = true;
          audio.stop();
          audio.destroy();
        },
      };
    }

    dispose() {}
  };
}
