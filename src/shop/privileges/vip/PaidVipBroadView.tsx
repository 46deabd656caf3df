/*
 * Shows three privileges and a button to the VIP cards, and has the advert banner removed when it
 * closes.
 */
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Dialog, Line, TextButton } from "#core/kit/index.ts";
import { services } from "#core/plugins.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { PrivilegeIcons } from "./PaidVIPItem.tsx";

/** A small banner that leads to the VIP cards. */
export class PaidVipBroadView extends BaseView {
  override render() {
    // Closes through the done callback, not right at the tap.
    const go = () => DataProxy.gotoAimNew("privilege", { done: () => this.close() });
    return (
      <Dialog title="ui_shop113" spacing={22} onClose={() => this.close()}>
        <PrivilegeIcons />
        <Line text="ui_shop154" />
        <TextButton name="BtnGoto" text="pay_go" colour="yellow" onClick={go} />
      </Dialog>
    );
  }

  override onClose() {
    services.destroyBanner?.();
  }
}
