/*
 * Shows the main screen's button for the online reward, with either a count-down or a ready text.
 * It does no counting itself: it redraws from `LoginData.online.remain` every half second and on
 * `RefreshOnline`. A click is logged and then goes through `openOnline`, which asks the server
 * first.
 */
import { Caption, Dot, Follow, HudButton } from "#core/kit/index.ts";
import { tgaLog } from "#core/net/logs.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatTime } from "#core/utils/times.ts";
import { Component, type Label, Node, use } from "#engine";
import { openOnline } from "./openOnline.ts";

function open() {
  tgaLog("onlineReward", { onlineReward_click: 1 });
  return openOnline();
}

/** The main screen's count-down to the next online reward. */
export class OnlineItem extends Component {
  private time!: Label;
  private dot!: Dot;

  override render() {
    return (
      <Node
        size={[110, 122]}
        components={[use(Follow, { events: [EventConst.RefreshOnline], run: () => this.draw() })]}
      >
        <HudButton name="BtnOnline" icon="image/main/online" onClick={open} />
        <Caption name="Time" ref={(time) => (this.time = time)} y={-46} fontSize={28} />
        <Dot ref={(dot) => (this.dot = dot)} x={34} y={44} />
      </Node>
    );
  }

  override onLoad() {
    this.schedule(() => this.draw(), 0.5);
  }

  private draw() {
    // `remain` is in seconds, and anything below 0.1 already counts as ready. At 75 the reward is
    // not ready, and `formatTime` gets 75000 milliseconds with false as its second argument, which
    // turns true only above 3600 seconds.
    const { remain } = LoginData.online;
    const isReady = remain < 0.1;
    this.dot.count = isReady;
    this.time.string = isReady ? i18n.t("ui_online3") : formatTime(remain * 1000, remain > 3600);
  }
}
