/*
 * Plays out the result of an exchange: cells pop into a grid one frame apart while the grid
 * shakes, and two buttons repeat the exchange in either size. The first draws come with the view
 * data, later ones from the server's reply, and both go through layOut. That method clears
 * whatever the previous run left behind, so runs can follow one another.
 */
import { submit } from "#core/flows/claim.ts";
import { Dialog, Ground, Name } from "#core/kit/index.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import type { Reply } from "#core/net/wire.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Layout, Node, Sprite, stopTweens, tween } from "#engine";
import { takeExchange } from "./exchange.ts";
import { ExchangeButton, options } from "./LittlePetShopItem.tsx";
import type { LittlePetDraw, LittlePetExchangeOffer } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    LittlePetRewardView: { data: LittlePetExchangeOffer & { gotCnt: [number, number] }; rewardList: LittlePetDraw[] };
  }
}

const frame = 1 / 60;

/** How the cells shake when the one of this index lands. */
function driftOf(index: number) {
  // Odd indexes push right, and even ones not divisible by 3 push down. Of the rest, 6 and 18 push
  // left, while 0, 12 and 24 do nothing.
  if (index % 2) return { x: 5 };
  if (index % 3) return { y: -5 };
  return index % 12 ? { x: -5 } : {};
}

function LittlePetRewardCell({ data }: LittlePetDraw) {
  const { icon, quality } = getRewardObj(data.costType);
  const light = <Sprite src="image/common/com_light" size={[220, 220]} color={0xc5d3ff} opacity={0} />;
  const white = <Sprite src="image/kit/white_40" size={[104, 104]} />;
  const tile = (
    <Sprite src={`image/common/com_quality_bg${quality}`} size={[108, 108]} scale={0}>
      <Sprite src={icon} fit={[90, 90]} y={4} />
      {white}
    </Sprite>
  );
  // The tile grows for 0.1 seconds under a white cover that then fades. The light appears as the
  // tile reaches full size, turns until 0.35 seconds, and has shrunk and faded by that same
  // moment.
  tween(tile).to(0.1, { scale: 1 }).start();
  tween(white).delay(0.1).to(0.1, { opacity: 0 }).start();
  tween(light).delay(0.1).set({ opacity: 255 }).to(0.25, { angle: 45 }).start();
  tween(light).delay(0.2).to(0.1, { scale: 0.5 }).to(0.05, { opacity: 0 }).start();
  return (
    <Node name="LittlePetRewardCell" size={[108, 108]}>
      {light}
      {tile}
    </Node>
  );
}

/** The little pets of an exchange one by one, with the buttons to exchange again. */
export class LittlePetRewardView extends BaseView<"LittlePetRewardView"> {
  private cells!: Node;
  private buttons!: Node;

  override render() {
    this.cells = <Layout type="grid" spacing={8} width={574} />;
    this.buttons = <Node size={[600, 130]} />;
    return (
      <Dialog title="littlePet23" width={690} onClose={() => this.close()}>
        <Node size={[630, 290]}>
          <Ground src="image/kit/dialog_field" />
          {this.cells}
        </Node>
        {this.buttons}
      </Dialog>
    );
  }

  override onOpen() {
    const { data, rewardList } = this.data;
    for (const option of options) {
      // Option 0 sits at -130 and option 1 at 130.
      const place = { x: -130 + 260 * option, y: -24 };
      this.buttons.add(
        <ExchangeButton
          Words={Name}
          offer={data}
          gotCnt={data.gotCnt}
          option={option}
          {...place}
          onClick={() => this.again(option)}
        />,
      );
    }
    this.layOut(rewardList);
  }

  private again(option: 0 | 1) {
    const { costType, gotCnt } = this.data.data;
    const onReply = (reply: Reply<"/little-pet/exchange">) => {
      // The reply is taken over even if the view has been closed in the meantime; just the drawing
      // needs a valid view.
      takeExchange(reply);
      if (this.isValid) this.layOut(reply.rewardList);
    };
    submit(ServerMsg.little_pet_exchange, { costType, gotCnt: gotCnt[option] }, { onReply });
  }

  private layOut(draws: LittlePetDraw[]) {
    const { cells } = this;
    // Touches stay covered until the last cell is due: 30 draws give half a second.
    coverTouches(this, draws.length * frame);
    // Cells still scheduled by an earlier run would otherwise land among the new ones, and its
    // unfinished shake would pull the grid along.
    this.unscheduleAll();
    stopTweens(cells);
    cells.removeChildren();
    cells.position = { x: 0, y: 0 };
    const drift = tween(cells);
    for (const [index, draw] of draws.entries()) {
      this.scheduleOnce(() => cells.add(LittlePetRewardCell(draw)), index * frame);
      // These steps are relative and add up: after twelve cells the grid is 25 to the right and 20
      // down.
      drift.by(frame, driftOf(index));
    }
    // Brings the grid back to its origin, since the steps do not cancel out.
    drift.to(0.1, { x: 0, y: 0 }).start();
  }
}
