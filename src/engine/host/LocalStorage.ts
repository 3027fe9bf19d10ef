type TextStore = Pick<Storage, 'getItem' | 'setItem' | 'removeItem'>;

/** Texts that outlive the page. What the host refuses to keep (storage blocked or full) lasts until the page closes. */
export class LocalStorage {
  /** The host's storage; mini-game hosts put their own here. */
  static store: TextStore | null = null;
  private static unkept = new Map<string, string>();

  /** Takes the page's storage, unless a host has set another one. */
  static init() {
    // Node.js has one too, and warns when it is asked for.
    if (typeof document === 'undefined') return;
    try {
      LocalStorage.store ??= globalThis.localStorage ?? null;
    } catch {
      // Reading the property alone throws where the player has blocked storage.
    }
  }

  static getItem(key: string): string | null {
    const unkept = LocalStorage.unkept.get(key);
    if (unkept !== undefined) return unkept;
    try {
      return LocalStorage.store?.getItem(key) ?? null;
    } catch {
      return null;
    }
  }

  static setItem(key: string, value: string) {
    const text = String(value);
    try {
      if (LocalStorage.store) {
        LocalStorage.store.setItem(key, text);
        LocalStorage.unkept.delete(key);
        return;
      }
    } catch {
      // Full or blocked.
    }
    LocalStorage.unkept.set(key, text);
  }

  static removeItem(key: string) {
    LocalStorage.unkept.delete(key);
    try {
      LocalStorage.store?.removeItem(key);
    } catch {
      // Blocked: nothing was stored there.
    }
  }

  /** The stored value, or null when there is none or its text is no JSON. */
  static getJSON(key: string): any {
    const text = LocalStorage.getItem(key);
    if (!text) return null;
    try {
      return JSON.parse(text);
    } catch {
      return null;
    }
  }

  static setJSON(key: string, value: unknown) {
    LocalStorage.setItem(key, JSON.stringify(value) ?? 'null');
  }

  static getItemBoolean(key: string, byDefault = false): boolean {
    const text = LocalStorage.getItem(key);
    return text ? text === '1' : byDefault;
  }

  static setItemBoolean(key: string, flag: boolean) {
    LocalStorage.setItem(key, flag ? '1' : '0');
  }
}

LocalStorage.init();
