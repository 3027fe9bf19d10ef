export class RuneEvents {}
