import { secondsLeft } from "#core/data/Deadline.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { getRandomRange } from "#core/utils/random.ts";
import { type Node, tween } from "#engine";
import { islandData, PublicType } from "../model/IslandProxy.ts";
import { type Handlers, IslandPart } from "./IslandPart.ts";
import { placePrefab } from "./placePrefab.ts";

/** Where the train comes into sight, stops, and vanishes. */
const railway = [
  { x: 754.018, y: 1429.8755 },
  { x: -359.9705, y: 869.68 },
  { x: -1398.132, y: 349.576 },
] as const;

declare module "#core/feature.ts" {
  interface Events {
    /** Whether the lost thing lies on the island. */
    CreateEventsLookingItem: boolean;
  }
}

/** The coin machine's badge, the lost thing's marker, the car park's entrance and the train. */
export class Sights extends IslandPart {
  override readonly handlers: Handlers = {
    [EventConst.CreateEventsLookingItem]: this.createEventsLookingItem,
    [EventConst.RefreshMachine]: this.initMachineItem,
  };
  private lookingItem: Node | null = null;
  /** The quest whose thing it is, by its serial and place. */
  private shownQuest = "";
  /** Counts the calls that place or remove the lost thing; a marker that is still loading is dropped after a later call. */
  private generation = 0;

  override onLoad() {
    this.schedule(() => this.island.isBuilt && this.initMachineItem(), 1);
  }

  override onBuilt() {
    this.initMachineItem();
    this.initTrain();
    placePrefab("parking/ParkingEntrance", { parent: this.island.nodeMaps.get("activy_node_car") });
  }

  override onLeave() {
    this.generation++;
    this.lookingItem = null;
  }

  private async createEventsLookingItem(isThere: boolean) {
    const generation = ++this.generation;
    const { serial, pos } = islandData.lostItem;
    const quest = `${serial} ${pos}`;
    if (!isThere || quest !== this.shownQuest) {
      this.lookingItem?.destroy();
      this.lookingItem = null;
    }
    this.shownQuest = quest;
    if (isThere && !this.lookingItem) {
      const at = this.island.pointOf(`EventsLooking${pos}`);
      const parent = this.island.nodeMaps.get("effectNode");
      const item = await placePrefab("events/EventsLookingItem", { parent, at });
      if (generation === this.generation) this.lookingItem = item;
      else item?.destroy();
    }
  }

  private initMachineItem() {
    const badge = this.island.nodeMaps.get("machineGold");
    if (!badge) return;
    const reward = islandData.publicRewards.find(({ id }) => id === PublicType.machine);
    badge.active = Boolean(reward);
    const full = badge.find("label");
    if (full) full.active = reward !== undefined && !secondsLeft(reward.max - reward.second, reward);
  }

  private initTrain() {
    const train = this.island.nodeMaps.get("train");
    if (!train) return;
    const [start, station, end] = railway;
    train.position = start;
    tween(train)
      .delay(getRandomRange(5, 20))
      .to(3, station, "cubicOut")
      .delay(5)
      .to(3, end, "cubicIn")
      .call(() => this.initTrain())
      .start();
  }
}
