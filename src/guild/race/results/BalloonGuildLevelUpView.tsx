/*
 * Plays the closing scene of a race: base, emblem and ribbon enter together, the emblem changes if
 * the guild has moved between grades, and the view hides itself at the end. onEffectComplete runs
 * the main sequence and uses the emblem's clips as its clock, while showMove plays the badge
 * beside it. The view's data hold the grade left behind, and balloon.Data the grade reached.
 */
import { Caption, Celebration, colours } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { guard, Label, Node, Skeleton, Sprite, tween } from "#engine";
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
  [GradeStatus.LevelUp]: { text: "guildMatch63", sound: SoundType.balloon_level_up },
  [GradeStatus.LevelDown]: { text: "guildMatch64", sound: SoundType.balloon_level_down },
} as const;

const fade = (node: Node, opacity: number) => tween(node).to(0.2, { opacity });

/** Plays animations once each, one after another. */
async function playAll(skeleton: Skeleton, names: string[]) {
  for (const name of names) await skeleton.played(name);
}

/**
 * For grade 3 with "open" and "loop" this gives icon03_open and icon03_loop. The zero is literal,
 * so the number has two digits only for grades below 10.
 */
const emblemClips = (grade: number, ...phases: string[]) => phases.map((phase) => `icon0${grade}_${phase}`);

/**
 * Closes the old emblem first, then brings in the new one while the name changes beside it. The
 * fade is not awaited: the name needs 0.2 seconds to vanish, gets its new text while it cannot be
 * seen, and needs 0.2 seconds to return.
 */
async function changeEmblem(emblem: Skeleton, name: Node, from: number, to: number) {
  await playAll(emblem, emblemClips(from, "close"));
  fade(name, 0)
    .call(() => (name.getComponent(Label)!.text = gradeName(to)))
    .to(0.2, { opacity: 255 })
    .start();
  await playAll(emblem, emblemClips(to, "open", "loop", "close"));
}

/** Plays the guild's place in a race that has ended, and its move between grades; then it closes by itself. */
export class BalloonGuildLevelUpView extends BaseView<"BalloonGuildLevelUpView"> {
  private scene = <Node />;

  override render() {
    return <Celebration>{this.scene}</Celebration>;
  }

  override onOpen() {
    // onEffectComplete adds a new set of skeletons each time, so whatever an earlier opening left
    // in the scene has to go first.
    this.scene.removeChildren();
  }

  override async onEffectComplete() {
    const { grade, rank, status } = this.data;
    const hasMoved = status !== GradeStatus.None;
    const base = this.addSkeleton("result_base");
    // Started without waiting, so the badge and the arrow play alongside the emblem and do not
    // hold up the clips below.
    if (hasMoved) guard(() => this.showMove(status));
    const emblem = this.addSkeleton("result_emblem");
    const ribbon = this.addSkeleton("result_ribbon");
    const name = <Caption name="Grade" text={gradeName(grade)} fontSize={44} outlineColor={colours.purpleEdge} />;
    const place = (
      <Caption text="guildMatch17" values={{ 1: rank }} fontSize={48} outlineColor={colours.orangeEdge} opacity={0} />
    );
    base.point("images/saiqu").add(name);
    ribbon.point("images/mc1").add(place);
    base.play("dizuo_open", { next: "dizuo_loop" });
    ribbon.play("mc_open", { next: "mc_loop" });
    fade(place, 255).start();
    // Without a move, the second round leaves time to read the place.
    await playAll(emblem, emblemClips(grade, ...(hasMoved ? ["open", "loop"] : ["loop", "loop"])));
    // The emblem's clips have ended by now. The ribbon and the place leave before the emblem
    // changes, and neither is waited for.
    ribbon.play("mc_close");
    fade(place, 0).start();
    if (hasMoved) await changeEmblem(emblem, name, grade, balloon.Data.grade);
    // The base's closing clip is awaited, since hiding at once would cut it off.
    await base.played("dizuo_close");
    this.hide();
  }

  private addSkeleton(name: string) {
    return this.scene.add(<Skeleton src={raceSkeleton(name)} />).getComponent(Skeleton)!;
  }

  /**
   * badges has no entry for None, so the parameter's type shuts it out; the check of hasMoved in
   * the caller narrows status to fit.
   */
  private async showMove(status: keyof typeof badges) {
    const { text, sound } = badges[status];
    const badge = this.scene.add(
      <Sprite name="Badge" src="image/kit/title_banner" size={[500, 128]} y={420} scale={0}>
        <Caption text={text} fontSize={48} y={10} outlineColor={colours.orangeEdge} />
      </Sprite>,
    );
    SoundManager._ins.playEffect(sound);
    tween(badge).delay(0.5).to(0.3, { scale: 1 }, "backOut").start();
    // After a move down the badge stays until the view hides. Only a move up goes on to the arrow,
    // and shrinks the badge once both arrow clips have ended.
    if (status !== GradeStatus.LevelUp) return;
    await playAll(this.addSkeleton("result_arrow"), ["jiantou_open", "jiantou_close"]);
    tween(badge).to(0.2, { scale: 0 }, "backIn").start();
  }
}
