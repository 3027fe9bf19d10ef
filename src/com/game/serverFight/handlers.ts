/*
 * Writes the report from a fight test message to the console and does nothing else.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { ResServerFightTestReport } from 'com/zkProtocol/serverFight';

export class ResServerFightTestReportHandler extends BaseHandler<ResServerFightTestReport> {
  override action() {
    console.log('收到战报：', this.message.report);
  }
}
