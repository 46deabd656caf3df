import { Deadline } from "#core/data/Deadline.ts";
import { hold } from "#core/kit/locks/hold.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { fill, Node, use } from "#engine";
import { GuildBaseView } from "../GuildBaseView.ts";
import { KeepFresh } from "../KeepFresh.ts";
import { guildOctopusData, isBossDefeated } from "./record.ts";
import { fetchBoss } from "./requests.ts";
import { BossScene } from "./scene/BossScene.tsx";

const voiceSeconds = { first: 1, every: 20 };

/** The guild's boss tab. Its scene lives only while the tab shows, so leaving ends a roll with all its covers. */
export class GuildOctopusNode extends GuildBaseView {
  private scene?: BossScene;

  private arrival = new Deadline({
    owner: this,
    onEnd: () => {
      guildOctopusData.remain = 0;
      this.scene?.showArrival();
    },
    reread: (ended) => {
      const redraw = () => {
        ended(true);
        if (this.isRunning) this.draw();
      };
      fetchBoss(redraw, () => ended(false));
    },
  });

  override render() {
    const keepFresh = use(KeepFresh, { fetch: fetchBoss, redraw: () => this.draw() });
    return <Node name="Boss" margins={fill} components={[keepFresh]} />;
  }

  override fetch(done: () => void, failed: () => void) {
    fetchBoss(done, failed);
  }

  override onEnable() {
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
    this.arrival.set(guildOctopusData.remain);
    this.node.add(<BossScene ref={(scene) => (this.scene = scene)} arrival={this.arrival} />);
    this.scene!.begin();
  }

  private growl = () => {
    if (!isBossDefeated() && guildOctopusData.remain <= 0) SoundManager._ins.playEffect(SoundType.octopus_anim_free);
  };
}
