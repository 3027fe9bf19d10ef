/** Empty: the events of `MostHeroModel` are named where they are raised. */
export class MostHeroEven {}
