import { Node, Skeleton, Sprite, tween } from "#engine";
import { BaseView } from "../../view/BaseView.ts";
import { Celebration } from "../Celebration.tsx";

interface PetBoxData {
  /** Which box: `comIcon_petBox1` to 3. */
  type: string;
  /** The pet that is in it; the next view shows it. */
  data: { jumpAni?: boolean };
}

const boxes: Record<string, string> = { 2: "gift", 3: "gift_gold" };

/** A box shakes, opens, and is gone. A tap skips it, and the pet's own entrance too. */
export class SpinePetBox extends BaseView<PetBoxData> {
  private box!: Skeleton;

  override render() {
    const rays = <Sprite src="image/kit/rays" size={[820, 820]} y={60} />;
    tween(rays).by(14, { angle: -360 }).repeat().start();
    return (
      <Celebration onTap={() => this.skip()}>
        <Node y={-60}>
          {rays}
          <Skeleton ref={(box) => (this.box = box)} scale={2.2} />
        </Node>
      </Celebration>
    );
  }

  override onOpen() {
    const number = /comIcon_petBox(\d)/.exec(this.data.type)?.[1] ?? "1";
    this.box.src = `spine/common/${boxes[number] ?? "gift_blue"}`;
    this.box.play("ready", { onEnd: () => this.box.play("open", { onEnd: () => this.close() }) });
  }

  private skip() {
    this.data.data.jumpAni = true;
    this.close();
  }
}
