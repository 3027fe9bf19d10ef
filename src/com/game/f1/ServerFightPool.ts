/**
 * Lends records by sign: getItemByClass pops a free one or builds a new one, and recover takes it
 * back as it is, so a reused record still carries its old values.
 */
const MANY_FREE = 500;

/** Records of server fights for reuse, kept by a text that names their kind. */
export class ServerFightPool {
  static _poolDic = new Map<string, any[]>();

  static getPoolBySign(sign: string): any[] {
    let free = ServerFightPool._poolDic.get(sign);
    if (!free) {
      free = [];
      ServerFightPool._poolDic.set(sign, free);
    }
    return free;
  }

  static getItemByClass<T>(sign: string, Class: new () => T): T {
    return ServerFightPool.getPoolBySign(sign).pop() ?? new Class();
  }

  static recover(sign: string, item: unknown) {
    const free = ServerFightPool.getPoolBySign(sign);
    // The length is tested before the push, so recover fills a list up to 501 and drops what comes
    // later.
    if (free.length <= MANY_FREE) free.push(item);
  }

  static clearBySign(sign: string) {
    const free = ServerFightPool._poolDic.get(sign);
    if (free) free.length = 0;
  }
}
