import { services } from "#core/plugins.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import type { Views } from "../driver/ways.ts";

const { GuideVisitorBuild, GuideInvite } = GuideEventType;

export const views: Views = {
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
