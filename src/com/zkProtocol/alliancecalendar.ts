/*
 * Declares the calendar's entries, each with two times, and the message that delivers them.
 */
import { int, list, long, message, record } from 'com/common/connect/structure/declare';

// Calendar of the alliance's events.

export class AllianceCalenderVO extends record({ id: int, showTime: long, endTime: long }) {}

export class SM_AllianceCalenderInfo extends message(3321, { calenderList: list(AllianceCalenderVO) }) {}
