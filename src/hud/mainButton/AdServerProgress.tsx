import { Follow } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { Component, ProgressBar, use } from "#engine";

/** The bar on the advert-service button: the videos watched of those needed. */
export class AdServerProgress extends Component {
  override render() {
    let bar!: ProgressBar;
    const run = () => {
      bar.progress = LoginData.ultimateServiceVideo / Math.max(1, LoginData.ultimateServiceLimit);
    };
    const events = [EventConst.RefreshAdServerProgress, EventConst.RefreshMainButtonBtns];
    return (
      <ProgressBar
        name="adServerProgress"
        ref={(made) => (bar = made)}
        track="image/kit/progress_track"
        bar="image/kit/progress_green"
        size={[180, 36]}
        scale={0.45}
        y={-20}
        components={[use(Follow, { events, run })]}
      />
    );
  }
}
