import { clock } from "#engine";
import { SoundManager } from "../../sound/SoundManager.ts";
import { SoundType } from "../../sound/SoundType.ts";

/** The least time between two ticks, in milliseconds; at full speed they would blur into a buzz. */
const tickGap = 70;

/** The sounds of a wheel or a running light; an empty path is silent. */
export class DrawSounds {
  private nextTick = 0;

  constructor(
    private tickSound: string = SoundType.goldwash_lottery,
    private endSound: string = SoundType.pet_lottery_end,
  ) {}

  tick() {
    if (clock.now < this.nextTick) return;
    this.nextTick = clock.now + tickGap;
    SoundManager._ins.playEffect(this.tickSound);
  }

  end() {
    SoundManager._ins.playEffect(this.endSound);
  }
}
