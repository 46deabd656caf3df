/*
 * Shows the gold that waits for the player and collects it on a tap. collect sends the request,
 * merges the reply into the shared state and passes the amount to the opener's callback; the
 * dialog closes when the request ends.
 */
import { submit } from "#core/flows/claim.ts";
import { colours, Dialog, Line, TextButton } from "#core/kit/index.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { goldWashState, refreshGuildData } from "../GuildGoldWashCtl.ts";
import { goldWashImages } from "../pictures.ts";
import { GoldType } from "../wireKinds.ts";
import { Prize, playPrizeSound } from "./Prize.tsx";

declare module "#core/feature.ts" {
  interface Views {
    /** The callback lets the claimed gold fly into the score box. */
    GuildGoldWashOwnerRewardView: { callback: (gold: { addScoreType: GoldType; addScore: number }) => void };
  }
}

/** The developer's share of what other members have dug meanwhile. */
export class GuildGoldWashOwnerRewardView extends BaseView<"GuildGoldWashOwnerRewardView"> {
  override render() {
    // Without a popOwner record the count shows as x0.
    return (
      <Dialog title="guildGoldWash88" spacing={24} onClose={() => this.close()}>
        <Prize src={`${goldWashImages}goldWashGold4`} count={goldWashState().popOwner?.addScore ?? 0} />
        <Line text="guildGoldWash89" color={colours.text} fontSize={28} align="center" maxWidth={430} />
        <TextButton name="BtnClaim" text="guildGoldWash58" onClick={() => this.collect()} />
      </Dialog>
    );
  }

  override onOpen() {
    playPrizeSound();
  }

  private collect() {
    submit(
      ServerMsg.guild_gold_wash_got_owner_gold,
      {},
      {
        onReply: (reply) => {
          refreshGuildData(reply);
          // The reply brings the amount but declares no size of gold, so small is set here. It
          // stands after the spread and so wins over a field of the same name.
          this.data.callback({ ...reply, addScoreType: GoldType.small });
        },
        onEnd: () => this.close(),
      },
    );
  }
}
