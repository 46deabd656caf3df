/*
 * Draws a small bar and lets Follow run one function on two events. That function sets the fill
 * from the two counters in LoginData and hides the bar while it is at zero.
 */
import { Follow } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { Component, Node, ProgressBar, use } from "#engine";

/** The bar on the advert-service button: the videos watched of those needed. It comes with the first one. */
export class AdServerProgress extends Component {
  override render() {
    let bar!: ProgressBar;
    const run = () => {
      // The divisor is at least 1, so a limit of 0 causes no division by zero. 3 videos of 10 give
      // 0.3.
      bar.progress = LoginData.ultimateServiceVideo / Math.max(1, LoginData.ultimateServiceLimit);
      bar.node.active = bar.progress > 0;
    };
    const events = [EventConst.RefreshAdServerProgress, EventConst.RefreshMainButtonBtns];
    return (
      <Node name="adServerProgress" y={-20} scale={0.45} components={[use(Follow, { events, run })]}>
        <ProgressBar
          ref={(made) => (bar = made)}
          track="image/kit/progress_track"
          bar="image/kit/progress_green"
          size={[180, 36]}
        />
      </Node>
    );
  }
}
