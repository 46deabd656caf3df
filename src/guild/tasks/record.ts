import { served } from "#core/data/served.ts";

/** The player's task of the day, and the box that all members' stars fill. */
export const guildTaskData = served("/guild/task-show", {});
