/*
 * Shows the unlocked cars in a dialog, so that one can be sent to the chosen site. The rows do the
 * parking and recalling themselves; this view reacts to the events that follow. It closes when a
 * car is on its way or the player leaves for another car park, and redraws after a recall unless
 * the site has been taken.
 */
import type { Handlers } from "#core/EventCenter.ts";
import { Dialog } from "#core/kit/index.ts";
import { ListField } from "#core/kit/panels/ListField.tsx";
import { services } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import type { OwnAndHost } from "../events.ts";
import { countCar } from "../model/counting.ts";
import { ParkingProxy } from "../model/ParkingProxy.ts";
import { FuelGauge } from "../pieces/FuelGauge.tsx";
import { PARKING_CAR_STATE } from "../rules/cars.ts";
import type { ParkingCarRecord } from "../wire.ts";
import { ParkingParkItem } from "./ParkingParkItem.tsx";

/** Lets the player choose the car for a free site. */
export class ParkingParkView extends BaseView {
  override readonly hasBanner = true;
  private list!: BaseList<ParkingCarRecord>;

  override render() {
    return (
      <Dialog title="park111" width={700} spacing={18} onClose={() => this.close()}>
        <FuelGauge />
        <ListField width={650} ref={(list) => (this.list = list)} item={ParkingParkItem} size={[620, 690]} />
      </Dialog>
    );
  }

  override readonly handlers: Handlers = {
    RECALL_CAR: this.follow,
    CLICK_MY_HOME: this.close,
    CLICK_OTHER_HOME: this.close,
    // The park button is muted, so the click is heard here, once the parking has succeeded.
    SHOW_CAR_ANI: () => {
      SoundManager._ins.playEffect(SoundType.normal_btn);
      this.close();
    },
  };

  override onEffectComplete() {
    services.showGuide?.(GuideEventType.GuideParking, 15);
  }

  /** Another car may have come first to the site. */
  private follow({ friendParkSite, ...own }: OwnAndHost) {
    // An empty `uid` stands for the own car park. The reply can hold two car parks, and the one
    // that matters is the one being looked at.
    const { uid, siteId } = ParkingProxy.SelectParkInfo;
    const park = [friendParkSite, own].find((one) => one?.ownerUid === (uid || LoginData.uid));
    if (park?.site.some((site) => site.siteId === siteId && site.fid)) this.close();
    else this.draw();
  }

  /**
   * `recallCar` stores the new cars before it dispatches RECALL_CAR, so this reads the fresh list.
   */
  override draw() {
    const cars = ParkingProxy.mineCarData?.cars.filter(({ status }) => status !== PARKING_CAR_STATE.LOCK) ?? [];
    // Counting comes before sorting because it can change a status. `filter` has made a new array,
    // so the sort leaves the stored order alone.
    cars.forEach(countCar);
    this.list.replaceAll(cars.sort((a, b) => a.status - b.status));
  }
}
