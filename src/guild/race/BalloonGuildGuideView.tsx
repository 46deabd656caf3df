/*
 * Plays a short guide in which a talking figure explains the race or the gold wash, one step at a
 * time. The figure slides in, then talk fills the bubble for the current step, shows it, speaks
 * and brings up a button. Next hides both and runs talk again for the following step; Finish sets
 * the guide's step to 1 and closes. The methods share step and the bubble and button nodes, which
 * are built once and reused for each step.
 */
import { Celebration, colours, Ground, Name, TextButton } from "#core/kit/index.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { services } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { Global } from "#core/state/Global.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Layout, Node, RichText, Skeleton, Sprite, stopTweens, tween } from "#engine";
import { racePicture } from "./pictures.ts";

declare module "#core/feature.ts" {
  interface Views {
    BalloonGuildGuideView: { type: "goldWash" } | undefined;
  }
}

/** Text keys and voice lines end in the step's number, from 1. */
const stories = {
  race: {
    guide: GuideEventType.GuideBalloonGuild,
    titles: ["guildMatch92", "guildMatch93", "guildMatch94", "guildMatch95"],
    text: "guide_guildMatch",
    voice: "guide_guildMatch",
  },
  goldWash: {
    guide: GuideEventType.GuideGuildGoldWash,
    titles: ["guildGoldWash79", "guildGoldWash79", "guildGoldWash79"],
    text: "guild_guildgoldwash_",
    voice: "guide_goldwash",
  },
} as const;

/**
 * The place where the figure comes to rest: it starts one width further left, at -225 - 300 =
 * -525, and slides to -225.
 */
const figure = { x: -225, width: 300 };

/** Introduces the race, or the map battle, at the first visit. */
export class BalloonGuildGuideView extends BaseView<"BalloonGuildGuideView"> {
  /**
   * Counts from 0 as the index into the titles, while texts, voices and pictures use step + 1.
   */
  private step = 0;
  private figure!: Skeleton;
  private panel!: Sprite;
  private title!: Label;
  private words!: RichText;
  private bubble = (
    <Node x={-150} y={-130} scale={0}>
      <Layout type="column" align="center" width={540} padding={32} spacing={16} anchor={[0.24, 0]}>
        <Ground src="image/kit/info" />
        <Name name="Title" ref={(label) => (this.title = label)} fontSize={40} />
        <Sprite ref={(sprite) => (this.panel = sprite)} size={[476, 280]} />
        <RichText
          ref={(text) => (this.words = text)}
          fontSize={30}
          lineHeight={44}
          maxWidth={470}
          color={colours.text}
          align="left"
          isOnLight
        />
      </Layout>
      <Sprite src="image/kit/info_tail" y={-13} />
    </Node>
  );
  private next = <TextButton name="BtnNext" text="guide_guildMatch5" colour="orange" onClick={() => this.goOn()} />;
  private finish = <TextButton name="BtnFinish" text="guide_guildMatch6" onClick={() => this.complete()} />;
  private buttons = (
    <Node x={140} y={-380} scale={0}>
      {[this.next, this.finish]}
    </Node>
  );

  private get story() {
    return stories[this.data?.type ?? "race"];
  }

  override render() {
    return (
      <Celebration>
        <Skeleton
          ref={(skeleton) => (this.figure = skeleton)}
          src="spine/guide/talker"
          animation="animation"
          x={figure.x - figure.width}
          y={-580}
        />
        {[this.bubble, this.buttons]}
      </Celebration>
    );
  }

  override async onEffectComplete() {
    this.panel.node.active = this.story === stories.race;
    await tween(this.figure.node).to(0.3, { x: figure.x }).played();
    await this.talk();
  }

  /**
   * The title count sets the length: the race has four, so step 3 is the last. A fifth race step
   * would need another text prefix, as guide_guildMatch5 and guide_guildMatch6 are the button
   * labels.
   */
  private async talk() {
    const { step, story } = this;
    const isLast = step === story.titles.length - 1;
    this.title.text = story.titles[step]!;
    this.words.text = `${story.text}${step + 1}` as TextKey;
    this.panel.src = racePicture(`guide/panel_${step + 1}`);
    this.next.active = !isLast;
    this.finish.active = isLast;
    await tween(this.bubble).to(0.3, { scale: 1 }, "backOut").played();
    SoundManager._ins.playEffect(`sound/guide/${Global.language}/${story.voice}${step + 1}`, { exclusive: true });
    this.figure.play("talk", { next: "animation" });
    // Not awaited, so talk ends while the buttons are still waiting out their 1.5 seconds.
    tween(this.buttons).delay(1.5).to(0.3, { scale: 1 }, "backOut").start();
  }

  private async goOn() {
    // Touches stay covered until the next step is on show, and the finally block lifts the cover
    // even if a tween or talk throws.
    const uncover = coverTouches(this);
    try {
      this.step++;
      // A tap can come while the buttons still grow; left running, that tween would scale them up
      // again.
      stopTweens(this.buttons);
      this.buttons.scale = 0;
      await tween(this.bubble).to(0.3, { scale: 0 }, "backIn").played();
      await this.talk();
    } finally {
      uncover();
    }
  }

  private complete() {
    services.setGuideStep?.(this.story.guide, 1);
    this.close();
  }
}
