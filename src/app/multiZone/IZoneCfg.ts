/** The service addresses of a region; `$1` to `$12` stand for the values of a request. */
export interface IZoneCfg {
  readonly importListUrl: string;
  readonly loginUrl: string;
  readonly roleInfoUrl: string;
  readonly conchLoginCheckUrl: string;
  readonly roleRepeatUrl: string;
  readonly noticeUrl: string;
  readonly noticeCheckUrl: string;
  readonly maintenanceTimeUrl: string;
  readonly errorUrl: string;
  /** Writing an empty value keeps the present one. */
  clickUrl: string;
  readonly postInfoUrl: string;
  readonly imeiUrl: string;
  readonly faceBookUrl: string;
  readonly language: string;
  readonly curLanguage: string;
  /** The phone's back key. */
  onBackPressedFunction(): void;
}
