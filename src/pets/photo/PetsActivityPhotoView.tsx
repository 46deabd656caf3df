/*
 * Runs the photo event: it shows the wall, the album and the gift track, and sends the requests to
 * hang a photo or claim a gift. Both replies pass through `take`, which merges them into
 * `this.data`, and are then drawn by `show`, provided that the view is still running. The album is
 * refreshed separately, because a photo must fly out of its old cell before the cells change. The
 * score last drawn is kept in `pet.PetPhotoScore`, from which the track counts up to the new one.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { claim, submit } from "#core/flows/claim.ts";
import { MilestoneBar } from "#core/kit/claims/MilestoneBar.tsx";
import {
  Caption,
  colours,
  Ground,
  IconButton,
  Line,
  Name,
  Panel,
  pointsOut,
  TextButton,
  TimeLabel,
} from "#core/kit/index.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { listRow } from "#core/kit/panels/listRow.tsx";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { copyObject } from "#core/utils/StaticFunc.ts";
import { formatEventLeft } from "#core/utils/times.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { Button, type Label, Layout, Node, Sprite, stopTweens, tween, use } from "#engine";
import { getPetImage, pet, takePetDots } from "../model/PetsProxy.ts";
import { PetsActivityPhotoItem, PhotoWall, photoImages, photoSize, wallPlace } from "./PhotoWall.tsx";
import type { PetPhoto, PetPhotoData } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    PetsActivityPhotoView: PetPhotoData;
  }
}

/**
 * Status 2, replace, needs no name here: it is what remains when neither of these matches, with
 * the button coloured and its words `ui_pets201`.
 */
const status = { add: 1, nothing: 3 };

/** The photo event: new pets' photos go from the album onto the wall, and score along a track of gifts. */
export class PetsActivityPhotoView extends BaseView<"PetsActivityPhotoView"> {
  /**
   * The time label receives this very object in `render`, so `draw` sets it anew instead of
   * replacing it.
   */
  private eventEnd = new Deadline();
  private lucky!: Sprite;
  private wall!: PhotoWall;
  private emptyNote = (
    <Sprite src="image/kit/row" size={[560, 84]}>
      <Line text="ui_pets225" fontSize={28} color={colours.text} y={2} />
    </Sprite>
  );
  private wallCount!: Label;
  private level!: Label;
  private track!: MilestoneBar;
  private album!: BaseList<PetPhoto>;
  private addButton!: Node;
  private addWords!: Label;
  /** The tip and the flying photo. */
  private overlay = <Node />;

  override render() {
    const help = <IconButton kind="info" name="BtnHelp" onClick={() => openView(ViewType.PetsActivityPhotoHelpView)} />;
    const explainLucky = () => this.showTip(this.lucky.node, i18n.t("ui_pets197", { 1: this.data.luckyPetAdd }), -96);
    // Built before the panel because the album's photos point to it through `pointsOut`.
    this.addButton = (
      <TextButton name="BtnAdd" labelRef={(label) => (this.addWords = label)} y={-532} onClick={() => this.add()} />
    );
    return (
      <Panel title="ui_pets196" corner={help} onBack={() => this.hide()}>
        <Layout type="column" align="start" spacing={6} anchor={[0, 0.5]} width={480} x={-340} y={540}>
          <TimeLabel
            name="Time"
            font="Title"
            fontSize={30}
            color={colours.text}
            format={formatEventLeft}
            deadline={this.eventEnd}
          />
          <Line text="ui_pets198" fontSize={24} />
        </Layout>
        <Sprite
          name="BtnLucky"
          ref={(sprite) => (this.lucky = sprite)}
          fit={[96, 96]}
          x={262}
          y={558}
          components={[use(Button, { onClick: explainLucky })]}
        />
        <Name text="ui_pets222" fontSize={22} x={262} y={497} />
        <Sprite src={`${photoImages}board`} y={206}>
          {this.emptyNote}
          <PhotoWall
            name="Wall"
            ref={(wall) => (this.wall = wall)}
            onPhoto={(photo, node) => this.showTip(node, `+${photo.score}`, 100)}
          />
          <Sprite src="image/kit/level_plate" size={[120, 44]} y={-266}>
            <Caption
              name="WallCount"
              ref={(label) => (this.wallCount = label)}
              fontSize={26}
              outlineColor={colours.orangeEdge}
            />
          </Sprite>
        </Sprite>
        <MilestoneBar
          ref={(track) => (this.track = track)}
          width={690}
          y={-168}
          onClaim={(index) => this.claimGift(index)}
        />
        <Name name="Level" ref={(label) => (this.level = label)} fontSize={24} x={-296} y={-128} />
        <Node size={[700, 216]} y={-364}>
          <Ground src="image/kit/dialog_field" />
          <Name text="ui_pets200" fontSize={26} anchor={[0, 0.5]} x={-326} y={84} />
          <BaseList<PetPhoto>
            name="Album"
            ref={(list) => (this.album = list)}
            item={listRow(photoSize, (photo: PetPhoto) => (
              <PetsActivityPhotoItem photo={photo} components={[pointsOut(this.addButton)]} />
            ))}
            layoutType="horizontal"
            spacing={10}
            size={[660, 160]}
            y={-18}
          />
        </Node>
        {this.addButton}
        {this.overlay}
      </Panel>
    );
  }

  override onOpen() {
    // Removes a tip that was still showing when the view was last closed.
    this.overlay.removeChildren();
    this.album.scrollToIndex(0);
  }

  override draw() {
    const { luckyPet, endRemain, score } = this.data;
    this.lucky.src = getPetImage(luckyPet);
    this.eventEnd.set(endRemain, this.data);
    this.album.replaceAll(this.data.colPets);
    // Set before `show`, so that `showScore` finds no difference and draws the track at once,
    // without counting.
    pet.PetPhotoScore = score;
    this.show(false);
  }

  /**
   * Draws all but the album, which the callers refresh themselves: `add` still needs the old cells
   * while the photo flies.
   */
  private show(isAnimated: boolean) {
    const { wallPets, wallLimit, rewardsLevel } = this.data;
    this.emptyNote.active = wallPets.length + this.data.colPets.length === 0;
    this.wall.show(wallPets, isAnimated);
    this.wallCount.string = `${wallPets.length}/${wallLimit}`;
    this.addWords.text = this.data.status === status.add ? "ui_pets199" : "ui_pets201";
    this.addButton.grey = this.data.status === status.nothing;
    this.level.string = i18n.t("ui_pets39", { 1: rewardsLevel });
    this.showScore();
  }

  /** Counts from the score last drawn, so that each gift lights up as it is reached. */
  private showScore() {
    const { rewardsList, startScore, score } = this.data;
    // A copy for the tween to change, starting at the score that was last drawn.
    const counter = { score: pet.PetPhotoScore };
    // The track ends at the highest score that a gift needs; the 0 covers an empty list, for which
    // `Math.max` would give -Infinity.
    const end = Math.max(0, ...rewardsList.map(({ needScore }) => needScore));
    const gifts = rewardsList.map(({ needScore, rewards, got }) => ({ need: needScore, rewards, isGot: got }));
    // Stored before the counting starts, so the next call begins from this score even if the tween
    // is cut short.
    pet.PetPhotoScore = score;
    // An earlier count must stop first, or it would go on stepping the track that is drawn anew
    // below.
    stopTweens(this.track.node);
    this.track.show(counter.score, gifts, { start: startScore, end });
    if (counter.score === score) return;
    // The time grows with the share of the track that is covered: from 100 to 250 on a track
    // ending at 1000 takes 0.15 seconds. The cap of one second also catches an `end` of 0, where
    // the division gives Infinity.
    const seconds = Math.min(1, Math.abs(score - counter.score) / end);
    coverTouches(this, seconds);
    // Tied to the track's node, the same one that `stopTweens` is given above.
    tween(counter, this.track.node)
      .to(seconds, { score }, "linear", () => this.track.step(Math.round(counter.score)))
      .start();
  }

  /**
   * Merges a reply into the data and the red dots. It draws nothing, so it may also run after the
   * view has closed.
   */
  private take(reply: PetPhotoData) {
    const entry = LoginData.exploreActivity.petPhoto;
    copyObject(this.data, reply);
    takePetDots(reply.petDot);
    // Without a dot in the reply, the entry keeps its own and no refresh is announced.
    if (reply.petcollectDot === undefined) return;
    if (entry) entry.dot = reply.petcollectDot;
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
    EventCenter.dispatchEvent(EventConst.RefreshSelectWayItemRedPoint);
  }

  private add() {
    // The greyed button still takes taps, and answers with a tip instead of a request.
    if (this.data.status === status.nothing) return TipSuccess.show(i18n.t("ui_pets202"));
    const onReply = async (reply: PetPhotoData) => {
      // The cell must be found before `take`, while `colPets` still matches the cells on the
      // screen; afterwards the photo belongs to the wall.
      const cell = this.album.getItemByIndex(this.data.colPets.findIndex(({ id }) => id === reply.upId));
      this.take(reply);
      // The reply counts even if the player has left; only the drawing is skipped.
      if (!this.isRunning) return;
      this.show(true);
      // The album waits for the flight to end, and until then shows a gap where the photo was.
      if (cell) await this.until(this.fly(cell, reply));
      this.album.replaceAll(this.data.colPets);
      const returned = this.album.getItemByIndex(this.data.colPets.findIndex(({ id }) => id === reply.downId));
      // The photo that came down from the wall pops up in its new cell, but only if another has
      // flown up.
      if (cell && returned) tween(returned).set({ scale: 0 }).to(0.2, { scale: 1 }).start();
    };
    submit(ServerMsg.pet_collect_put_on_wall, {}, { onReply });
  }

  /** Lifts the photo out of its album cell, shows it large, and hangs it on the wall. */
  private async fly(cell: Node, { upId }: PetPhotoData) {
    const { wallPets } = this.data;
    const index = wallPets.findIndex(({ id }) => id === upId);
    const photo = wallPets[index];
    // Returns before touches are covered, so there is nothing to undo.
    if (!photo) return;
    const uncover = coverTouches(this);
    // The angle is kept apart because only the position is converted from the wall to the overlay.
    const { angle, ...spot } = wallPlace(index);
    const flier = this.overlay.add(<PetsActivityPhotoItem photo={photo} {...this.overlay.toLocal(cell.toWorld())} />);
    // Emptied only after the copy has taken its place, so that the photo is not seen twice.
    cell.removeChildren();
    try {
      await tween(flier)
        .to(0.4, { x: 0, y: 0, scale: 2.5 }, "sineIn")
        .delay(0.3)
        .to(0.2, { ...this.overlay.toLocal(this.wall.node.toWorld(spot)), angle, scale: 1 }, "quadOut")
        .played();
    } finally {
      // Runs even if the tween fails; otherwise the cover would go on blocking touches.
      flier.destroy();
      uncover();
    }
  }

  private claimGift(index: number) {
    const onReply = (reply: PetPhotoData) => {
      this.take(reply);
      EventCenter.dispatchEvent(EventConst.RefreshPetProp);
      if (!this.isRunning) return;
      this.album.replaceAll(this.data.colPets);
      this.show(false);
    };
    const onShown = () => EventCenter.dispatchEvent(EventConst.RefreshCoins);
    // The index fits because `showScore` hands the gifts to the track in the order of
    // `rewardsList`.
    claim(ServerMsg.pet_collect_got_rewards, { id: this.data.rewardsList[index]!.id }, { onReply, onShown });
  }

  /**
   * Pops up a short text above or below a node: `rise` is added to the node's y, so -96 puts it
   * underneath. It closes by itself 2 seconds after growing, or earlier on a tap.
   */
  private showTip(at: Node, words: string, rise: number) {
    const { x, y } = this.overlay.toLocal(at.toWorld());
    const label = <Caption string={words} fontSize={26} outlineColor={colours.pillEdge} />;
    const width = label.width + 48;
    // Serves both the tap and the timer. The button's own sound is off because this plays one in
    // either case.
    const close = () => {
      SoundManager._ins.playEffect(SoundType.normal_close_btn);
      // After a tap this cancels the waiting timer, which would otherwise close the tip a second
      // time.
      stopTweens(tip);
      tween(tip)
        .to(0.3, { scale: 0 }, "backIn")
        .call(() => tip.destroy())
        .start();
    };
    const tip = (
      <Sprite
        name="Tip"
        src="image/kit/dark_24"
        size={[width, 60]}
        x={Math.min(x, 360 - width / 2)}
        y={y + rise}
        scale={0}
        components={[use(Button, { onClick: close, sound: null, pressedScale: 1 })]}
      >
        {label}
      </Sprite>
    );
    // The old tip goes before the new one is added, since both bear the same name and `find` could
    // not tell them apart.
    this.overlay.find("Tip")?.destroy();
    tween(this.overlay.add(tip)).to(0.3, { scale: 1 }, "backOut").delay(2).call(close).start();
  }
}
