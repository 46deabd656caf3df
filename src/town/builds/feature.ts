/*
 * Registers building as a feature: the destinations that other code can navigate to, two services,
 * a hook of the main screen and options of three views. The starred destinations receive the
 * pieces of their name as parts, travel to the island first and do the rest in the callback of
 * onIsland, so that nothing opens before the arrival. The plain ones hand over directly to a
 * helper or open a view with a server reply.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature, Trip } from "#core/feature.ts";
import { inTown, numberIn } from "#core/flows/navigation/ways.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { pointAt } from "#core/view/hands.ts";
import { openView, openWithReply } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clock } from "#engine";
import { onIsland } from "../map/travel.ts";
import { buildLevelHandType, showBuildLevelHand, showPublicHand } from "./hands.ts";
import type { BuildLevelUpView } from "./levels/BuildLevelUpView.tsx";
import { buildBtnClick, openBuilds } from "./openBuilds.ts";
import { buildOn, gotoUpgrade, harbourOn, selectToBuildView, upgradeOn } from "./visit.ts";

/** "build2_5": the shop 5 of island 2. */
const build = ({ parts: [island, shop], done }: Trip) =>
  onIsland(island, () => selectToBuildView(numberIn(shop), done));

function buildPublic({ parts: [island, facility, hand], done }: Trip) {
  const id = numberIn(facility);
  // The finger waits a second after the panel was asked to open, because showPublicHand looks for
  // a button that is active in the tree.
  const point = () => clock.after(1000, () => showPublicHand(id));
  onIsland(island, () =>
    inTown(() => {
      EventCenter.dispatchEvent(EventConst.IslandOpenBuilds, { type: "public", id, publicStr: `public_${id}` });
      // The caller's done wins over the finger, which appears only if the name ends in "hand" and
      // no done was given.
      if (done) done();
      else if (hand === "hand") point();
    }),
  );
}

/** Opens a shop's upgrades; with "hand", the finger points at the upgrade of that kind. */
const upgrade =
  (kind?: buildLevelHandType) =>
  ({ parts: [island, part, hand], done }: Trip) => {
    const shop = numberIn(part);
    const opened = () => {
      done?.();
      // Here done and the finger don't exclude each other: done has already run when the finger
      // appears. The plain "upgrade*" passes no kind and so shows no finger.
      if (kind && hand === "hand") showBuildLevelHand(kind, shop);
    };
    onIsland(island, () => gotoUpgrade(shop, opened));
  };

function visitor({ parts: [island, hand], done }: Trip) {
  const point = () => clock.after(600, () => pointAt(ViewType.BuildVisitorView, "BtnUpgrade"));
  // A given done replaces the finger. With neither done nor "hand", the view opens without a
  // follow-up.
  const opened = done ?? (hand === "hand" ? point : undefined);
  onIsland(island, () => inTown(() => openView(ViewType.BuildVisitorView, undefined, { openCall: opened })));
}

/** A game in the background may be closed there, and the levels with it that only this client knows. */
const sendLevels = () => UIView._ins.getViewComponent<BuildLevelUpView>(ViewType.BuildLevelUpView)?.sendLevels();

/** Building and upgrading shops, facilities and the harbour. */
export const builds: Feature = {
  name: "builds",
  goto: {
    build: ({ done }) => buildOn(done),
    "build*": build,
    "buildPublic*": buildPublic,

    upgrade: ({ done }) => upgradeOn(done),
    // Another name for the same destination as upgrade.
    lastBuild: ({ done }) => upgradeOn(done),
    "upgrade*": upgrade(),
    "bPet*": upgrade(buildLevelHandType.goldPet),
    "bLvl*": upgrade(buildLevelHandType.buildLvl),
    "bPerson*": upgrade(buildLevelHandType.personLvl),

    visitor: ({ done }) => harbourOn(done),
    "visitor*": visitor,

    upPetScore: () => openWithReply(ServerMsg.pet_show_total_score_po, ViewType.PetScoreUpView),
    upSpeed: () => openWithReply(ServerMsg.island_show_speed_map, ViewType.BuildSpeedUpView),
  },
  services: { openBuilds, buildBtnClick },
  mainScreen: [{ onLeave: sendLevels }],
  views: {
    [ViewType.BuildLockView]: { allowsBar: true },
    [ViewType.BuildCreateView]: { allowsBar: true },
    [ViewType.BuildLevelUpView]: { allowsBar: true },
  },
};
