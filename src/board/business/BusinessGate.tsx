import { submit } from "#core/data/claim.ts";
import { LoginData } from "#core/data/LoginData.ts";
import { Caption, colours, HudButton } from "#core/kit/index.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/ways.ts";
import { Component, type Label, Node } from "#engine";
import { timeLeft } from "./timeLeft.ts";

/** Reopens the trader's view while he stays. */
export class BusinessGate extends Component {
  private timeLabel!: Label;

  override render() {
    return (
      <Node size={[110, 122]}>
        <HudButton icon="image/dice/trader" onClick={() => this.onCoolGiftClick()} />
        <Caption
          name="timeLabel"
          ref={(label) => (this.timeLabel = label)}
          y={-44}
          fontSize={24}
          outlineColor={colours.pillEdge}
        />
      </Node>
    );
  }

  override onEnable() {
    this.showTime();
    this.schedule(this.showTime, 1);
  }

  private showTime = () => {
    this.timeLabel.string = timeLeft();
  };

  private onCoolGiftClick() {
    submit(
      ServerMsg.business_show,
      {},
      {
        method: "GET",
        onReply: ({ passBusiness }) => {
          LoginData.passBusiness = passBusiness;
          openView(ViewType.BusinessView);
        },
      },
    );
  }
}
