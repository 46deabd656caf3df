/*
 * Offers a gift spread over three days, one tab for each, to buy and then claim. `draw` reads the
 * shared record in `LoginData`, turns to the first claimable day and refills three holders that
 * outlive each redraw: the page, the marks and the action. A tab tap goes to `showDay`, which
 * refills just the page. Replies to a payment or a claim run `draw` again.
 */
import { Dialog, Field, Line, PayButton, pointsOut, Tabs } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Node, Skeleton, Sprite, type ToggleGroup } from "#engine";
import { decline } from "../decline.ts";
import { GiftButton, RewardCells } from "../pieces.tsx";
import { claimAction, isClaimable, shownRewards } from "./newGift.ts";

const tabPitch = 189;

/** The new-player gift with a tab for each day. */
export class PaidNewGiftBView extends BaseView {
  private tabs!: ToggleGroup;
  private marks!: Node;
  private page!: Node;
  private action = <Node size={[260, 96]} />;
  /** The day whose tab was selected because it can be claimed. */
  private due = -1;

  override render() {
    return (
      <Dialog title="ui_main13" spacing={18} onClose={() => decline(this)}>
        <Node size={[580, 84]}>
          <Tabs
            names={["ui_sign2", "ui_sign3", "ui_sign4"]}
            ref={(tabs) => (this.tabs = tabs)}
            onSelect={(index) => this.showDay(index)}
          />
          <Node ref={(marks) => (this.marks = marks)} />
        </Node>
        <Field spacing={18} ref={(page) => (this.page = page)} components={[pointsOut(this.action)]} />
        <Line text="ui_shop71" fontSize={28} />
        {this.action}
      </Dialog>
    );
  }

  override onOpen() {
    this.tabs.selected = 0;
    this.due = -1;
    SoundManager._ins.playEffect(SoundType.gift_starter);
  }

  /**
   * An arrow function keeps `this` when `draw` is passed on as a plain callback below.
   */
  override draw = () => {
    const gift = LoginData.paid?.newGift;
    if (!gift || !this.isValid) return;
    const { id, price, isPay, list } = gift;
    const claimable = list.findIndex(isClaimable);
    // The tab moves when the claimable day changes, so other redraws leave the player on the tab
    // they chose.
    if (claimable >= 0 && claimable !== this.due) this.tabs.selected = claimable;
    this.due = claimable;
    this.showDay(this.tabs.selected);

    this.marks.removeChildren();
    // Marks stop before the claimable day: with `claimable` at 2, days 0 and 1 are checked, at x
    // -121 and 68. With -1 the whole list is.
    for (const [index, { got }] of list.slice(0, claimable < 0 ? undefined : claimable).entries()) {
      if (got)
        this.marks.add(
          <Sprite name="TipGot" src="image/kit/check" fit={[44, 44]} x={(index - 1) * tabPitch + 68} y={26} />,
        );
    }

    // This claims the first claimable day, whichever tab is open.
    const take = claimAction(gift, this.draw);
    this.action.removeChildren();
    this.action.add(
      isPay ? (
        <GiftButton name="BtnGot" text={take ? "ui_shop88" : "ui_shop209"} onClick={take} />
      ) : (
        <PayButton orderId={id} price={price} options={{ owner: this, onReply: this.draw }} />
      ),
    );
  };

  private showDay(index: number) {
    // `index` counts from 0 and the pictures from 1, so tab 0 loads `ui_day1`.
    const day = LoginData.paid?.newGift.list[index];
    if (!day) return;
    this.page.removeChildren();
    this.page.add(
      <Sprite name="DayPicture" src={`image/newGiftB/ui_day${index + 1}`} size={[540, 320]}>
        {isClaimable(day) && <Skeleton name="ClaimNow" src="spine/gift/claimNow" animation="idle" x={200} y={90} />}
      </Sprite>,
    );
    this.page.add(<RewardCells entries={shownRewards(day)} />);
  }
}
