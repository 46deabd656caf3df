import { ViewType } from "#core/tables/ViewType.ts";
import { formatNumAccuracy } from "#core/utils/numbers.ts";
import { openView } from "#core/view/openView.ts";
import { goldWashState, isOwnBlock } from "./GuildGoldWashCtl.ts";
import type { GoldWashBlockRecord } from "./wire.ts";

export const configOf = ({ base }: GoldWashBlockRecord) => goldWashState().blockConfig[base[4]]!;

export const blockNumber = ({ base }: GoldWashBlockRecord) => `No.${base[0]}`;

/** A fraction in percent, without binary noise: 0.07 gives 7. */
export const exactPercent = (fraction: number) => Number((fraction * 100).toPrecision(12));

/** The same cut to one decimal, never raised. */
export const cutPercent = (fraction: number) => formatNumAccuracy(exactPercent(fraction), 1);

/** Only a neighbour of one of the guild's blocks can be attacked. */
export const isWithinReach = ({ near }: GoldWashBlockRecord) =>
  near.map((id) => goldWashState().map[id]).some((block) => block && isOwnBlock(block));

export const openBlock = (cellData: GoldWashBlockRecord) =>
  openView(isOwnBlock(cellData) ? ViewType.GuildGoldWashInfoView : ViewType.GuildGoldWashOccupyView, { cellData });
