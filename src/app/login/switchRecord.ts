import { LocalStorage } from 'engine';
import { App } from '../App';

/** A login as the shell tells it. */
export interface LoginRecord {
  /** False: the player did not log in. */
  ret: boolean;
  gid: string | number;
  pid: string | number;
  token: string;
  appVer?: string;
  /** When it happened; overseas, signs are made for that time. */
  timestamp?: string | number;
  uid?: string | number;
  isReplace?: boolean;
}

const KEY = 'setSwitchAccountHang';

/** Lets the next start go on with this login, without asking the player again. */
export function keepSwitchRecord(record: Partial<LoginRecord> | null) {
  if (record?.token) LocalStorage.setJSON(KEY, { ...record, ret: true, appVer: App.appVer });
}

/** The login that the last run left, once: it lets others log in, so it does not stay in the storage. */
export function takeSwitchRecord(): LoginRecord | null {
  const record = LocalStorage.getJSON(KEY);
  LocalStorage.removeItem(KEY);
  return record;
}
