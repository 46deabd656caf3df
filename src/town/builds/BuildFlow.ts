import { EventConst } from "#core/tables/EventConst.ts";
import { type Handlers, IslandPart } from "../island/IslandPart.ts";
import { openBuilds } from "./openBuilds.ts";

/** Opens the view of the next building step on request. */
export class BuildFlow extends IslandPart {
  override readonly requests: Handlers = { [EventConst.IslandOpenBuilds]: openBuilds };
}
