import type { Reply } from "#core/net/wire.ts";
import type { BuildTarget } from "./builds/openBuilds.ts";

declare module "#core/feature.ts" {
  interface Events {
    /** Whether the lost thing lies on the island. */
    CreateEventsLookingItem: boolean;
    IslandActive: boolean;
    IslandChange: Reply<"/island/show">;
    IslandOpenBuilds: BuildTarget | undefined;
    /** 1 is day, 2 is night. */
    DayAndNight: 1 | 2;
  }
}
