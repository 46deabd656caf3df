/*
 * Shows the guild's boss while the tab is enabled and rebuilds the whole scene when new data calls
 * for it. `onEnable` follows the shared `octopus` record, draws, and starts the music and a
 * repeating growl. `draw` replaces the scene and sets the `arrival` deadline from the record's
 * `remain`; when that ends, the scene shows the arrival and the record is read again.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { Shows } from "#core/data/served.ts";
import { hold } from "#core/kit/locks/hold.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { fill, Node, use } from "#engine";
import { GuildBaseView } from "../GuildBaseView.ts";
import { askAsMember } from "../guild.ts";
import { guildOctopusData, isBossDefeated, octopus } from "./record.ts";
import { BossScene } from "./scene/BossScene.tsx";
import type { GuildOctopusRecord } from "./wire.ts";

const voiceSeconds = { first: 1, every: 20 };

/** The guild's boss tab. Its scene lives only while the tab shows, so leaving ends a roll with all its covers. */
export class GuildOctopusNode extends GuildBaseView {
  private scene?: BossScene;
  private renewals = use(Shows<GuildOctopusRecord>);

  private arrival = new Deadline({
    owner: this,
    onEnd: () => {
      // Set at once, without waiting for the read, because `growl` stays silent while `remain` is
      // above 0.
      guildOctopusData.remain = 0;
      this.scene?.showArrival();
      octopus.read();
    },
  });

  override render() {
    return <Node name="Boss" margins={fill} />;
  }

  protected override read() {
    return askAsMember("/guild/octopus/show", {});
  }

  override onLoad() {
    this.node.addComponent(this.renewals);
  }

  override onEnable() {
    // While the scene reports `isAimedWell`, a renewal leaves it standing; otherwise, or with no
    // scene yet, everything is drawn anew.
    this.renewals.follow(octopus, () => this.scene?.isAimedWell || this.draw());
    this.draw();
    hold(this, SoundManager._ins.playBackground(SoundType.octopus_sea));
    this.schedule(this.growl, voiceSeconds.every, Number.POSITIVE_INFINITY, voiceSeconds.first);
  }

  override onDisable() {
    this.arrival.stop();
    this.scene?.node.destroy();
  }

  override draw() {
    this.scene?.node.destroy();
    this.arrival.set(guildOctopusData.remain, octopus.value ?? undefined);
    const play = (roll: Promise<unknown>) => this.until(roll);
    this.node.add(<BossScene ref={(scene) => (this.scene = scene)} arrival={this.arrival} play={play} />);
    // Relies on the ref having set `scene` during `add`.
    this.scene!.begin();
  }

  private growl = () => {
    if (!isBossDefeated() && guildOctopusData.remain <= 0) SoundManager._ins.playEffect(SoundType.octopus_anim_free);
  };
}
