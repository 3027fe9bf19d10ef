import { expect, it } from 'vitest';
import { SdkManager } from './SdkManager';

it.each([
  [null, {}],
  ['', {}],
  ['a=12.75&b=x1&c', { a: 12, b: 'x1', c: undefined }],
  ['sign=ab+/==&order=12345678901234567890', { sign: 'ab+/==', order: '12345678901234567890' }],
  ['empty=&dot=.&half=.5', { empty: '', dot: '.', half: 0 }],
])('reads %j', (query, values) => {
  expect(SdkManager.changeData(query)).toEqual(values);
});
