import type { Rewards } from "#core/data/wire.ts";
import { freebies } from "../../board/free/tables.ts";
import type { TextKey } from "../../core/texts.ts";

/** A way to get more of something. */
export interface Way {
  /** A picture under `image`. */
  icon: string;
  title: TextKey;
  des: TextKey;
  button: TextKey;
  /** A navigation code. */
  goto: string;
  /** The feature that it leads to; the row is locked until its prestige is reached. */
  system?: string;
}

/** An advert that brings some of it, a few times a day. */
export interface VideoWay extends Pick<Way, "icon" | "title" | "des"> {
  /** Different for each in all lists. */
  id: number;
  rewards: Rewards;
  limit: number;
}

interface Shortage {
  title: TextKey;
  /** The shop's pack that holds it, for the offer at the top; "diamond" stands for the diamond packs. */
  pack?: string;
  ways: (Way | VideoWay)[];
}

const video = (id: number, icon: string, rewards: Rewards): VideoWay => ({
  id,
  rewards,
  limit: 3,
  icon: `comIcon/${icon}`,
  title: "get_resource12",
  des: "get_resource13",
});

const dailyTasks: Way = {
  icon: "ways/tasks",
  title: "get_resource10",
  des: "get_resource11",
  button: "get_resource26",
  goto: "dailyTask",
  system: "dailyTask",
};

/** Diamonds for it: the last way. */
const exchange = (of: "petFood" | "petBoxKey", des: TextKey): Way => ({
  icon: "comIcon/comIcon_diamond2",
  title: "diamondChange01",
  des,
  button: "get_resource28",
  goto: `diamondChange_${of}`,
  system: "pet",
});

/** What the client proposes to a player who is short of something. */
export const shortages: Record<"diamond" | "wood" | "petFood" | "petBoxKey" | "littlePet", Shortage> = {
  diamond: {
    title: "get_resource04",
    pack: "diamond",
    ways: [video(101, "comIcon_diamond2", { diamond: 5 }), dailyTasks],
  },
  wood: {
    title: "get_resource05",
    pack: "purchase3004",
    ways: [
      video(102, "comIcon_wood2", { wood: freebies.wood }),
      {
        icon: "ways/board",
        title: "get_resource14",
        des: "get_resource15",
        button: "get_resource27",
        goto: "dice",
      },
      {
        icon: "ways/ship",
        title: "get_resource16",
        des: "get_resource17",
        button: "get_resource27",
        goto: "cargoShip",
        system: "cargoShip",
      },
    ],
  },
  petFood: {
    title: "get_resource06",
    pack: "purchase3003",
    ways: [
      video(103, "comIcon_petFood", { petFood: 20 }),
      {
        icon: "comIcon/comIcon_petFood",
        title: "get_resource_road",
        des: "get_resource_food",
        button: "get_resource27",
        goto: "selectWayView",
        system: "pet",
      },
      exchange("petFood", "get_resource_foodPrice"),
    ],
  },
  petBoxKey: {
    title: "get_resource07",
    pack: "purchase3003",
    ways: [
      {
        icon: "comIcon/comIcon_petBoxKey1",
        title: "get_resource_road",
        des: "get_resource_keys",
        button: "get_resource27",
        goto: "selectWayView",
        system: "pet",
      },
      {
        icon: "comIcon/comIcon_petBoxKey2",
        title: "ui_pets211",
        des: "get_resource_wheel",
        button: "get_resource27",
        goto: "petRoller",
        system: "pet",
      },
      exchange("petBoxKey", "get_resource_keyPrice"),
    ],
  },
  littlePet: {
    title: "littlePet06",
    ways: [
      {
        icon: "comIcon/comIcon_heart",
        title: "littlePet23",
        des: "mergeDes198",
        button: "get_resource28",
        goto: "littlePetShop",
        system: "merge",
      },
    ],
  },
};
