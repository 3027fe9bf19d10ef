import { App } from 'app';
import { Browser, LocalStorage } from 'engine';

const AGE_LIMIT_MS = 3_600_000;
const COMPLETE_FIELDS = 5;

/** Forgets a device test that was broken off, or whose result no longer counts, so that it runs again. */
export function forgetDeviceTest() {
  const resultKey = `devTestResult${App.uid}`;
  const testKey = `devTest${App.uid}`;
  const result = LocalStorage.getItem(resultKey);
  if (result === null) return;
  const [outcome, , time] = result.split(' ');
  if (time !== undefined && Browser.now() - Number(time) > AGE_LIMIT_MS) {
    if (LocalStorage.getItem(testKey)?.split(' ').length === COMPLETE_FIELDS) LocalStorage.removeItem(testKey);
  } else if (time === undefined || outcome === '') {
    LocalStorage.removeItem(resultKey);
    LocalStorage.removeItem(testKey);
  }
}
