import { LocalStorage } from 'engine';
import { ConchSDK } from '../ConchSDK';
import { settings } from '../settings';
import type { IZoneCfg } from './IZoneCfg';
import { loginApi } from './loginApi';

/** The main edition. */
export class ChinaCfg implements IZoneCfg {
  private _clickUrl = `${this.clickStreamHost}/click`;

  get language(): string {
    return 'zh';
  }
  protected get clickStreamHost(): string {
    return settings.clickStreamHost;
  }
  /** Host and edition of the login web service. */
  protected get api() {
    return loginApi(settings.loginApiHost, 'Morvik');
  }
  protected get defaultLanguage(): string {
    return 'zh';
  }

  get importListUrl(): string {
    return this.api.guide;
  }
  get loginUrl(): string {
    return this.api.servers;
  }
  get roleInfoUrl(): string {
    return this.api.roles;
  }
  get conchLoginCheckUrl(): string {
    return this.api.check;
  }
  get roleRepeatUrl(): string {
    return this.api.roleCheck;
  }
  get noticeUrl(): string {
    return `${settings.resourceHost}/plume_oss/prod/${settings.noticeFolder}/notice_article/v1/$1-$2.json`;
  }
  get noticeCheckUrl(): string {
    return `${settings.resourceHost}/res_test/plume_oss/prod/${settings.noticeFolder}/notice_article/v1//$1-$2.json`;
  }
  get maintenanceTimeUrl(): string {
    return `${settings.resourceHost}/plume_oss/prod/${settings.noticeFolder}/door_keeper/maintainingstate.json`;
  }
  get errorUrl(): string {
    return `${settings.errorReportHost}/tavrin_client`;
  }
  get imeiUrl(): string {
    return '';
  }
  get faceBookUrl(): string {
    return '';
  }
  get postInfoUrl(): string {
    return `${settings.resourceHost}/res_test/pc/postCodeInfo`;
  }

  get clickUrl(): string {
    return this._clickUrl;
  }
  set clickUrl(address: string) {
    if (address) this._clickUrl = address;
  }

  get curLanguage(): string {
    return LocalStorage.getItem(`${this.language}_curLanguage`) || this.defaultLanguage;
  }

  onBackPressedFunction() {
    ConchSDK.sdkcall('showExitDailog', {}, null);
  }
}
