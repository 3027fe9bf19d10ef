import type { ALLIANCECOMPETITIONSTAGERESOURCE } from 'ResourceSystem/csv';
import { filterRows } from 'ResourceSystem/data/rows';
import type { TableName, TableRow } from 'ResourceSystem/tables';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The rows of one table by their id. */
class Rows<Name extends TableName> {
  constructor(private readonly table: Name) {}

  get map() {
    return CfgManager.getConfigMap(this.table);
  }
  getData(id: number): TableRow<Name> | undefined {
    return this.map[id];
  }
}

/** The levels of an alliance. */
export class AllianceAsuramBasisObj extends Rows<'ASURAMBASISRESOURCE'> {
  static get ins() {
    return single(AllianceAsuramBasisObj);
  }
  constructor() {
    super('ASURAMBASISRESOURCE');
  }
}

/** Some screens know the levels by this name. */
export class AsuramBasisResourceCfgObj extends AllianceAsuramBasisObj {
  static override get ins() {
    return single(AsuramBasisResourceCfgObj);
  }
}

/** The timed tasks. */
export class AllianceTaskResourceCfgObj extends Rows<'ALLIANCETASKRESOURCE'> {
  static get ins() {
    return single(AllianceTaskResourceCfgObj);
  }
  constructor() {
    super('ALLIANCETASKRESOURCE');
  }
}

/** The treasures to bargain for. */
export class CarnivalPotResourceCfgObj extends Rows<'ASURAMTREASURERESOURCE'> {
  static get ins() {
    return single(CarnivalPotResourceCfgObj);
  }
  constructor() {
    super('ASURAMTREASURERESOURCE');
  }
}

/** The tasks that give score. */
export class FunctionQuestResourceCfgObj extends Rows<'FUNCTIONQUESTRESOURCE'> {
  static get ins() {
    return single(FunctionQuestResourceCfgObj);
  }
  constructor() {
    super('FUNCTIONQUESTRESOURCE');
  }
}

/** The competition's rewards by rank, its stages, and the calendar of all the alliance's events. */
export class AllianceCompetitionCfgObj extends Rows<'ALLIANCECOMPETITIONRANKRESOURCE'> {
  static get ins() {
    return single(AllianceCompetitionCfgObj);
  }

  private readonly rewardingStages: ALLIANCECOMPETITIONSTAGERESOURCE[] = [];

  constructor() {
    super('ALLIANCECOMPETITIONRANKRESOURCE');
  }

  get map1() {
    return CfgManager.getConfigMap('ALLIANCECOMPETITIONSTAGERESOURCE');
  }
  /** The stages that have a reward. */
  getStageArr() {
    if (this.rewardingStages.length === 0)
      this.rewardingStages.push(...filterRows(this.map1, ({ reward }) => reward > 0));
    return this.rewardingStages;
  }
  getActCalendarRes() {
    return CfgManager.getConfigMap('ALLIANCEACTIVITYCALENDARRESOURCE');
  }
}
