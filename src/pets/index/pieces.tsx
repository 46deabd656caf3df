/*
 * Holds what the views of the index share: the face and emblem of an achievement, numbered text
 * values, the prize cell and the claim. `claimPrize` takes over the reply before it announces the
 * new track, so the views redraw from fresh data.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { RewardCell } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { firstReward } from "#core/utils/rewards.ts";
import { Node, type NodeProps, Sprite } from "#engine";
import { getAchievementBaseIcon, getAchievementIcon, takePetDots } from "../model/PetsProxy.ts";
import type { AchievementFace, PetBookScoreRow } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Events {
    /**
     * Undefined when the reply brings no track; `PetsDexView` still redraws then, while the
     * preview does nothing.
     */
    RefreshPetScoreData: PetBookScoreRow[] | undefined;
  }
}

/**
 * Its second icon number is 0, for which `Emblem` draws no frame.
 */
const covered: AchievementFace = { name: "ui_pets188", icon: [0, 0] };

/** A hidden achievement shows nothing of itself until its first task is done. */
export const faceOf = (face: AchievementFace | undefined, isHidden: boolean, step: number, done: number) =>
  !face || (isHidden && step === 1 && done === 0) ? covered : face;

export const Emblem = ({ icon: [picture, frame], ...place }: NodeProps & Pick<AchievementFace, "icon">) => (
  <Node name="Emblem" {...place}>
    {frame !== 0 && <Sprite src={getAchievementBaseIcon(frame)} />}
    <Sprite src={getAchievementIcon(picture)} fit={[124, 124]} />
  </Node>
);

/**
 * Numbers the values from 1, as the texts expect: "a" and "b" become 1: "a" and 2: "b".
 */
export const valuesOf = <T,>(values: T[]) => Object.fromEntries(values.map((value, index) => [index + 1, value]));

/**
 * A row may hold several rewards, but the cell shows the first.
 */
export function PrizeCell({ row, ...place }: NodeProps & { row: PetBookScoreRow }) {
  const { type, cnt } = firstReward(row.rewards);
  return <RewardCell data={{ type, cnt }} {...place} />;
}

export function claimPrize({ id }: PetBookScoreRow, takeScore?: (score: number) => void) {
  claim(
    ServerMsg.pet_book_score_got,
    { id },
    {
      onReply: ({ petDot, score, scoreConfig }) => {
        takePetDots(petDot);
        // A missing or zero score leaves the old one. The preview passes no `takeScore`, so a
        // claim there stores no score.
        if (score) takeScore?.(score);
        EventCenter.dispatchEvent(EventConst.RefreshPetScoreData, scoreConfig);
      },
      onShown: () => {
        EventCenter.dispatchEvent(EventConst.RefreshPets);
        EventCenter.dispatchEvent(EventConst.RefreshDiamond);
      },
    },
  );
}
