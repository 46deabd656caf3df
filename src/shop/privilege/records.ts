import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { PayDelivery } from "../pay/wire.ts";

/** Stores the paid record's fields of a reply, and has the dots redrawn. */
export function takePaidReply(reply: object) {
  DataProxy.refreshPaidData(reply);
  EventCenter.dispatchEvent(EventConst.RefreshPaidRedPoint);
}

/** The VIP record carries the cards' prices too. */
export const takeVipReply = (reply: Pick<PayDelivery, "vip">) =>
  takePaidReply(reply.vip ? { ...reply, vipLogin: reply.vip } : reply);
