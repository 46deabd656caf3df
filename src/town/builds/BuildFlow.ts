import { EventConst } from "#core/tables/EventConst.ts";
import { type Handlers, IslandPart } from "../island/IslandPart.ts";
import { openBuilds } from "./openBuilds.ts";

/** Leads the player from one step of building to the next, whoever asks for it. */
export class BuildFlow extends IslandPart {
  override readonly requests: Handlers = { [EventConst.IslandOpenBuilds]: openBuilds };
}
