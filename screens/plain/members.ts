/** Members of the screens that the game calls to hand over data; what each gets is shown. */
export const screenMembers = `
  setData SetData setParam SetParams ShowTip setInfo initInfo setType setRankType bossInfo
  refresh refreshView update updateView updatePanel updateInfo updateList updateFromMsg
  upArrs stopTime upTalentInfoHandler
  updateRank updateMyLadderRank upPoint upEmaildataInfo rewUpdate animation setMainTopChatContent
  select selectShop jumpToTab showTagBar openLodeSearch onCreateAllianceFail showFailAni playNomalEff`
  .trim()
  .split(/\s+/);
