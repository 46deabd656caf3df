import { HttpServer } from "#core/net/HttpServer.ts";
import type { Reply } from "#core/net/wire.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { Person } from "./Person.ts";

/** What becomes of payments; "silent" takes the money and never tells the game, as when the game is closed. */
export type PayPlan = "works" | "fails" | "silent";

export type Payment = Reply<"/pay/stand-in-paid">;

interface Outcomes {
  /** The store has the money, whether or not the game will hear of it. */
  onCharged?(payment: Payment): void;
  onPaid(payment: Payment): void;
  /** Cancelled, or failed. */
  onUnpaid?(): void;
}

const question = { title: "模拟支付", content: "这是测试支付，不会扣款。", confirmText: "支付", cancelText: "取消" };

/** Plays the till of a host or a store. As a real one does, it tells the game server first and then the game. */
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
