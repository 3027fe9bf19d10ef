import { content } from '../../content/declare';

export const [HUB, WELFARE, RECALL, GUEST_EVENT] = [31201, 31202, 31204, 90003];
/** It has the same screen as the guest event, and the client opens that screen only with this function. */
export const PARTNER_EVENT = 90002;

export default content({
  tables: {
    KELDERCOLLEGEACTIVITY: [WELFARE, RECALL, GUEST_EVENT].map((buttonId, i) => ({ id: i + 1, buttonId, order: i + 1 })),
  },
});
