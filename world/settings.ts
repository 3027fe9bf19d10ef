/** Keys of the local world. Installations have their own; these guard nothing but a game on one's own machine. */
export const keys = {
  /** Signs the login of a developer page. */
  development: '271828',
  /** Signs the developers' server switch. */
  entry: 'local-entry-0001',
  postCode: 'local-post',
  review: 'local-review-0000000000000000001',
};

/** What the launcher's pages get as `launcherSettings`. All services are paths of the local world. */
export const launcherSettings = {
  entryKey: keys.entry,
  postCodeKey: keys.postCode,
  reviewKey: keys.review,
  headReviewUrl: '/Content/checkImg',
  testZones: ['开发区', '测试区', 'Workshop', 'Tests', 'Test servers'],
};
