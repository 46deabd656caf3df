/*
 * Puts the town selection's icon on the main screen and handles taps and trips to it. Two seconds
 * after the main screen opens, and on each RefreshSelection event, initIcon reads the status from
 * LoginData and shows or hides the icon. The flag hasIcon carries that decision to the entry's
 * isShown, and nextIssue brings the icon back when a rest is over.
 */
import { Deadline } from "#core/data/Deadline.ts";
import type { Feature, Trip } from "#core/feature.ts";
import { hasEntry, inTown, isLocked, isOnBoard } from "#core/flows/navigation/ways.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { entryItem, refreshEntries, withEntryItem } from "#core/view/entries.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { clock, stopTweens, tween } from "#engine";
import { enterSelection, SelectionStatus } from "./enter.ts";
import type { SelectionIcon } from "./SelectionIcon.tsx";

const { ready, resting } = SelectionStatus;
const iconName = "selectionRightNode";
/** Where the icon is out of sight. */
const outside = 200;

let hasIcon = false;

const nextIssue = new Deadline({ onEnd: () => addIcon(true) });

function addIcon(slidesIn: boolean) {
  hasIcon = true;
  withEntryItem<SelectionIcon>(iconName, (icon) => {
    const { node } = icon;
    // Ends a slide-out that is still running, whose last step would otherwise hide the icon again.
    stopTweens(node);
    Object.assign(node, { active: true, x: slidesIn ? outside : 0 });
    icon.initStatus(LoginData.selection);
    if (slidesIn) tween(node).to(0.4, { x: 0 }, "backOut").start();
  });
}

function initIcon() {
  const { status, canBeginRemain } = LoginData.selection;
  nextIssue.stop();
  // Only a rest with time left hides the icon: resting with 30 seconds slides it out and brings it
  // back 30 seconds later. With 0 left it slides in at once, as for a ready issue; in other states
  // it simply stands in place.
  if (status !== resting || canBeginRemain <= 0) return addIcon(status === ready || status === resting);
  nextIssue.set(canBeginRemain);
  const node = entryItem(iconName)?.node;
  const hide = () => {
    hasIcon = false;
    refreshEntries();
  };
  // An icon that is not on screen has nothing to animate, so it is hidden directly.
  if (!node?.activeInTree) return hide();
  stopTweens(node);
  tween(node).to(0.4, { x: outside }).call(hide).start();
}

const notOpen = () => i18n.t("ui_daily_task36");

async function open(done?: () => void) {
  if (!(await enterSelection())) TipDefeat.show(notOpen());
  done?.();
}

function goTo({ done }: Trip) {
  if (isLocked(FeatureType.Selection, notOpen())) return;
  if (!isOnBoard()) return open(done);
  inTown(() => {
    // Checked only once in town, and the icon's absence means there is nothing to open.
    if (hasEntry(iconName)) open(done);
    else TipDefeat.show(notOpen());
  });
}

/** The town selection: a paper ranks towns by their income. */
export const selection: Feature = {
  name: "selection",
  entries: [
    {
      name: iconName,
      place: "right",
      order: 20,
      item: "SelectionIcon",
      system: FeatureType.Selection,
      isShown: () => hasIcon,
    },
  ],
  goto: { selection: goTo },
  mainScreen: [{ onOpen: () => clock.after(2000, initIcon), handlers: { [EventConst.RefreshSelection]: initIcon } }],
  ignoreLoading: [ServerMsg.selection_show],
};
