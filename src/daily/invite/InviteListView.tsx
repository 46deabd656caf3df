import { LoginData } from "#core/state/LoginData.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Guest, GuestList } from "./GuestList.tsx";
import { shareInvitation } from "./InviteProxy.ts";

declare module "#core/feature.ts" {
  interface Views {
    /** The pet lottery shows those whom it has counted. */
    InviteListView: { petRollInvite?: Guest[] } | undefined;
  }
}

/** The players whom the player has invited. */
export class InviteListView extends BaseView<"InviteListView"> {
  private show!: (guests: Guest[]) => void;

  override render() {
    return (
      <GuestList ref={(show) => (this.show = show)} onInvite={() => shareInvitation()} onClose={() => this.close()} />
    );
  }

  override draw() {
    this.show(this.data?.petRollInvite ?? LoginData.inviteNew.hasInvite);
  }
}
