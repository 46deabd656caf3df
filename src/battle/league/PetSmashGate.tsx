import { DataProxy } from "#core/flows/DataProxy.ts";
import { HudButton } from "#core/kit/index.ts";
import { Component } from "#engine";

/** The league's button on the dice board. */
export class PetSmashGate extends Component {
  override render() {
    const enter = () => DataProxy.gotoAimNew("petFight", { noCloseView: true });
    return <HudButton name="BtnPetSmash" icon="image/main/petSmash" text="ui_pets274" dot="petSmash" onClick={enter} />;
  }
}
