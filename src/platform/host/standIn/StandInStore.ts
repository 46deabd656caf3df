import { HttpServer } from "#core/net/HttpServer.ts";
import type { Reply } from "#core/net/wire.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { Person } from "./Person.ts";

/** How payments end; "silent" charges the player and never notifies the game, as when the game is closed. */
export type PayPlan = "works" | "fails" | "silent";

export type Payment = Reply<"/pay/stand-in-paid">;

interface Outcomes {
  /** Called when the store has charged the player, whether or not the game is notified. */
  onCharged?(payment: Payment): void;
  onPaid(payment: Payment): void;
  /** Cancelled, or failed. */
  onUnpaid?(): void;
}

const question = { title: "模拟支付", content: "这是测试支付，不会扣款。", confirmText: "支付", cancelText: "取消" };

/** A stand-in for a store's checkout. Like a real one, it notifies the game server first and then the game. */
export class StandInStore {
  plan: PayPlan = "works";

  constructor(private person: Person) {}

  /** `order` is an order's id, or its product. */
  charge(order: string, { onCharged, onPaid, onUnpaid }: Outcomes): undefined {
    const paid = (payment: Payment) => {
      onCharged?.(payment);
      if (this.plan !== "silent") onPaid(payment);
    };
    this.person.answer(question, (isConfirmed) => {
      if (!isConfirmed || this.plan === "fails") onUnpaid?.();
      else HttpServer._ins.postReq(ServerMsg.pay_stand_in_paid, { order }, paid, onUnpaid);
    });
  }

  /** `charge` for the hosts, which answer with promises. */
  ask = (order: string) =>
    new Promise<void>((resolve, reject) =>
      this.charge(order, { onPaid: () => resolve(), onUnpaid: () => reject({ errMsg: "pay:fail" }) }),
    );
}
