import { type Children, type NodeProps, Sprite } from "#engine";
import { goldWashImages } from "../pictures.ts";

/** The ground of a prize, in the colour of its grade (1 to 5). */
export const GradeTile = ({ rare, ...rest }: NodeProps & { rare: number; children?: Children }) => (
  <Sprite src={`${goldWashImages}guildGoldWashOtherInfo/reward_bg_${rare}`} {...rest} />
);
