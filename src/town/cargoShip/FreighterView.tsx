/*
 * Lists the wares of the docked ship, sells them and sets off the flights of what was bought. Rows
 * are drawn from `wares`, a list of the view's own, while `islandData` takes over the record from
 * a purchase's reply. Purchases gather in `Global` until `onClose`, which tells the ship by event
 * to let them fly. The `departure` deadline closes the view, both when the ship's time is up and
 * after a purchase that sends it off.
 */
import { Deadline } from "#core/data/Deadline.ts";
import type { Cargo } from "#core/data/wire.ts";
import type { Payload } from "#core/declared.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { Caption, colours, Dialog, Field, Fit, Line, Name } from "#core/kit/index.ts";
import { TimePill } from "#core/kit/values/TimePill.tsx";
import { Const } from "#core/state/Const.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { getBuildShowImage } from "#core/utils/ResourceUrl.ts";
import { formatTime } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { Layout, Node, Sprite, tween, use, type Vec2 } from "#engine";
import { takeBoosts } from "../boosts/takeBoosts.ts";
import { islandData } from "../model/IslandProxy.ts";
import { CargoStatus, ShipStatus } from "../rules/statuses.ts";
import { FreighterItem } from "./FreighterItem.tsx";
import { shopOf } from "./wares.ts";

/** The hold of the docked cargo ship. What was bought flies to its place when the view closes. */
export class FreighterView extends BaseView {
  override readonly hasBanner = true;
  override readonly handlers = { [EventConst.FreighterItemClick]: this.showShop };
  private readonly departure = new Deadline({ owner: this, onEnd: () => this.close() });
  /** A copy: the ship may leave with the last purchase, and its rows stay until the view closes. */
  private wares: Cargo[] = [];
  private rows!: Node;
  private bubble?: Node;

  override render() {
    const format = (ms: number) => `${formatTime(ms)} ${i18n.t("ui_ship3")}`;
    return (
      <Dialog width={680} title="ui_ship2" spacing={16} onClose={() => this.close()}>
        <Node size={[560, 230]} components={[use(MenuCover, {})]}>
          <Sprite src="image/freighter/quay" />
          <TimePill size={[210, 56]} x={158} y={6} time={{ format, deadline: this.departure }} />
        </Node>
        <Field width={620} spacing={10} ref={(rows) => (this.rows = rows)} />
        <Layout type="row" align="center" spacing={12} height={44}>
          <Line text="ui_ship4" fontSize={28} />
          <Caption string="x2" fontSize={38} color={0xffe27a} outlineColor={colours.orangeEdge} />
        </Layout>
      </Dialog>
    );
  }

  /** The player's prestige may have opened more of the hold since the ship came. */
  override async onOpen() {
    await this.until(DataProxy.syncCargo());
    this.draw();
  }

  override draw() {
    const { cargoShip } = islandData;
    // An empty list does not wipe the rows already shown.
    if (cargoShip.list.length) this.wares = [...cargoShip.list];
    this.drawRows();
    // A record whose time has already run out gets a countdown of 1, so that closing still comes
    // through `onEnd`.
    if (this.departure.set(cargoShip.hideRemain, cargoShip).isOver) this.departure.set(1);
  }

  override onClose() {
    this.departure.stop();
    if (Global.freighterMaps.length) EventCenter.dispatchEvent(EventConst.FreighterFly);
    const from = Global.freighterWoods;
    const to = ComponentManager._ins.find(ViewType.MenuTop, "woodIcon")?.toWorld();
    // Without a wood icon to fly to there is no flight, but the start point is cleared all the
    // same, so it cannot set one off at the next closing.
    if (from && to) ViewManager._ins.showFlyEffect(Const.urlSpineWood, 20, from, to);
    Global.freighterWoods = null;
  }

  private drawRows() {
    this.rows.removeChildren();
    for (const [slot, ware] of this.wares.entries()) {
      this.rows.add(<FreighterItem ware={ware} onBuy={(from) => this.buy(ware, slot, from)} />);
    }
  }

  private buy(ware: Cargo, slot: number, from: Vec2) {
    // Gold equal to the price is enough. When it is short, the view closes before the alert opens,
    // and nothing is sent.
    if (ware.costNum > LoginData.gold) {
      this.close();
      return DataProxy.alertForNoWoodOrGold("gold");
    }
    submit(
      ServerMsg.cargo_ship_got,
      { id: ware.id, price: ware.costNum, islandId: islandData.islandIdx },
      {
        onReply: (reply) => {
          // When the reply has the ship away, listeners are told that it moved, and the view
          // closes by a countdown of 1.
          const hasLeft = reply.cargoShip.status === ShipStatus.away;
          takeBoosts(reply);
          islandData.cargoShip = reply.cargoShip;
          EventCenter.dispatchEvent(EventConst.RefreshGold);
          EventCenter.dispatchEvent(EventConst.RefreshFreighterGate, hasLeft);
          if (!this.isValid) {
            // The view has closed meanwhile, so nothing flies: the shop shows its goods at once.
            const shop = shopOf(ware);
            // Wood has no shop to refresh.
            if (shop) EventCenter.dispatchEvent(EventConst.RefreshFreighterShopItem, shop.idx);
            return;
          }
          // Written to the view's own list, so the row stays marked as bought even if the reply's
          // list is empty. `slot` is also the place in the ship's hold from which the icon will
          // fly.
          this.wares[slot] = { ...ware, status: CargoStatus.bought };
          this.drawRows();
          // Goods for shops queue up one by one, while wood keeps a single start point: after two
          // purchases it flies from the later one.
          if (shopOf(ware)) Global.freighterMaps.push({ ware, slot });
          else Global.freighterWoods = from;
          if (hasLeft) this.departure.set(1);
        },
      },
    );
  }

  /** Beside the tapped goods, over their own words. */
  private showShop({ islandId, idx, name, pos }: Payload<"FreighterItemClick">) {
    // A second tap would otherwise put a new bubble beside the old one. After its two seconds a
    // bubble is only hidden, and it goes for good here or with the view.
    this.bubble?.destroy();
    const { x, y } = this.node.toLocal(pos);
    this.bubble = (
      <Node name="ShopBubble" x={x + 50} y={y} scale={0}>
        <Sprite src="image/kit/info" size={[196, 136]} x={128}>
          <Sprite src={getBuildShowImage(islandId, idx, 2)} fit={[160, 84]} y={16} />
          <Name text={name} fontSize={24} y={-44} components={[use(Fit, { width: 164 })]} />
        </Sprite>
        <Sprite src="image/kit/info_tail" x={17} angle={-90} />
      </Node>
    );
    tween(this.node.add(this.bubble)).to(0.3, { scale: 1 }, "backOut").delay(2).set({ active: false }).start();
  }
}
