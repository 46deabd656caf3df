/*
 * Shows the cargo ship from the shared record in `islandData`: sailing in, docked with its wares,
 * sailing out, or away with a countdown. `onData` wipes what was drawn and picks one of these
 * states anew, and `dock` runs once the boat is at its berth. `update` then shifts the sign clear
 * of the screen's buttons while the map moves beneath it. When goods were bought, `flyGoods` turns
 * the queue in `Global` into icons with start points and passes them on by event.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, colours, Ground, TimeLabel } from "#core/kit/index.ts";
import { fetching } from "#core/net/Retry.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatClock } from "#core/utils/times.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { openView } from "#core/view/openView.ts";
import { Button, clamp, Layout, Node, type NodeProps, Sprite, stage, stopTweens, tween, use } from "#engine";
import { coveredEdges } from "../camera/coveredEdges.ts";
import { islandData } from "../model/IslandProxy.ts";
import { CargoStatus, ShipStatus } from "../rules/statuses.ts";
import { pictureOf, shopOf } from "./wares.ts";

const route = { from: { x: 1200, y: 900 }, berth: { x: -14, y: 33 }, to: { x: -1075.3765, y: -664.648 } };
const sailSeconds = 3;

/** Between the sign and the buttons. */
const gap = 50;

/**
 * Drawing and flying share these places, so an icon takes off where it stood: index 0 is at x
 * -142, index 3 at 38.
 */
const slotAt = (index: number) => ({ x: -142 + index * 60, y: -6 });

const opensHold = () => use(Button, { onClick: () => openView(ViewType.FreighterView), sound: "normal_close_btn" });

/** The cargo ship at the island's quay, or the time until it comes. Its data says whether it is seen sailing. */
export class FreighterBoatItem extends BaseItem<boolean> {
  /** Without an owner: other views read the record while the island is hidden. */
  private readonly timetable = new Deadline({
    reread: fetching(ServerMsg.cargo_ship_show, {}, ({ cargoShip }) => {
      // Compared before the record is replaced; afterwards both sides would be the same.
      const hasMoved = cargoShip.status !== islandData.cargoShip.status;
      islandData.cargoShip = cargoShip;
      EventCenter.dispatchEvent(EventConst.RefreshFreighterGate, hasMoved);
    }),
  });
  private readonly handlers = { [EventConst.FreighterFly]: this.flyGoods };
  private boat!: Node;
  private slots = <Node name="Slots" />;
  private sign = <Node name="Sign" />;

  override render() {
    this.boat = (
      <Sprite name="Boat" src="image/freighter/freighter_boat" components={[opensHold()]}>
        {this.slots}
      </Sprite>
    );
    return (
      <Node name="FreighterBoatItem">
        {this.boat}
        {this.sign}
      </Node>
    );
  }

  override onLoad() {
    EventCenter.onEvents(this.handlers, this);
  }

  override onDestroy() {
    EventCenter.offEvents(this.handlers, this);
    this.timetable.stop();
  }

  override onData() {
    const { cargoShip } = islandData;
    const isAway = cargoShip.status === ShipStatus.away;
    const sails = this.data;
    this.timetable.set(isAway ? cargoShip.showRemain : cargoShip.hideRemain, cargoShip);
    this.slots.removeChildren();
    this.sign.removeChildren();
    // The rocking repeats without end and would go on setting the boat's angle and height against
    // the new state.
    stopTweens(this.boat);
    Object.assign(this.boat, { ...route.berth, angle: 0, active: !isAway || sails });
    this.boat.getComponent(Button)!.enabled = !isAway;
    if (sails && this.node.activeInTree) SoundManager._ins.playEffect(SoundType.guide_sound_boat);
    if (isAway) {
      // A ship that is still locked has no timetable.
      if (cargoShip.showRemain) this.showSign("ui_ship8", route.berth, `${cargoShip.cnt}/${cargoShip.limit}`);
      if (sails) tween(this.boat).to(sailSeconds, route.to, "cubicIn").set({ active: false }).start();
    } else if (sails) {
      // The sign and the wares appear only through `dock`, at the end of the three seconds.
      this.boat.position = route.from;
      tween(this.boat)
        .to(sailSeconds, route.berth, "cubicOut")
        .call(() => this.dock())
        .start();
    } else this.dock();
  }

  /** The sign keeps clear of the buttons. Too far from the quay it fades out. */
  override update() {
    const sign = this.sign.children[0];
    if (!sign) return;
    // Measured from its unshifted place: otherwise the last frame's shift would be part of the
    // box, and the sign would jump back and forth.
    this.sign.position = { x: 0, y: 0 };
    const { x, y, width, height } = sign.worldBox;
    const covered = coveredEdges();
    // On a stage 750 wide, a sign 200 wide at x 20 is held between 125 and 405, so it moves right
    // by 105.
    const right = clamp(x, covered.left + gap, stage.width - covered.right - gap - width) - x;
    const up = clamp(y, covered.bottom + gap, stage.height - covered.top - gap - height) - y;
    const quay = this.node.toWorld();
    this.sign.position = this.node.toLocal({ x: quay.x + right, y: quay.y + up });
    // Shifted by up to 200 the sign is opaque, by 220 half so, and from 240 on it is gone.
    this.sign.opacity = 255 * clamp((240 - Math.hypot(right, up)) / 40, 0, 1);
    const button = sign.getComponent(Button);
    if (button) button.enabled = this.sign.opacity > 0;
  }

  private dock() {
    this.showSign("ui_ship3", { x: -76, y: 104, components: [opensHold()] });
    for (const [index, ware] of islandData.cargoShip.list.entries()) {
      this.slots.add(
        <Sprite name={`icon${index}`} src={pictureOf(ware)} fit={[60, 60]} {...slotAt(index)}>
          {ware.status === CargoStatus.bought && <Sprite name="ok" src="image/kit/check" scale={0.7} />}
        </Sprite>,
      );
    }
    // One round takes 8 s and ends at the values it began with, so it repeats without a jump.
    const { y } = route.berth;
    tween(this.boat)
      .to(2, { angle: 2, y: y - 5 }, "sineOut")
      .to(2, { angle: 0, y }, "sineIn")
      .to(2, { angle: -2, y: y - 5 }, "sineOut")
      .to(2, { angle: 0, y }, "sineIn")
      .repeat()
      .start();
  }

  /**
   * Adds without clearing, and `update` measures the first child alone, so `onData` has to empty
   * the sign beforehand.
   */
  private showSign(text: TextKey, place: NodeProps, counters?: string) {
    this.sign.add(
      <Layout type="row" align="center" spacing={10} paddingLeft={20} paddingRight={20} height={56} {...place}>
        <Ground src="image/kit/dark_24" />
        {counters && <Sprite src="image/freighter/freighter_icon" fit={[40, 40]} />}
        {counters && <Caption name="Counters" string={counters} color={0xffe27a} outlineColor={colours.pillEdge} />}
        <TimeLabel font="Title" fontSize={30} color={colours.white} format={formatClock} deadline={this.timetable} />
        <Caption text={text} outlineColor={colours.pillEdge} />
      </Layout>,
    );
  }

  /** Passes the bought goods to the island, which flies them to its shops. */
  private flyGoods() {
    // Taking all entries out at once means that no purchase can fly twice. Wares without a shop,
    // or with one on another island, are dropped here.
    for (const { ware, slot } of Global.freighterMaps.splice(0)) {
      const shop = shopOf(ware);
      if (shop?.islandId !== islandData.islandIdx) continue;
      const { x, y } = slotAt(slot);
      // Reckoned from the berth, since the boat itself may be rocking or already on its way out.
      const from = this.node.toWorld({ x: route.berth.x + x, y: route.berth.y + y });
      Global.freighterNodeMaps.push({ icon: <Sprite src={pictureOf(ware)} fit={[60, 60]} />, from, shop: shop.idx });
    }
    EventCenter.dispatchEvent(EventConst.FreighterFlyItem);
  }
}
