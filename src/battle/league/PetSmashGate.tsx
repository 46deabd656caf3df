import { DataProxy } from "#core/flows/DataProxy.ts";
import { HudButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { Component, Sprite } from "#engine";

/** The league's button on the dice board. */
export class PetSmashGate extends Component {
  private lock = <Sprite src="image/kit/lock" x={32} y={38} fit={[44, 44]} />;

  override render() {
    const enter = () => DataProxy.gotoAimNew("petFight", { noCloseView: true });
    const button = (
      <HudButton name="BtnPetSmash" icon="image/main/petSmash" text="ui_pets274" dot="petSmash" onClick={enter} />
    );
    button.add(this.lock);
    return button;
  }

  override onEnable() {
    const isLocked = !LoginData.activity.petFight?.unlock;
    this.lock.active = this.node.find("Icon")!.grey = isLocked;
  }
}
