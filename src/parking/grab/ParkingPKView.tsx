/*
 * Plays a duel whose outcome is already known. Opening it drives in both cars, builds the wheel
 * from the chance to win, and turns it to an angle that stopAngle picks inside the sector of the
 * verdict. When the wheel has stopped, the view for a win or a loss opens with the same data and
 * this one closes.
 */
import { Bulbs } from "#core/kit/draws/Bulbs.tsx";
import { rimBulbs } from "#core/kit/draws/PrizeWheel.tsx";
import { Caption, Celebration, colours, Headline } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { clamp, Layout, Node, Sprite, stopTweens, tween } from "#engine";
import { ParkingProxy } from "../model/ParkingProxy.ts";
import { type Driver, DriverHead } from "../pieces/cars.tsx";
import { type ParkingDuelData, stopAngle } from "./duel.ts";

declare module "#core/feature.ts" {
  interface Views {
    ParkingPKView: ParkingDuelData;
  }
}

const fullTurns = 15;

/** The duel for a site: a wheel whose sectors show the odds stops on the server's verdict. */
export class ParkingPKView extends BaseView<"ParkingPKView"> {
  private rivals!: Node;
  private wheel!: Node;

  override render() {
    return (
      <Celebration>
        <Headline text="park125" y={500} />
        <Sprite src="image/parking/image/versus" y={290} />
        <Node y={290} ref={(node) => (this.rivals = node)} />
        <Node y={-130} scale={0.84}>
          {/* Turned so that the pointer can stand at the top. */}
          <Node angle={-90}>
            <Node name="Wheel" ref={(node) => (this.wheel = node)} />
          </Node>
          <Sprite src="image/kit/wheel_rim" />
          <Bulbs places={rimBulbs} />
          <Sprite src="image/kit/wheel_hub" />
          <Sprite name="Pointer" src="image/kit/wheel_pointer" y={290} />
        </Node>
        <Layout type="row" align="center" spacing={60} height={64} y={-452}>
          <Legend text="park92" src={signs.won} />
          <Legend text="park93" src={signs.missed} />
        </Layout>
        <Caption text="park126" y={-520} fontSize={28} outlineColor={colours.pillEdge} />
      </Celebration>
    );
  }

  override onOpen() {
    const { weight, success, mineHead, otherHead, nowAvatarFrame, mineCarLv, otherCarLv } = this.data;
    this.rivals.removeChildren();
    this.wheel.removeChildren();
    // If the nodes are used for a second duel, leftovers of the first would lie under the new cars
    // and sectors, and the turn would start from the old stop.
    this.wheel.angle = 0;
    this.rivals.add(rival({ headImg: mineHead, nowAvatarFrame: LoginData.nowAvatarFrame }, mineCarLv, -1));
    this.rivals.add(rival({ headImg: otherHead, nowAvatarFrame }, otherCarLv, 1));
    // The sectors are measured in turns, the winning one centred on 0.5. A chance of 30 gives a
    // share of 0.3: won covers 0.35 to 0.65, and missed starts at 0.65 and runs 0.7 further, past
    // the full turn to 1.35.
    const share = clamp(weight / 100, 0, 1);
    this.wheel.add(sector("won", 0.5 - share / 2, share));
    this.wheel.add(sector("missed", 0.5 + share / 2, 1 - share));
    // The wheel waits half a second while the cars arrive, turns for two and rests for one, so the
    // result comes after 3.5 seconds. Taking off 15 turns makes it spin clockwise without changing
    // the stop: 270 becomes -5130, which is the same direction.
    tween(this.wheel)
      .delay(0.5)
      .call(() => SoundManager._ins.playEffect(SoundType.parking_rotate))
      .to(2, { angle: stopAngle(weight, success) - fullTurns * 360 }, "quadInOut")
      .delay(1)
      .call(() => this.showResult())
      .start();
  }

  override onClose() {
    // Also drops the pending showResult, which would otherwise open a result after this view has
    // closed.
    stopTweens(this.wheel);
  }

  private showResult() {
    const { success, mineHead, mineCarLv: carLv, addMoney, money, siteData } = this.data;
    // Here the player's level is renamed to carLv, the name under which both result views expect
    // it.
    openView(success ? ViewType.ParkingPKWinView : ViewType.ParkingPKLoseView, {
      mineHead,
      carLv,
      addMoney,
      money,
      siteData,
    });
    this.close();
  }
}

/** What the pointer may stop on: a parking sign or a barrier. */
const signs = { won: "image/parking/image/free", missed: "image/parking/image/barrier" };

/** A sector with its signs, whose tops point outward. */
function sector(verdict: keyof typeof signs, start: number, range: number) {
  // About one sign for each eighth of the wheel, and at least one: a range of 0.3 gets 2, one of
  // 0.7 gets 6.
  const count = Math.max(1, Math.round(range * 8));
  return (
    <Node>
      <Sprite
        name={verdict}
        src={`image/parking/image/wheel_${verdict}`}
        fillType="radial"
        fillStart={start}
        fillRange={range}
      />
      {Array.from({ length: count }, (_, index) => {
        // The middle of the sign's equal slice. Two signs from 0.35 over 0.3 stand at 0.425 and
        // 0.575.
        const place = start + (range * (index + 0.5)) / count;
        // Zero is the top of the unturned wheel and places grow counter-clockwise, hence the minus
        // before the sine below. Places above 1 simply come round again.
        const towards = place * 2 * Math.PI;
        return (
          <Sprite
            src={signs[verdict]}
            fit={[74, 74]}
            x={-Math.sin(towards) * 186}
            y={Math.cos(towards) * 186}
            angle={place * 360}
          />
        );
      })}
    </Node>
  );
}

/** A car drives in from its side, -1 for the left, and faces the other. */
function rival(driver: Driver, lvl: number, side: number) {
  // Starts 560 to its side and stops at 190; a side of -1 also mirrors the car's picture.
  const node = (
    <Node x={side * 560}>
      <Sprite src={ParkingProxy.getCarSprite(lvl)} scaleX={side} y={-20} />
      <DriverHead of={driver} x={side * 104} y={66} scale={0.76} />
    </Node>
  );
  // Takes 0.45 seconds, just under the wheel's delay of 0.5, so the cars stand before it turns.
  tween(node)
    .to(0.45, { x: side * 190 }, "backOut")
    .start();
  return node;
}

const Legend = ({ text, src }: { text: TextKey; src: string }) => (
  <Layout type="row" align="center" spacing={12} height={64}>
    <Sprite src={src} fit={[60, 60]} />
    <Caption text={text} fontSize={34} outlineColor={colours.pillEdge} />
  </Layout>
);
