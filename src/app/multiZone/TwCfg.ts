import { Params } from '../Params';
import { settings } from '../settings';
import { ChinaCfg } from './ChinaCfg';
import { loginApi } from './loginApi';

/** The overseas editions. */
export class TwCfg extends ChinaCfg {
  override get language(): string {
    return 'tw';
  }
  private get apiHost(): string {
    return Params.isAuditing ? settings.overseasAuditHost : settings.overseasApiHost;
  }
  protected override get clickStreamHost(): string {
    return settings.overseasClickStreamHost;
  }
  protected override get api() {
    return loginApi(this.apiHost, 'taiwan');
  }
  protected override get defaultLanguage(): string {
    return 'zh_tw';
  }

  override get noticeUrl(): string {
    return `${this.apiHost}/plume_oss/prod/${settings.overseasNoticeFolder}/notice_article/v1/$3/$1-$2.json`;
  }
  override get noticeCheckUrl(): string {
    return `${this.apiHost}/res_test/plume_oss/prod/${settings.noticeFolder}/notice_article/v1//$1-$2.json`;
  }
  override get errorUrl(): string {
    return `${settings.overseasErrorReportHost}/tavrin_taiwan_client`;
  }
  override get faceBookUrl(): string {
    return settings.socialPage;
  }
  override get imeiUrl(): string {
    return `${this.apiHost}/events/registry_traceid/import/?game=tavrin&plat=taiwan&gid=$2&pid=$3&imei=$4&time=$5`;
  }
}
