/*
 * Borrows the main view's pass strip for its own node, fades it in, and returns it after the last
 * overlapping hold has run out. Lowering ends all holds at once and may be repeated.
 */
import type { Release } from "#core/kit/locks/hold.ts";
import { lift } from "#core/kit/locks/lift.tsx";
import { Component, type Node, stopTweens, tween } from "#engine";
import { passStrip } from "./points.ts";

const fadeSeconds = 0.3;
const holdSeconds = 1.5;
const faint = 100;

/** Shows the main view's pass strip on its own node while points fly to it. */
export class StripLift extends Component {
  private lifted: { strip: Node; putBack: Release } | null = null;
  private holds = 0;

  hold() {
    const strip = passStrip()?.node;
    if (!strip) return;
    const isFirst = this.holds++ === 0;
    if (isFirst) {
      // A hold during the fade-out finds the strip still lifted and keeps the first way back.
      // Stopping the tweens cancels that fade and the lowering at its end.
      this.lifted ??= { strip, putBack: lift(strip, this, this.node) };
      stopTweens(strip);
      tween(strip).set({ opacity: faint }).to(fadeSeconds, { opacity: 255 }).start();
    }
    // The first hold lasts 1.5 + 0.3 = 1.8 seconds, later ones 1.5. Only the one that brings the
    // count to 0 starts the fade.
    tween(this.node)
      .delay(holdSeconds + (isFirst ? fadeSeconds : 0))
      .call(() => --this.holds === 0 && this.fadeOut(strip))
      .start();
  }

  lower() {
    // Waiting holds must stop before the count is reset, or they would take it below 0.
    stopTweens(this.node);
    this.holds = 0;
    if (!this.lifted) return;
    const { strip, putBack } = this.lifted;
    this.lifted = null;
    stopTweens(strip);
    strip.opacity = 255;
    putBack();
  }

  private fadeOut(strip: Node) {
    tween(strip)
      .to(fadeSeconds, { opacity: faint })
      .call(() => this.lower())
      .start();
  }
}
