import { isDotRed, mainEntries } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { entryNode } from "#core/view/entries.ts";
import { Component, stopTweens } from "#engine";
import { isScreenFree } from "../isScreenFree.ts";
import { BuildButton } from "./BuildButton.tsx";
import { isEntryShown, isInGroup } from "./shownEntries.ts";
import { waveOf } from "./wave.ts";

/** Seconds between two waves. */
const pause = 4;

/** Of all buttons with a reward that is ready, only the first waves, and only while nothing else leads the player. */
export class Beckoner extends Component {
  override onLoad() {
    this.schedule(() => this.beckon(), pause);
  }

  private beckon() {
    const hasGoal = !LoginData.newGoal.finish;
    if (hasGoal || !isScreenFree() || this.node.findComponent(BuildButton)?.isWaving) return;
    const ready = mainEntries().find(
      (entry) => "dot" in entry && entry.dot && isDotRed(entry.dot) && !isInGroup(entry) && isEntryShown(entry),
    );
    const icon = ready && entryNode(ready.name)?.find("Icon");
    if (!icon) return;
    stopTweens(icon);
    waveOf(icon).start();
  }
}
