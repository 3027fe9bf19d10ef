/*
 * Declares two messages that each carry one container of attributes.
 */
import { message } from 'com/common/connect/structure/declare';
import { AttributeContainerVO } from './gameobjects';

// Attributes of the player.

export class SM_AttributeContainer extends message(-7750, { attributeContainer: () => AttributeContainerVO }) {}
/**
 * Has the same body as SM_AttributeContainer; only the number tells them apart.
 */
export class SM_AttributeUpdate extends message(-7752, { attributeContainer: () => AttributeContainerVO }) {}
