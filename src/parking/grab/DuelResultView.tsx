import { LoginData } from "#core/state/LoginData.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Node, Sprite } from "#engine";
import { ParkingProxy } from "../model/ParkingProxy.ts";
import { DriverHead } from "../pieces/cars.tsx";
import type { DuelResult } from "./duel.ts";

declare module "#core/feature.ts" {
  interface Views {
    ParkingPKWinView: DuelResult;
    ParkingPKLoseView: DuelResult;
  }
}

/** What the two ends of a duel share: the player with their car, and a button that acts once. */
export abstract class DuelResultView extends BaseView<"ParkingPKWinView" | "ParkingPKLoseView"> {
  protected readonly figure = <Node size={[480, 260]} />;
  private isLeaving = false;

  override draw() {
    const { mineHead: headImg, carLv } = this.data;
    this.figure.removeChildren();
    this.figure.add(<Sprite src={ParkingProxy.getCarSprite(carLv)} x={50} scale={1.4} />);
    this.figure.add(<DriverHead of={{ headImg, nowAvatarFrame: LoginData.nowAvatarFrame }} x={-160} y={50} />);
  }

  /** Hands the outcome to the car park view. */
  protected abstract handOver(): void;

  protected leave() {
    if (this.isLeaving) return;
    this.isLeaving = true;
    this.handOver();
    this.close();
  }
}
