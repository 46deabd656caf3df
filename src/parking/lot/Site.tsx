/*
 * Draws one parking site and animates the traffic on it. `show` puts a record on screen, either as
 * the free sign with an enabled button or as a `ParkingCar` that receives the record. `driveIn`
 * moves a temporary sprite to the parking place, then dispatches PARKING_CAR with the new site
 * data. It leaves `car` as it was, so a pushed-out car stays referenced until the next `show`
 * destroys it.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { bob } from "#core/kit/effects/bob.ts";
import { Caption, colours } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Button, Component, instantiate, Node, Sprite, tween, use } from "#engine";
import type { CarArrival } from "../events.ts";
import { ParkingProxy } from "../model/ParkingProxy.ts";
import type { ParkingSite } from "../wire.ts";
import { ParkingCar } from "./ParkingCar.tsx";

const entrance = { x: 660, y: 50 };
const parked = { x: 0, y: 30 };
const exit = { x: 660, y: -80 };

const play = (sound: string) => SoundManager._ins.playEffect(sound);

/** One of the three sites: free and waiting for a tap, or with a car on it. */
export class Site extends Component {
  onChoose: () => void = () => {};
  car: ParkingCar | null = null;
  private tip!: Node;
  /**
   * The arrow function looks up `onChoose` at the tap, so a handler assigned after construction is
   * the one that runs.
   */
  private button = use(Button, { onClick: () => this.onChoose(), pressedScale: 0.97 });

  override render() {
    const sign = <Sprite src="image/parking/image/free" y={34} />;
    bob(sign, 12, 0.7);
    return (
      <Node size={[340, 190]} components={[this.button]}>
        <Sprite src="image/parking/image/site" y={-18} />
        <Node name="tip" ref={(node) => (this.tip = node)}>
          {sign}
          <Caption text="park11" y={-44} fontSize={26} outlineColor={colours.pillEdge} />
        </Node>
      </Node>
    );
  }

  show(site: ParkingSite | undefined) {
    this.car?.node.destroy();
    this.car = null;
    // A missing record and a record whose `fid` is 0 both count as free.
    this.tip.active = this.button.enabled = !site?.fid;
    if (!site?.fid) {
      // A dialog about the car that stood here closes.
      if (site) EventCenter.dispatchEvent("CAR_PROP_CHANGE", site);
      return;
    }
    this.car = instantiate(ParkingCar);
    this.car.node.position = parked;
    this.car.data = site;
    this.node.add(this.car.node);
  }

  /** A car drives in, and pushes out the one that stands here. */
  driveIn({ lvl, siteData }: CarArrival) {
    this.tip.active = this.button.enabled = false;
    const arriving = this.node.add(<Sprite name="Arriving" src={ParkingProxy.getCarSprite(lvl)} {...entrance} />);
    const stop = () => {
      arriving.destroy();
      play(SoundType.parking_park);
      EventCenter.dispatchEvent("PARKING_CAR", siteData);
    };
    play(SoundType.parking_stop);
    // The sprite takes 0.5 s to reach the place and rests for 0.2 s, so `stop` runs after 0.7 s.
    tween(arriving).to(0.5, parked, "quadOut").delay(0.2).call(stop).start();
    if (!this.car) return;
    play(SoundType.parking_rob);
    this.car.hideAll();
    // The old car waits 0.3 s and leaves in 0.2 s, so it is out at 0.5 s, just as the new one
    // comes to rest.
    tween(this.car.node).delay(0.3).to(0.2, exit, "quadOut").start();
  }
}
