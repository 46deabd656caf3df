/*
 * Lists the places where more videos can be watched, a row for each task in the view's data. The
 * rows go into the scroll node that `render` has stored, so `render` has to come before `draw`.
 * Tapping a row leaves the advert views and navigates to its place.
 */
import { DataProxy } from "#core/flows/DataProxy.ts";
import { hasEntry, pointAtEntry } from "#core/flows/navigation/ways.ts";
import { TaskRow } from "#core/kit/claims/rows.tsx";
import { Dialog, Line, Scroll } from "#core/kit/index.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import type { Node } from "#engine";
import type { AdServiceTask } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    AdServerMoreAdView: { list: AdServiceTask[] };
  }
}

/** The main screen's button for the current video offer. */
const offer = "videoItem";

/** The places where more videos can be watched. */
export class AdServerMoreAdView extends BaseView<"AdServerMoreAdView"> {
  private rows!: Node;

  override render() {
    return (
      <Dialog title="ui_video43" spacing={18} closeSound="normal_btn" onClose={() => this.close()}>
        <Scroll most={720} spacing={12} ref={(rows) => (this.rows = rows)} />
        <Line text="ui_video36" />
      </Dialog>
    );
  }

  override draw() {
    // Without this, a second draw would add the whole list again below the first.
    this.rows.removeChildren();
    for (const task of this.data.list) this.rows.add(<AdServerMoreAdItem {...task} />);
  }
}

function AdServerMoreAdItem({ des, num, limit, goto }: AdServiceTask) {
  const go = () => {
    DataProxy.gotoAimNew(goto);
    UIView._ins.destroyView(ViewType.AdServerMoreAdView);
    // AdServerView lies open as well when its own button led here, but not when the `showAdServer`
    // target did.
    UIView._ins.destroyView(ViewType.AdServerView);
    if (goto !== "home") return;
    // The town has no button for it between two offers.
    if (hasEntry(offer)) void pointAtEntry(offer);
    else TipDefeat.show(i18n.t("ui_video21"));
  };
  const texts = { go: "ui_battle_pass14" } as const;
  // The state stays locked even at 5 of 5, since nothing is claimed here. Both callbacks are `go`,
  // so the row leads to its place whichever of them it calls.
  return <TaskRow text={des} value={num} max={limit} state="locked" texts={texts} onGo={go} onClaim={go} />;
}
