import { served } from "#core/data/served.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { PayDelivery } from "../pay/wire.ts";

/** The VIP cards. Its reply also has the funds and the staff of the paid record. */
export const vipCards = served(ServerMsg.pay_have_fun_show, {});
export const prestigeFund = served(ServerMsg.pay_fund_prestige_show, {});
export const petFund = served(ServerMsg.pay_fund_pet_show, {});

/** Stores the paid record's fields of a reply, and has the dots redrawn. */
export function takePaidReply(reply: object) {
  DataProxy.refreshPaidData(reply);
  EventCenter.dispatchEvent(EventConst.RefreshPaidRedPoint);
}

/** The VIP record carries the cards' prices too. */
export const takeVipReply = (reply: Pick<PayDelivery, "vip">) =>
  takePaidReply(reply.vip ? { ...reply, vipLogin: reply.vip } : reply);
