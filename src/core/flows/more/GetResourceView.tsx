/*
 * Lists the ways to get more of one resource, which `data.type` selects through the `kinds` table.
 * `draw` rebuilds everything from `LoginData.resourcePops`: the first entry of the block is the
 * paid offer and gets the large header, the rest become `GetResourceItem` rows. It runs again when
 * a row's reward is claimed or the player's data is refreshed, so no state may be kept in the
 * rows. `hasOffer` carries over from `draw` to `onInitComplelte`, which needs it to find the first
 * free way for the guide's finger.
 */
import { Button, type Label, Node, RichText, Sprite, tween, use } from "#engine";
import { isUnlockFeature } from "../../data/queries.ts";
import type { ResourceOffer } from "../../data/wire.ts";
import { TextButton } from "../../kit/buttons/TextButton.tsx";
import { Dialog, Scroll } from "../../kit/panels/Dialog.tsx";
import { Empty } from "../../kit/panels/rows.tsx";
import { Caption, Line, Name } from "../../kit/values/labels.tsx";
import { services } from "../../plugins.ts";
import { LoginData } from "../../state/LoginData.ts";
import { EventConst } from "../../tables/EventConst.ts";
import { FeatureType } from "../../tables/FeatureType.ts";
import type { TextKey } from "../../tables/TextKey.ts";
import { ViewType } from "../../tables/ViewType.ts";
import { colours } from "../../utils/colours.ts";
import { getRewardObj } from "../../utils/rewards.ts";
import { BaseView } from "../../view/BaseView.ts";
import { endFinger } from "../../view/hands.ts";
import { DataProxy } from "../DataProxy.ts";
import { GetResourceItem } from "./GetResourceItem.tsx";
import { type GetResourceData, type GetResourceViewType, hintOnce, isWoodOnShip } from "./more.ts";

interface Kind {
  /** The block of `resourcePops`. */
  pop: string;
  /** The reward key. */
  type: string;
  /** Text keys of the paid offer's selling points; diamonds have two and no description. */
  promises: TextKey[];
  /** The guide that points once at the first way. */
  guide?: number;
}

/**
 * `type` and `pop` can differ, as for the pet box key: the first picks the icon and the diamond
 * rules in `header`, the second finds the server's block. Being a Record, the table must gain an
 * entry with each new `GetResourceViewType`.
 */
const kinds: Record<GetResourceViewType, Kind> = {
  Diamond: { pop: "diamond", type: "diamond", promises: ["tips30", "tips31"] },
  PetFood: { pop: "petFood", type: "petFood", promises: ["tips33"], guide: 50 },
  Wood: { pop: "wood", type: "wood", promises: ["tips32"], guide: 49 },
  PetBoxKey: { pop: "petBoxKey", type: "petBoxKey2", promises: ["ui_shop242"] },
};

declare module "#core/feature.ts" {
  interface Views {
    GetResourceView: GetResourceData;
  }
}

/** The ways to get more of a resource: a paid offer while payments are switched on, then the free ways. */
export class GetResourceView extends BaseView<"GetResourceView"> {
  private title!: Label;
  private rows!: Node;
  /**
   * Whether the last `draw` put the header in as the first child, which moves the ways down by
   * one.
   */
  private hasOffer = false;

  override render() {
    return (
      <Dialog width={690} titleRef={(label) => (this.title = label)} onClose={() => this.close()}>
        <Scroll width={630} most={820} ref={(column) => (this.rows = column)} />
      </Dialog>
    );
  }

  override readonly handlers = {
    [EventConst.RefreshGetResource]: this.draw,
    // VIPs get more for each advert.
    [EventConst.RefreshPlayerDesc]: this.draw,
  };

  override onInitComplelte() {
    const { guide } = kinds[this.data.type];
    // Child 1 is the first way below a header, child 0 without one. If the list has no such child,
    // `way` is undefined and no hint is given.
    const way = this.rows.children.at(this.hasOffer ? 1 : 0);
    // The row itself may be a button too.
    const button = way?.findComponents(Button).find(({ node }) => node !== way);
    // Kinds without a `guide`, such as diamonds, never point. `hintOnce` itself sees to it that a
    // guide already taken is not repeated.
    if (guide && button) hintOnce(guide, ViewType.GetResourceView, button.node);
  }

  /**
   * The hint's finger is taken down by a timer, so a view closed earlier has to remove it itself.
   */
  override onClose() {
    endFinger();
  }

  override draw() {
    const kind = kinds[this.data.type];
    const { title = "", list = [] } = LoginData.resourcePops[kind.pop] ?? {};
    // The first entry is taken off in any case. When it may not be offered it is left out
    // altogether and does not turn up as an ordinary row: of three entries, two remain as ways.
    const [offer, ...ways] = list;
    // A pack that is sold out is not offered.
    this.hasOffer = Boolean(offer?.goto) && isShopOpen();
    this.title.string = title;
    // Needed because `draw` runs on every refresh; without it the rows would pile up.
    this.rows.removeChildren();
    if (offer && this.hasOffer) this.rows.add(this.header(kind, offer));
    for (const way of ways) {
      // Closed ways are filtered here, at each redraw, so a row can vanish while the view is open.
      // Rows hide the view before they navigate, whereas the header closes it.
      if (!isClosed(way)) this.rows.add(<GetResourceItem way={way} onLeave={() => this.hide()} />);
    }
    // Counts what was really added, so the note also appears when there were ways but all of them
    // are closed.
    if (this.rows.children.length === 0) this.rows.add(<Empty text="ui_log_empty" />);
  }

  /**
   * Builds the card of the paid offer. The whole card and the button on it share one handler, so a
   * tap on either leads to the shop.
   */
  private header({ type, promises }: Kind, { goto = "", des, discount }: Partial<ResourceOffer>) {
    const go = () => {
      this.close();
      // Only the diamond offer hands on `extraData`, such as `noCloseView`; the other kinds
      // navigate without it.
      DataProxy.gotoAimNew(goto, type === "diamond" ? this.data.extraData : undefined);
    };
    const rays = <Sprite src="image/common/com_light" size={[260, 260]} x={-180} color={0xffd76a} />;
    tween(rays).by(20, { angle: -360 }).repeat().start();
    // Diamonds come doubled only once.
    const isOver = type === "diamond" && !discount;
    // The second text decides the line below the name. Wood has the single promise "tips32", so
    // `second` is undefined and the server's `des` is shown; diamonds have two texts, with or
    // without a discount, so `des` is not used for them.
    const [promise = "", second] = isOver ? (["get_resource_diamond", "get_resource_extra"] as const) : promises;
    return (
      <Node name="Offer" size={[590, 220]} components={[use(Button, { onClick: go, pressedScale: 0.97 })]}>
        <Sprite src="image/kit/row_orange" size={[590, 220]} />
        {rays}
        <Sprite src={getRewardObj(type).icon} x={-180} fit={[170, 150]} />
        <Name text={promise} x={105} y={66} fontSize={38} />
        {second ? (
          <Line text={second} x={105} y={20} />
        ) : (
          <RichText string={des} x={105} y={20} maxWidth={340} fontSize={26} color={colours.soft} isOnLight />
        )}
        <TextButton name="BtnGet" text="get_resource01" colour="orange" size={[240, 88]} x={105} y={-50} onClick={go} />
        {Boolean(discount) && (
          <Sprite src="image/kit/ribbon_red" size={[170, 72]} x={-180} y={88}>
            <Caption text="get_resource02" values={{ 1: discount! }} y={9} outlineWidth={0} />
          </Sprite>
        )}
      </Node>
    );
  }
}

/** The offer at the top leads to the shop. */
const isShopOpen = () => Boolean(LoginData.paid?.switch) && isUnlockFeature(FeatureType.Shop);

/** Ways that lead nowhere now. The one to the cargo ship comes with each ship. */
const isClosed = ({ goto = "" }: Partial<ResourceOffer>) =>
  (goto.includes("newGold") && LoginData.newGoal.finish === 1) ||
  (goto === "dailyTask" && services.hasDailyTasks?.() === false) ||
  (goto === "cargoShip" && isUnlockFeature(FeatureType.CargoShip) && !isWoodOnShip());
