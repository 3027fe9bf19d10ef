/** Text ids that code names by constant. */
export class I18Res {
  static readonly I18_117301 = 117301;
  static readonly I18_1426847 = 1426847;
  static readonly i18_1426849 = 1426849;
  static readonly i18_1426850 = 1426850;
  static readonly i18_1426851 = 1426851;
  static readonly i18_1426852 = 1426852;
  static readonly i18_1426855 = 1426855;
  static readonly i18_1426856 = 1426856;
  static readonly i18_1426857 = 1426857;
  static readonly i18_1426858 = 1426858;
  static readonly i18_1426859 = 1426859;
  static readonly i18_1426860 = 1426860;
  static readonly i18_1426867 = 1426867;
  static readonly i18_1426868 = 1426868;
}
