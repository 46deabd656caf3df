/*
 * Holds the common half of the two dialogs about a guest's car: the row with car and owner, the
 * line below it, and the request that acts on the car. A subclass puts renderGuest into its own
 * dialog, says through gain what the action yields, and calls act on a click. It also routes
 * CAR_PROP_CHANGE to drawState, which keeps the open dialog in step with its site.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { Field, Name } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { formatTime } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Layout, Node, Sprite } from "#engine";
import { takeReply } from "../model/requests.ts";
import { CarAndOwner, carAndOwnerSize } from "../pieces/cars.tsx";
import { pointsIcon } from "../pieces/PointsProgress.tsx";
import { PARKING_CAR_STATE } from "../rules/cars.ts";
import type { ParkingReply, ParkingSite } from "../wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    ParkingExpelView: ParkingSite;
    ParkingStickView: ParkingSite;
  }
}

/** What the dialogs about a guest's car share: the car, its owner, and its protection or what acting on it yields. */
export abstract class GuestView extends BaseView<"ParkingExpelView" | "ParkingStickView"> {
  private guest!: Node;
  private icon!: Sprite;
  private words!: Label;
  private value!: Label;

  /** The text before the gain, and the gain's share of the car's points. */
  protected abstract get gain(): { text: TextKey; share: number };

  /**
   * Must be part of what the subclass renders, because draw writes to the refs that are filled
   * here.
   */
  protected renderGuest() {
    return (
      <Field>
        <Node size={carAndOwnerSize} ref={(node) => (this.guest = node)} />
        <Layout name="State" type="row" align="center" spacing={10} height={56}>
          <Name ref={(label) => (this.words = label)} fontSize={32} />
          <Sprite ref={(sprite) => (this.icon = sprite)} fit={[48, 48]} />
          <Name ref={(label) => (this.value = label)} />
        </Layout>
      </Field>
    );
  }

  override draw() {
    // Needed on the first draw: drawState gets this.data itself and so leaves the guest row alone.
    this.drawGuest(this.data);
    this.drawState(this.data);
  }

  protected get isProtected() {
    return this.data.status === PARKING_CAR_STATE.PROTECTED;
  }

  /** Follows the car on the dialog's site, also when a reload has put another one there. */
  protected drawState(site: ParkingSite) {
    // The event comes for any parked car; those on other sites are ignored.
    if (site.siteId !== this.data.siteId) return;
    // A tick on the same object changes just the text below; another object means that the site
    // was replaced, so the guest row is built anew.
    if (site !== this.data) {
      // A site without a fid has no guest to show. The dialog closes and this.data keeps the old
      // site.
      if (!site.fid) return this.close();
      this.drawGuest(site);
    }
    // Has to come before the getters are read, since isProtected looks at this.data.
    this.data = site;
    const { isProtected, gain } = this;
    this.words.string = i18n.t(isProtected ? "park62" : gain.text);
    this.icon.src = isProtected ? "image/parking/image/shield" : pointsIcon;
    // Protection is kept in seconds and formatTime is given milliseconds. The gain is rounded
    // down: 125 points at a share of 0.5 show as 62.
    this.value.string = isProtected
      ? formatTime(site.protectRemain * 1000)
      : formatNum(Math.floor(site.money * gain.share));
  }

  private drawGuest(site: ParkingSite) {
    this.guest.removeChildren();
    this.guest.add(<CarAndOwner site={site} nameUnits={10} />);
  }

  protected act(path: "/park/expel" | "/park/paste") {
    const onReply = (reply: ParkingReply) => {
      // The reply is taken in before the events go out, so their listeners run after it.
      takeReply(reply);
      EventCenter.dispatchEvent("EXPEL_CAR", reply);
      EventCenter.dispatchEvent("SHOW_MONEY_ANI", reply.money);
      SoundManager._ins.playEffect(SoundType.normal_btn);
      this.close();
    };
    submit(path, { siteId: this.data.siteId }, { onReply });
  }
}
