import { type Served, show } from "#core/data/served.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { PayButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import type { EventConst } from "#core/tables/EventConst.ts";
import type { Node } from "#engine";
import { isPaidVersion } from "../../model/PaidProxy.ts";
import type { PayDelivery } from "../../pay/wire.ts";
import { PaidPrivilegeBaseNode } from "../PaidPrivilegeBaseNode.tsx";
import { takePaidReply } from "../records.ts";
import type { FundRecords, FundRow } from "../wire.ts";

/** What the two funds share: the title and the buy button over a ladder of rewards. */
export abstract class FundNode<Row extends FundRow, Reply extends FundRecords> extends PaidPrivilegeBaseNode<Row> {
  protected abstract readonly fund: "fundPrestige" | "fundPet";
  /** Brings the reply of a claim once its rewards have been shown. */
  protected abstract readonly event: typeof EventConst.RefreshPaidFundData | typeof EventConst.RefreshPaidFundPetData;
  abstract override readonly record: Served<Reply>;

  protected abstract renderWords(): Node[];
  protected abstract rows(): Row[];

  override onLoad() {
    show(this, this.record, (reply) => {
      takePaidReply(reply);
      this.refreshView();
    });
  }

  override onEnable() {
    EventCenter.onEvent(this.event, this.take, this);
    const rows = this.rows();
    this.drawHeader();
    this.list.setDataProvider(rows);
    if (!LoginData.paid?.[this.fund].isPay) return;
    this.list.scrollToIndex(
      Math.max(
        0,
        rows.findIndex(({ got }) => !got),
      ),
    );
    this.list.update(0);
  }

  override onDisable() {
    EventCenter.offEvent(this.event, this.take, this);
  }

  /** Every reply that has brought pets arrives here too; only the fund's own has its rungs. */
  private take(reply: object) {
    if (this.fund in reply && "list" in reply) this.record.take(reply as Reply);
    else this.refreshView();
  }

  refreshView() {
    this.drawHeader();
    this.list.replaceAll(this.rows());
  }

  private drawHeader() {
    const { orderId, price, isPay } = LoginData.paid![this.fund];
    const onReply = (reply: PayDelivery) => {
      takePaidReply(reply);
      this.refreshView();
    };
    this.header.removeChildren();
    for (const words of this.renderWords()) this.header.add(words);
    if (isPay || !isPaidVersion()) return;
    const options = { owner: this, onReply };
    this.header.add(
      <PayButton name="BtnBuy" orderId={orderId} price={price} size={[200, 84]} x={230} y={-76} options={options} />,
    );
  }
}
