export class WingRefineEvent {}
