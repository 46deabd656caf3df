/*
 * Passes the main screen's life on to the features: opening, leaving, returning, the opening of an
 * island, and the events in their `handlers`. `open` makes the subscriptions and `onDestroy` takes
 * the same ones back.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { MainScreenHooks } from "#core/feature.ts";
import { unasked } from "#core/net/unasked.ts";
import { mainScreenHooks } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { Component, guard } from "#engine";
import { front } from "#platform/front.ts";

type Hook = Exclude<keyof MainScreenHooks, "handlers">;

/** An error in one feature's hook must not stop the others. */
function call(hook: Hook) {
  unasked(() => {
    for (const hooks of mainScreenHooks()) guard(() => hooks[hook]?.());
  });
}

/**
 * Kept as constants because `off` has to be given the same function that `on` received.
 */
const left = () => call("onLeave");
const returned = () => call("onReturn");
const islandOpened = () => call("onIslandOpened");

/** Connects the features' `mainScreen` hooks for as long as the main screen lives. */
export class FeatureHooks extends Component {
  open() {
    for (const hooks of mainScreenHooks()) EventCenter.onEvents(hooks.handlers ?? {}, hooks);
    EventCenter.onEvent(EventConst.IslandIsOpened, islandOpened, this);
    front.left.on(left);
    front.returned.on(returned);
    call("onOpen");
    // Runs `onIslandOpened` once right after `onOpen`, without waiting for the event.
    islandOpened();
  }

  override onDestroy() {
    for (const hooks of mainScreenHooks()) EventCenter.offEvents(hooks.handlers ?? {}, hooks);
    EventCenter.offEvent(EventConst.IslandIsOpened, islandOpened, this);
    front.left.off(left);
    front.returned.off(returned);
  }
}
