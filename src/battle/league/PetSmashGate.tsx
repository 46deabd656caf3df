/*
 * Swaps between an open and a locked button for the league. Both are tapped through the same
 * `enter`, so the gate refuses nothing itself and leaves that to the trip. The lock is looked up
 * in `onEnable`, not in `render`, so an unlock shows the next time the gate is enabled.
 */
import { DataProxy } from "#core/flows/DataProxy.ts";
import { HudButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { Component, Node, Sprite } from "#engine";
import { isLeagueLocked } from "./enter.ts";

const icon = "image/main/petSmash";
const enter = () => DataProxy.gotoAimNew("petFight", { noCloseView: true });

/** The league's button on the dice board; until it is unlocked, with a padlock and the pets that it needs. */
export class PetSmashGate extends Component {
  private button = <HudButton name="BtnPetSmash" icon={icon} text="ui_pets274" dot="petSmash" onClick={enter} />;
  private locked = <Node />;

  override render() {
    return (
      <Node size={[110, 122]}>
        {this.button}
        {this.locked}
      </Node>
    );
  }

  override onEnable() {
    const { unlockNeedPet } = LoginData.activity.petFight ?? {};
    const isLocked = isLeagueLocked();
    this.button.active = !isLocked;
    // The locked face is built anew each time, with the current number of pets; the old one must
    // go even when the league is now open.
    this.locked.removeChildren();
    if (!isLocked) return;
    const face = <HudButton icon={icon} text="ui_petSmashNeed" values={{ 1: unlockNeedPet ?? "" }} onClick={enter} />;
    face.find("Icon")!.grey = true;
    face.add(<Sprite src="image/main/pet_Icon" x={-36} y={-14} fit={[34, 34]} />);
    face.add(<Sprite src="image/kit/lock" x={34} y={40} fit={[36, 36]} />);
    this.locked.add(face);
  }
}
