import { Params } from 'app';
import { long } from 'com/common/connect/utils/long';
import { GameMenuModel } from 'com/game/mainview/gamemenu/GameMenuModel';
import { MailVO, SM_DeleteMail, SM_MailBoxVO, SM_MailUpdate, SM_ReadMail } from 'com/zkProtocol/mail';
import { I18nUtils } from 'com/zkProtocol/model';
import { forgetSingles } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { MailControl } from './control/MailControl';
import { ResDeleteMailHandler, ResMailBoxVOHandler, ResMailUpdateHandler, ResReadMailHandler } from './handlers';
import { MailModel } from './model/MailModel';

const ids = (...numbers: number[]) => numbers.map((id) => long.fromNumber(id));
const mail = (id: number, i18nId = 0) =>
  Object.assign(new MailVO(), { id: long.fromNumber(id), i18nTile: Object.assign(new I18nUtils(), { i18nId }) });

function take<M extends object>(Handler: new () => { setMessage(message: M): void; action(): void }, message: M) {
  const handler = new Handler();
  handler.setMessage(message);
  handler.action();
  const { mailList } = MailModel.ins;
  return [mailList.map(({ id }) => id.toNumber()), GameMenuModel.ins.getRed(30036)];
}

beforeEach(() => {
  forgetSingles();
  quiet('log');
  useTables({ CONFIGVALUE: [{ id: 13120, content: '[77]' }] });
});
afterEach(() => {
  Params.m_paySwitch = 1;
  vi.restoreAllMocks();
});

it('counts the unread mails, through all answers of the server', () => {
  const box = Object.assign(new SM_MailBoxVO(), { mails: [mail(1), mail(2), mail(3)], size: 3 });
  expect(take(ResMailBoxVOHandler, box)).toEqual([[1, 2, 3], 3]);
  expect(take(ResReadMailHandler, Object.assign(new SM_ReadMail(), { id: ids(1)[0] }))).toEqual([[1, 2, 3], 2]);
  const update = Object.assign(new SM_MailUpdate(), { mails: [mail(2), mail(4), mail(5)], deleteIds: ids(3, 5) });
  expect(take(ResMailUpdateHandler, update)).toEqual([[1, 2, 4], 2]);
  expect(take(ResDeleteMailHandler, Object.assign(new SM_DeleteMail(), { ids: ids(2, 9) }))).toEqual([[1, 4], 1]);
});

it('deletes mails about payments unseen where these are off', () => {
  const remove = vi.spyOn(MailControl.ins, 'reqAllDeleteMail').mockImplementation(() => {});
  Params.m_paySwitch = 0;
  const box = Object.assign(new SM_MailBoxVO(), { mails: [mail(1), mail(2, 77)], size: 2 });
  expect(take(ResMailBoxVOHandler, box)).toEqual([[1], 1]);
  expect(remove.mock.calls).toEqual([[ids(2)]]);
});
