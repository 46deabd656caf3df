import { Node, Skeleton } from "#engine";
import { Celebration, Rays } from "../../kit/panels/Celebration.tsx";
import { BaseView } from "../../view/BaseView.ts";
import type { RevealedPet } from "./petRewards.ts";

interface PetBoxData {
  /** Which box: `comIcon_petBox1` to 5. */
  type: string;
  /** The pet that is in it; the next view shows it. */
  data: RevealedPet;
}

declare module "#core/feature.ts" {
  interface Views {
    SpinePetBox: PetBoxData;
  }
}

/** The opening of a pet box. A tap skips it, and the pet's entrance too. */
export class SpinePetBox extends BaseView<"SpinePetBox"> {
  private box!: Skeleton;

  override render() {
    return (
      <Celebration onTap={() => this.skip()}>
        <Node y={-60}>
          <Rays side={820} y={60} />
          <Skeleton ref={(box) => (this.box = box)} scale={1.7} />
        </Node>
      </Celebration>
    );
  }

  override onOpen() {
    const number = /comIcon_petBox([1-5])/.exec(this.data.type)?.[1] ?? "1";
    this.box.src = `spine/pets/box${number}`;
    this.box.play("ready", { onEnd: () => this.box.play("open", { onEnd: () => this.close() }) });
  }

  private skip() {
    this.data.data.jumpAni = true;
    this.close();
  }
}
