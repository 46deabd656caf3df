/*
 * Shows a single level of the atlas according to its state in `mergeData.mergeUnlockAtlas`.
 * `onData` rebuilds the content from that state, and `claimReward` asks the server for the reward,
 * stores the reply and runs `onData` again.
 */
import { claim } from "#core/flows/claim.ts";
import { ComRewardType } from "#core/flows/ViewManager.ts";
import { colours, Fit, Line, TextButton } from "#core/kit/index.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Node, use } from "#engine";
import { mergeData, refreshData } from "../model/mergeData.ts";
import { idOf } from "../rules/items.ts";
import type { MergeItem, MergeItemInfo } from "../rules/types.ts";
import { LevelTile } from "./LevelTile.tsx";

export const cellSize: [number, number] = [134, 186];

/** A level in the atlas: hidden, found with a reward to claim, or shown. */
export class MergeAtlasItem extends BaseItem<MergeItemInfo & MergeItem> {
  override render() {
    return <Node size={cellSize} />;
  }

  override onData() {
    // No entry counts as 0, a level not found yet. At 1 a reward waits: the tile is marked and
    // claims on a tap, but still hides the picture. Above 1 the picture and title appear.
    const state = mergeData.mergeUnlockAtlas[idOf(this.data)] ?? 0;
    this.node.removeChildren();
    const onClick = state === 1 ? () => this.claimReward() : undefined;
    this.node.add(<LevelTile item={this.data} isKnown={state > 1} isMarked={state === 1} y={28} onClick={onClick} />);
    if (state === 1)
      this.node.add(
        <TextButton
          name="BtnClaim"
          text="mail14"
          isSmall
          size={[128, 60]}
          y={-66}
          onClick={() => this.claimReward()}
        />,
      );
    if (state > 1)
      this.node.add(
        <Line
          name="Title"
          string={this.data.title}
          y={-60}
          fontSize={24}
          color={colours.text}
          components={[use(Fit, { width: 130 })]}
        />,
      );
  }

  private claimReward() {
    claim(
      ServerMsg.merge_unlock_atlas_rewards,
      { id: idOf(this.data) },
      {
        style: ComRewardType.comReward3,
        onReply: (reply) => {
          // The reply has to be stored first, because `onData` reads the state from `mergeData`.
          // The item may be gone by the time the reply comes, hence the check.
          refreshData(reply);
          if (this.isValid) this.onData();
        },
      },
    );
  }
}
