import { type Node, Sprite, stage, tween } from "#engine";
import { flyReward } from "../../kit/flights/flyReward.tsx";
import { popShred } from "../../kit/flights/gush.tsx";
import { cellGrid } from "../../kit/rewards/rewardGrid.ts";
import { SoundManager } from "../../sound/SoundManager.ts";
import { SoundType } from "../../sound/SoundType.ts";
import type { RewardEntry } from "../../state/Global.ts";
import { ComRewardPetItem } from "./ComRewardPetItem.tsx";
import { RewardPopUp } from "./RewardPopUp.tsx";
import { takeRewards } from "./rewardQueue.ts";

/** A pet that was just drawn. */
export interface RewardPet {
  /** The species, which selects the picture. */
  uuid: number;
  /** The grade's letter, and the level within the grade. */
  quality: string;
  qualityLvl?: number;
  score: number;
}

/** A list to show instead of the queued rewards, which stay queued. */
export type ComRewardData = { type?: undefined; list: RewardEntry[] } | { type: "pet"; list: RewardPet[] };

declare module "#core/feature.ts" {
  interface Views {
    ComReward: ComRewardData | undefined;
  }
}

/** Each pet has its moment. */
const petPause = 0.45;
const petCells = { columns: 3, width: 180, height: 208, gap: 50, rowGap: 14 };

/** Rewards that appear one after another. A tap shows them all, the next lets them fly to their counters. */
export class ComReward extends RewardPopUp<"ComReward"> {
  private rewards: RewardEntry[] = [];

  override onOpen() {
    const { data } = this;
    if (data?.type === "pet") {
      this.rewards = [];
      const cells = data.list.map((pet) => <ComRewardPetItem pet={pet} />);
      this.celebrate(cells, { ...cellGrid(cells.length, petCells), pause: petPause });
      for (const [index, cell] of cells.entries()) this.scheduleOnce(() => this.greet(cell), petPause * index + 0.2);
    } else {
      this.rewards = data?.list ? [...data.list] : takeRewards();
      if (!this.rewards.length) return this.close();
      this.celebrateRewards(this.rewards);
    }
    this.node.add(sweep());
  }

  private greet(pet: Node) {
    if (!this.board?.isAppearing) return;
    SoundManager._ins.playEffect(SoundType.card_open);
    const { x, y } = this.node.toLocal(pet.toWorld());
    popShred(x, y, this.node);
  }

  maskTouch() {
    if (this.board?.isAppearing) this.board.finish();
    else this.close();
  }

  override onCloseBefore() {
    const cells = this.board?.node.children ?? [];
    for (const [index, entry] of this.rewards.splice(0).entries()) {
      const cell = cells[index]!;
      flyReward(entry, cell.toWorld());
      cell.active = false;
    }
  }
}

/** A light sweep across the screen. */
function sweep() {
  const light = <Sprite src="image/common/com_light" size={[700, 1100]} opacity={150} x={-stage.width} angle={12} />;
  tween(light)
    .to(0.4, { x: stage.width })
    .call(() => light.destroy())
    .start();
  return light;
}
