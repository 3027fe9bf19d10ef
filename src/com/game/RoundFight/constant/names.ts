// Names that the feature screens may look up. Events and conditions are written as texts where they are used.

export class RoundFightEvent {}
export class TargetConditionConst {}
