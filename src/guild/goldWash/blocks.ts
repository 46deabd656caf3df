import { ViewType } from "#core/tables/ViewType.ts";
import { formatNumAccuracy, formatNumKeep, toPercent } from "#core/utils/numbers.ts";
import { openView } from "#core/view/openView.ts";
import { goldWashState, isOwnBlock } from "./GuildGoldWashCtl.ts";
import type { GoldWashBlockRecord } from "./wire.ts";

export const configOf = ({ base }: GoldWashBlockRecord) => goldWashState().blockConfig[base[4]]!;

export const blockNumber = ({ base }: GoldWashBlockRecord) => `No.${base[0]}`;

/** A fraction in percent, cut to exactly two decimals: "1.25%". */
export const formatPercent = (fraction: number) => `${formatNumKeep(toPercent(fraction), 2)}%`;

/** A fraction in percent, cut to one decimal. */
export const cutPercent = (fraction: number) => formatNumAccuracy(toPercent(fraction), 1);

/** Only a neighbour of one of the guild's blocks can be attacked. */
export const isWithinReach = ({ near }: GoldWashBlockRecord) =>
  near.map((id) => goldWashState().map[id]).some((block) => block && isOwnBlock(block));

export const openBlock = (cellData: GoldWashBlockRecord) =>
  openView(isOwnBlock(cellData) ? ViewType.GuildGoldWashInfoView : ViewType.GuildGoldWashOccupyView, { cellData });
