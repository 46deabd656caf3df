import { Ground } from "#core/kit/index.ts";
import { IslandCover } from "#core/view/IslandCover.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { type Children, fill, Node, use } from "#engine";
import { smashImages } from "../model/PetSmashProxy.ts";

/** The sky behind the league and its fights. It hides the island, the main buttons and the resource bar. */
export const Backdrop = ({ children }: { children?: Children }) => (
  <Node margins={fill} touch={{}} components={[use(MenuCover, { isWhole: true }), use(IslandCover)]}>
    <Ground src={`${smashImages}image/sky`} />
    {children}
  </Node>
);
