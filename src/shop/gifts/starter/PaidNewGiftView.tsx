/*
 * Lays out every day of the new-player gift as a card, with one button below for the whole gift.
 * `draw` empties the body and builds it anew from the record in `LoginData`, so the cards hold no
 * state of their own. `FirstDay` and `LaterDay` both start from `DayCard` and add rewards to it.
 * The button sells the gift until it is paid for, then claims, and either reply leads back to
 * `draw`.
 */
import { ComRewardType } from "#core/flows/ViewManager.ts";
import { Glow } from "#core/kit/effects/Glow.tsx";
import { colours, Dialog, Field, Ground, Line, Name, PayButton, pointsOut, RewardCell } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { Layout, Node, use } from "#engine";
import { decline } from "../decline.ts";
import { GiftFace } from "../GiftFace.tsx";
import { GiftButton, RewardCells } from "../pieces.tsx";
import { claimAction, type GiftDay, isClaimable, type NewGift, shownRewards } from "./newGift.ts";

/** The new-player gift with all three days in sight. */
export class PaidNewGiftView extends BaseView {
  private body!: Node;

  override render() {
    return (
      <Dialog title="ui_main13" spacing={14} onClose={() => decline(this)}>
        <GiftFace face="newGift" height={220} />
        <Line text="ui_shop71" fontSize={28} components={[use(MenuCover, {})]} />
        <Field ref={(body) => (this.body = body)} components={[pointsOut()]} />
      </Dialog>
    );
  }

  override onOpen() {
    SoundManager._ins.playEffect(SoundType.gift_starter);
  }

  override draw = () => {
    const gift = LoginData.paid?.newGift;
    // A reply may arrive after the view is gone, so `draw` checks `isValid` before it touches any
    // node.
    if (!gift || !this.isValid) return;
    // The first day gets a card across the full width. The others share a row, and their numbers
    // start at 2 because the first has been taken off the list.
    const [first, ...later] = gift.list;
    this.body.removeChildren();
    if (first) this.body.add(<FirstDay day={first} />);
    this.body.add(
      <Layout type="row" spacing={16}>
        {later.map((day, index) => (
          <LaterDay day={day} number={index + 2} />
        ))}
      </Layout>,
    );
    this.body.add(this.renderButton(gift));
  };

  private renderButton(gift: NewGift) {
    if (!gift.isPay)
      return <PayButton orderId={gift.id} price={gift.price} options={{ owner: this, onReply: this.draw }} />;
    // `take` is undefined while no day can be claimed, which also switches the button's text.
    const take = claimAction(gift, this.draw, ComRewardType.comReward1);
    return <GiftButton name="BtnGot" text={take ? "ui_shop88" : "ui_shop209"} onClick={take} />;
  }
}

/**
 * `number` counts days from 1. The orange ground marks a day that can be claimed now.
 */
const DayCard = ({ day, number, width }: { day: GiftDay; number: number; width: number }) => (
  <Node name={`day${number}`} size={[width, 204]}>
    <Ground src={isClaimable(day) ? "image/kit/row_orange" : "image/kit/row"} />
    <Name text="ui_shop73" values={{ 1: number }} fontSize={30} align="center" y={68} />
  </Node>
);

function FirstDay({ day }: { day: GiftDay }) {
  const card = <DayCard day={day} number={1} width={540} />;
  // The spread makes new entries, so adding `isGot` does not change those that `shownRewards`
  // returned.
  card.add(<RewardCells entries={shownRewards(day).map((entry) => ({ ...entry, isGot: Boolean(day.got) }))} y={-20} />);
  return card;
}

/** Shows the day's first reward. The third day brings the pet. */
function LaterDay({ day, number }: { day: GiftDay; number: number }) {
  const hasPet = number === 3;
  // With three days the row is as wide as the first card: 200 + 16 + 324 = 540.
  const card = <DayCard day={day} number={number} width={hasPet ? 324 : 200} />;
  const [reward] = shownRewards(day);
  // A day without rewards keeps its bare card.
  if (!reward) return card;
  const place = { x: hasPet ? -80 : 0, y: -20 };
  // The `ref` callback fills this while the cell is being built, so `amount` can be set right
  // after.
  let cell!: RewardCell;
  if (hasPet && !day.got) card.add(<Glow side={160} {...place} />);
  card.add(<RewardCell ref={(made) => (cell = made)} data={{ ...reward, isGot: Boolean(day.got) }} {...place} />);
  cell.amount.string = `x${reward.cnt}`;
  if (hasPet) {
    card.add(<Line text="ui_main86" x={68} y={8} />);
    card.add(<Name text="ui_main87" fontSize={42} color={colours.pinkEdge} x={72} y={-40} />);
  }
  return card;
}
