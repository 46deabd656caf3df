/*
 * Shows the trader's icon with a countdown and, on a tap, fetches his current state before opening
 * his view.
 */
import { submit } from "#core/flows/claim.ts";
import { colours, HudButton, TimeCaption } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatHours } from "#core/utils/times.ts";
import { openView } from "#core/view/openView.ts";
import { Component, Node } from "#engine";

/** Reopens the trader's view while he stays. */
export class BusinessGate extends Component {
  /**
   * The countdown reads `LoginData.passBusiness` through a function, so it follows the new object
   * that a reply puts there.
   */
  override render() {
    return (
      <Node size={[110, 122]}>
        <HudButton icon="image/dice/trader" onClick={() => this.onCoolGiftClick()} />
        <TimeCaption
          name="timeLabel"
          format={formatHours}
          remain={() => LoginData.passBusiness.endRemain}
          y={-44}
          fontSize={24}
          outlineColor={colours.pillEdge}
        />
      </Node>
    );
  }

  private onCoolGiftClick() {
    submit(
      ServerMsg.business_show,
      {},
      {
        method: "GET",
        // Stored before the view opens, because the view takes both its goods and its remaining
        // time from LoginData.
        onReply: ({ passBusiness }) => {
          LoginData.passBusiness = passBusiness;
          openView(ViewType.BusinessView);
        },
      },
    );
  }
}
