import { Caption } from "#core/kit/index.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { Component, fill, Node } from "#engine";

/** The player's id and the client's version, always on screen so that screenshots for support show them. */
export class UserID extends Component {
  override render() {
    return (
      <Node margins={fill}>
        <Caption
          name="Id"
          string={`UID:${LoginData.uid} v:${Global.version}`}
          fontSize={16}
          outlineWidth={2}
          opacity={170}
          margins={{ left: 24, bottom: 0 }}
        />
      </Node>
    );
  }
}
