import { DataProxy } from "#core/data/DataProxy.ts";
import { LoginData } from "#core/data/LoginData.ts";
import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { LayerType } from "#core/view/layers.ts";
import { UIView } from "#core/view/UIView.tsx";
import { isOnBoard } from "#core/view/ways.ts";
import { Component } from "#engine";
import { isScreenFree } from "../isScreenFree.ts";
import { findUnlockable } from "./unlockable.ts";

/** Dice that roll by themselves rest for a moment only; between two looks, in seconds. */
const interval = 0.1;
/** In the town the player first sees the end of what they have done there. */
const calm = 2.5;

/** Announces what can be unlocked, one thing after another, as soon as the player has eyes for it. */
export class Announcer extends Component {
  private free = 0;

  private readonly handlers: Handlers = {
    [EventConst.RefreshUnlockFeature]: this.conditionMet,
  };

  override onLoad() {
    EventCenter.onEvents(this.handlers, this);
    this.schedule(() => this.look(), interval);
  }

  override onDestroy() {
    EventCenter.offEvents(this.handlers, this);
  }

  /** Told as "pet_ui_unlock33": the feature and the key of its name. */
  private conditionMet(news: string) {
    DataProxy.setSystemCanUnlock(news.split("_")[0]!, 1);
  }

  private look() {
    this.free = isScreenFree() && !DataProxy.isGuide() ? this.free + interval : 0;
    if (this.free < (isOnBoard() ? interval : calm)) return;
    const place = isOnBoard() ? ViewType.NewDiceView : ViewType.MainButton;
    const next = LoginData.systemUnlock.running.find(
      ({ system, canUnlock }) => canUnlock && findUnlockable(system)?.view === place,
    );
    if (!next) return;
    UIView._ins.showView(ViewType.UnlockFeatureView, LayerType.uiLayer, { data: next });
    EventCenter.dispatchEvent(EventConst.DiceStopAutoRoll);
  }
}
