/*
 * Lists ways to bring each guide view on screen, keyed by view name, some with several states. A
 * way may change the player in `prepare`, go to a named place through `goto`, and act on the
 * running game in `open`. The story view alone needs a loop, in `watchStory`, because its later
 * steps come only after taps on its button.
 */
import { services } from "#core/plugins.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { LayerType } from "#core/view/layers.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import type { Player } from "../driver/Player.ts";
import type { Views } from "../driver/ways.ts";

const { GuideVisitorBuild, GuideInvite } = GuideEventType;

/** Opens the story and lets it run until a step begins. */
async function watchStory(game: Player, step: number) {
  UIView._ins.showView(ViewType.NewGuideAnimationView, LayerType.guideLayer);
  const hasBegun = () => game.find(`NewGuideAnimationView/Step${step}`);
  // Waits until either the step or the button is there, then looks for the step again, so a button
  // beside the wanted step is not tapped.
  while (await game.until(() => hasBegun() ?? game.find("BtnNext"), 20).then(() => !hasBegun()))
    await game.tap("BtnNext");
}

export const views: Views = {
  MainButton: [
    {
      state: "open goal",
      prepare: ({ player }) => (player.goal.index = 13),
      open: (game) => game.see("newGoalNode/Info"),
    },
    {
      state: "reached goal",
      prepare: ({ player }) => (player.goal.index = 1),
      open: (game) => game.see("newGoalNode/SpineNode"),
    },
  ],
  BuildVisitorView: {
    state: "under the goal card",
    prepare: ({ player }) => (player.goal.index = 13),
    goto: "visitor",
  },
  BuildLevelUpView: {
    state: "under the goal card",
    prepare: ({ player }) => (player.goal.index = 13),
    goto: "upgrade2_1",
  },
  NewGuideAnimationView: [0, 1, 2, 3, 4, 5, 6].map((step) => ({
    state: `step ${step + 1}`,
    // `step` counts from 0 and the label from 1: index 0 is called "step 1", looks for `Step0` and
    // waits 2.6.
    open: (game) => watchStory(game, step),
    wait: [2.6, 6.5, 1.5, 3.4, 10, 4, 3.4][step],
  })),
  SelectRoleView: { open: () => openView(ViewType.SelectRoleView) },
  NewGoalComplete: { open: () => openView(ViewType.NewGoalComplete) },
  NewGuideNode: [
    {
      state: "talk",
      open: () => {
        services.setGuideStep?.(GuideInvite, 0);
        services.showGuide?.(GuideInvite, 0);
      },
    },
    {
      state: "target",
      open: (game) => {
        // Only sets the guide's step; going to the visitor has to bring the guide up.
        services.setGuideStep?.(GuideVisitorBuild, 0);
        return game.goto("visitor");
      },
    },
  ],
};
