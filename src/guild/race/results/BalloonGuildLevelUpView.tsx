import { Caption, Celebration, colours } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Label, Node, Skeleton, Sprite, tween } from "#engine";
import { balloon } from "../BalloonGuildProxy.ts";
import { gradeName, raceSkeleton } from "../pictures.ts";
import type { RaceResult } from "../wire.ts";
import { GradeStatus } from "../wireKinds.ts";

declare module "#core/feature.ts" {
  interface Views {
    BalloonGuildLevelUpView: RaceResult;
  }
}

const badges = {
  [GradeStatus.LevelUp]: {
    text: "guildMatch63",
    ribbon: "red",
    edge: colours.redEdge,
    sound: SoundType.balloon_level_up,
  },
  [GradeStatus.LevelDown]: {
    text: "guildMatch64",
    ribbon: "blue",
    edge: colours.blueEdge,
    sound: SoundType.balloon_level_down,
  },
};

const fade = (node: Node, opacity: number) => tween(node).to(0.2, { opacity });

/** Plays animations once each, one after another. */
function playAll(skeleton: Skeleton, [first, ...rest]: string[], done: () => void) {
  if (first) skeleton.play(first, { onEnd: () => playAll(skeleton, rest, done) });
  else done();
}

const emblemClips = (grade: number, ...phases: string[]) => phases.map((phase) => `icon0${grade}_${phase}`);

/** Plays the guild's place in a race that has ended, and its move between grades; then it closes by itself. */
export class BalloonGuildLevelUpView extends BaseView<"BalloonGuildLevelUpView"> {
  private scene = <Node />;
  private base!: Skeleton;
  private ribbon!: Skeleton;
  private emblem!: Skeleton;
  private place!: Node;
  private grade!: Node;

  override render() {
    return <Celebration>{this.scene}</Celebration>;
  }

  override onOpen() {
    this.scene.removeChildren();
  }

  override onEffectComplete() {
    const { grade, rank, status } = this.data;
    this.base = this.addSkeleton("result_base");
    if (status !== GradeStatus.None) this.showMove(status);
    this.emblem = this.addSkeleton("result_emblem");
    this.ribbon = this.addSkeleton("result_ribbon");
    this.grade = <Caption name="Grade" text={gradeName(grade)} fontSize={44} outlineColor={colours.purpleEdge} />;
    this.place = (
      <Caption text="guildMatch17" values={{ 1: rank }} fontSize={48} outlineColor={colours.orangeEdge} opacity={0} />
    );
    this.base.point("images/saiqu").add(this.grade);
    this.ribbon.point("images/mc1").add(this.place);
    this.base.play("dizuo_open", { next: "dizuo_loop" });
    this.ribbon.play("mc_open", { next: "mc_loop" });
    fade(this.place, 255).start();
    if (status === GradeStatus.None) playAll(this.emblem, emblemClips(grade, "loop"), () => this.endShow());
    else playAll(this.emblem, emblemClips(grade, "open", "loop"), () => this.changeEmblem(grade, balloon.Data.grade));
  }

  private addSkeleton(name: string) {
    return this.scene.add(<Skeleton src={raceSkeleton(name)} />).getComponent(Skeleton)!;
  }

  private showMove(status: keyof typeof badges) {
    const { text, ribbon, edge, sound } = badges[status];
    const badge = this.scene.add(
      <Sprite name="Badge" src={`image/kit/ribbon_${ribbon}`} size={[460, 96]} y={390} scale={0}>
        <Caption text={text} fontSize={42} y={8} outlineColor={edge} />
      </Sprite>,
    );
    SoundManager._ins.playEffect(sound);
    tween(badge).delay(0.5).to(0.3, { scale: 1 }, "backOut").start();
    if (status !== GradeStatus.LevelUp) return;
    const shrink = () => tween(badge).to(0.2, { scale: 0 }, "backIn").start();
    playAll(this.addSkeleton("result_arrow"), ["jiantou_open", "jiantou_close"], shrink);
  }

  private changeEmblem(from: number, to: number) {
    this.closeRibbon();
    playAll(this.emblem, emblemClips(from, "close"), () => {
      fade(this.grade, 0)
        .call(() => (this.grade.getComponent(Label)!.text = gradeName(to)))
        .to(0.2, { opacity: 255 })
        .start();
      playAll(this.emblem, emblemClips(to, "open", "loop", "close"), () => this.endShow());
    });
  }

  private closeRibbon() {
    // Played a second time, the ribbon would flash up again.
    if (this.place.opacity === 0) return;
    this.ribbon.play("mc_close");
    fade(this.place, 0).start();
  }

  private endShow() {
    this.closeRibbon();
    this.base.play("dizuo_close", { onEnd: () => this.hide() });
  }
}
