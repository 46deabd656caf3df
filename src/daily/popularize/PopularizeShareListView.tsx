/*
 * Shows the invited players from the view's data in the shared `GuestList`. `render` receives the
 * fill function that `draw` calls, so it has to run first.
 */
import type { Reply } from "#core/net/wire.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Guest, GuestList } from "../invite/GuestList.tsx";
import { shareInvitation } from "../invite/InviteProxy.ts";

declare module "#core/feature.ts" {
  interface Views {
    PopularizeShareListView: Reply<"/popularize/show-invite-list">;
  }
}

/** The players invited during this campaign. */
export class PopularizeShareListView extends BaseView<"PopularizeShareListView"> {
  private show!: (guests: Guest[]) => void;

  override render() {
    // Adds the campaign's `shareType` to the share, which `InviteListView` sends without
    // parameters.
    const share = () => shareInvitation({ params: { shareType: "popularize" } });
    return <GuestList ref={(show) => (this.show = show)} onInvite={share} onClose={() => this.close()} />;
  }

  override draw() {
    this.show(this.data.list);
  }
}
