import { services } from "#core/plugins.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/ways.ts";
import type { Views } from "../driver/ways.ts";

const { GuideVisitorBuild, GuideInvite } = GuideEventType;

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
        services.setGuideStep?.(GuideVisitorBuild, 0);
        return game.goto("visitor");
      },
    },
  ],
};
