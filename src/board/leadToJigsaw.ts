import { services } from "#core/plugins.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { type Component, clock } from "#engine";

interface ExploreList extends Component {
  setItemPositon(activity: string): void;
}

const stepAfterBoard = 3;

/** The jigsaw guide goes on in the explore list when the player has left the board. */
export function leadToJigsaw() {
  const guide = GuideEventType.GuideJigsawGet;
  if (services.getGuideStep?.(guide) !== stepAfterBoard) return;
  const hub = UIView._ins.getViewComponent<ExploreList>(ViewType.SelectWayView);
  hub?.setItemPositon("jigsaw");
  // The main screen's dice button leads to the board without the hub, which then opens and asks for the step itself.
  clock.after(0, () => (hub?.isValid ? services.showGuide?.(guide, stepAfterBoard) : openView(ViewType.SelectWayView)));
}
