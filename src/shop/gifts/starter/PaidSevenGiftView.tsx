/*
 * Draws a seven-day gift as islets on a winding route, with a boat at the day reached. The view
 * works on its own copy of the gift in `data`, which `take` replaces when a payment or claim reply
 * brings a newer one. Claims for one day or for all due days meet in `onCollected`, which marks
 * the days, updates the shared records and then redraws through `take`. Without a gift to draw,
 * the view closes.
 */
import { claim } from "#core/flows/claim.ts";
import { Glow } from "#core/kit/effects/Glow.tsx";
import { Caption, colours, Dialog, Line, PayButton, pointsOut } from "#core/kit/index.ts";
import type { Reply } from "#core/net/wire.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Button, Node, Skeleton, Sprite, use } from "#engine";
import { GiftButton } from "../pieces.tsx";
import type { SevenGift, StarterClaim } from "../wire.ts";
import { takeStarterRecords } from "./newGift.ts";

declare module "#core/feature.ts" {
  interface Views {
    PaidSevenGiftView: Reply<"/paid/seven/show">;
  }
}

/**
 * One entry of the gift's `rewards`, shared by reference with `data`, so a change to it shows at
 * the next draw.
 */
type Day = SevenGift["rewards"][number];

/**
 * `renderDay` compares these by identity, so a state must be one of these very objects and not a
 * copy.
 */
const states = {
  collected: { text: "ui_shop52", color: 0xbfbaba },
  due: { text: "ui_shop214", color: 0x0bf259 },
  ahead: { text: "ui_shop215", color: 0xfffbbb },
} as const;

/** The route winds down the sea in rows of three; the second row runs from right to left. */
const isBackwards = (slot: number) => Math.floor(slot / 3) === 1;
/**
 * There are eight places, 0 to 7, for seven days and the boat. Slot 2 lies at (176, 210), slot 3
 * right below it at (176, 4), slot 5 at (-176, 4) and slot 6 below that at (-176, -202).
 */
const placeOf = (slot: number) => ({
  x: ((slot % 3) - 1) * (isBackwards(slot) ? -176 : 176),
  y: 210 - 206 * Math.floor(slot / 3),
});

/** Seven days of rewards along a boat's route. Those that the boat has passed can be collected. */
export class PaidSevenGiftView extends BaseView<"PaidSevenGiftView"> {
  private sea!: Node;
  private action = <Node size={[260, 96]} />;

  override render() {
    return (
      <Dialog title="ui_shop213" spacing={18} onClose={() => this.close()}>
        <Sprite
          src="image/paid/gift/sea"
          size={[580, 660]}
          ref={({ node }) => (this.sea = node)}
          components={[pointsOut(this.action)]}
        />
        <Line text="gift_sevenDays" fontSize={28} />
        {this.action}
      </Dialog>
    );
  }

  override onOpen() {
    SoundManager._ins.playEffect(SoundType.gift_boat);
  }

  override draw() {
    const gift = this.data.sevenGift;
    if (!gift) return this.close();
    const { rewards, day, hasBuy, orderId, price } = gift;
    // Rewards before the boat keep their index as slot, and later ones move up by one to leave it
    // a place. With `day` 3, rewards 0 to 2 take slots 0 to 2, the boat slot 3, and rewards 3 to 6
    // slots 4 to 7.
    this.sea.removeChildren();
    for (const [index, entry] of rewards.entries())
      this.sea.add(this.renderDay(entry, index < day ? index : index + 1, day));
    this.sea.add(
      <Node name="boat" {...placeOf(day)} scaleX={isBackwards(day) ? -1 : 1}>
        <Skeleton src="spine/gift/boat" animation="idle" />
      </Node>,
    );

    // Just the days behind the boat count; without an uncollected one the button gets no action.
    const hasDue = rewards.slice(0, day).some(({ got }) => !got);
    const onReply = ({ sevenGift }: { sevenGift?: SevenGift }) => this.take(sevenGift);
    this.action.removeChildren();
    this.action.add(
      hasBuy ? (
        <GiftButton name="BtnGotAll" text="ui_shop216" onClick={hasDue ? () => this.collectAll(rewards) : undefined} />
      ) : (
        <PayButton orderId={orderId} price={price} options={{ owner: this, onReply }} />
      ),
    );
  }

  private renderDay(entry: Day, slot: number, day: number) {
    // An islet has room for one reward, so the first entry stands for the day. An empty record
    // gives the count 0.
    const [type, count = 0] = Object.entries(entry.rewards)[0] ?? [];
    const passed = entry.got ? states.collected : states.due;
    const state = slot < day ? passed : states.ahead;
    return (
      <Node
        name={`day${slot}`}
        size={[150, 180]}
        {...placeOf(slot)}
        components={[use(Button, { onClick: () => this.collect(entry) })]}
      >
        <Sprite src="image/paid/gift/islet" y={-18} />
        {state === states.due && <Glow side={150} y={30} />}
        <Sprite src={getRewardObj(type).icon} fit={[84, 80]} y={32} />
        <Caption string={`x${formatNum(count)}`} fontSize={28} y={-18} />
        {state === states.collected && <Sprite name="TipGot" src="image/kit/check" y={30} />}
        <Caption name="State" {...state} values={{ 1: slot }} fontSize={28} outlineColor={colours.pillEdge} y={-72} />
      </Node>
    );
  }

  private collect(entry: Day) {
    claim(ServerMsg.paid_seven_got, { id: entry.id }, { onReply: (reply) => this.onCollected([entry], reply) });
  }

  private collectAll(days: Day[]) {
    // The request names no days, so this list serves the local marks. It may hold days already
    // collected, for which setting `got` again changes nothing.
    const due = days.filter(({ remain }) => remain < 1);
    claim(ServerMsg.paid_seven_got_all, {}, { onReply: (reply) => this.onCollected(due, reply) });
  }

  private onCollected(days: Day[], reply: StarterClaim) {
    // Marking comes first because a reply without `sevenGift` makes `take` redraw these same
    // entries.
    for (const day of days) day.got = 1;
    // No gift in the reply means that the offer is over. The time is zeroed before
    // `takeStarterRecords`, which sends the refresh events and leaves `sevenGiftLogin` alone in
    // this case.
    if (!reply.sevenGift && LoginData.paid) LoginData.paid.sevenGiftLogin.remainSecond = 0;
    takeStarterRecords(reply);
    // After midnight the reply has one more day than the view had.
    this.take(reply.sevenGift);
  }

  private take(gift: SevenGift | undefined) {
    // The data is updated even if the view is no longer valid; just the redraw is skipped.
    this.data.sevenGift = gift ?? this.data.sevenGift;
    if (this.isValid) this.draw();
  }
}
