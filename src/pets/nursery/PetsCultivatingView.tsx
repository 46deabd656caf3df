/*
 * Shows one child in close-up, lets the player feed it and plays its growth. `onOpen` fills in the
 * view with the controls held back, and `onEffectComplete` calls `refreshView`, which starts the
 * waiting time or the feeding. A feed button locks the view and sends an event with the bed's
 * index; `refreshTipNodeBtn` unlocks it. The child the view was opened with stays in `data`, while
 * waiting times and prices are read from `live`. Closing the view on a grown child leads on to its
 * presentation.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, Celebration, colours, Fit, Line, Name, PetFigure, TextButton, TimeLabel } from "#core/kit/index.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { lift } from "#core/kit/locks/lift.tsx";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { countUp } from "#core/utils/countUp.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { deepClone } from "#core/utils/StaticFunc.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Button, fill, type Label, Layout, Node, Sprite, stopTweens, tween, use, type Vec2 } from "#engine";
import { petHome } from "../home/petHome.ts";
import { AdornPath, careLeft, formatPedigree, pet } from "../model/PetsProxy.ts";
import { presentOnePet } from "../reveal/presentPet.ts";
import { FeedBubble, fillSeconds } from "./FeedBubble.tsx";
import type { RaisedChild } from "./feeding.ts";
import { isPetGuideAt, PetGuideStep, showPetGuide } from "./guide.ts";
import { PetTip } from "./PetTip.tsx";
import { StageBar } from "./StageBar.tsx";

/**
 * Registers the data that this view is opened with and the payloads of its two events, so that
 * `openView` and the event calls can be checked against them.
 */
declare module "#core/feature.ts" {
  interface Views {
    PetsCultivatingView: RaisedChild;
  }
  interface Events {
    /** The bed's index, from 0. */
    PetFeedBtnClick: number;
    /**
     * The same index, but for feeding all steps.
     */
    PetFeedAllBtnClick: number;
  }
}

/** From this much food on, all steps are fed at once. */
const feedAllFrom = 270;

/** One child close up: how far it has grown, and what it needs next. */
export class PetsCultivatingView extends BaseView<"PetsCultivatingView"> {
  private puppy!: PetFigure;
  private petName!: Label;
  private pedigree!: Label;
  private stageBar!: StageBar;
  private timer!: Node;
  /**
   * At its end `startRemain` finds no time left and changes the timer for the feed buttons.
   */
  private readonly due = new Deadline({ owner: this, onEnd: () => this.startRemain() });
  private wish!: FeedBubble;
  private feedGroup!: Node;
  private btnFeed!: Button;
  private feedLabel!: Label;
  private btnAllFeed!: Button;
  private allFeedLabel!: Label;
  private btnClose!: Button;
  private sureLabel!: Label;
  private closeArea!: Node;
  /**
   * Lies over the whole view and takes the touches while a feeding or the growth is playing.
   */
  private lock!: Node;
  private effects!: Node;
  /**
   * The place in this view to which the staff figure from the pet home is lifted.
   */
  private staffAnchor!: Node;
  private tip!: PetTip;

  override render() {
    this.feedGroup = (
      <Layout name="FeedGroup" type="row" spacing={24} align="center" y={-400}>
        <TextButton
          ref={(made) => (this.btnFeed = made)}
          name="BtnFeed"
          labelRef={(label) => (this.feedLabel = label)}
          onClick={() => this.askBed(EventConst.PetFeedBtnClick)}
        />
        <TextButton
          ref={(made) => (this.btnAllFeed = made)}
          name="eBtnAllFeed"
          labelRef={(label) => (this.allFeedLabel = label)}
          icon={getRewardObj("petFood").icon}
          colour="orange"
          onClick={() => this.askBed(EventConst.PetFeedAllBtnClick)}
        />
      </Layout>
    );
    this.timer = (
      <Sprite name="TimerNode" src="image/kit/info" size={[460, 130]} y={-400}>
        <Line text="ui_pets77" y={26} />
        <TimeLabel name="RemainLabel" font="Title" fontSize={44} color={colours.text} y={-18} deadline={this.due} />
      </Sprite>
    );
    this.closeArea = (
      <Node
        name="BtnTipClose"
        margins={fill}
        components={[use(Button, { onClick: () => this.hide(), pressedScale: 1, sound: SoundType.normal_close_btn })]}
      >
        <Caption text="ui_pets285" y={-540} fontSize={26} />
      </Node>
    );
    this.lock = <Node name="LockNode" margins={fill} touch={{}} active={false} />;
    this.effects = <Node name="Effects" />;
    this.staffAnchor = <Node name="SpecialStaff" />;
    return (
      <Celebration>
        {this.closeArea}
        <Sprite name="Nook" src="image/pets/home/nook" y={170} />
        <Sprite src={`${AdornPath}bed`} y={20} scale={1.7} />
        <PetFigure ref={(figure) => (this.puppy = figure)} name="PetImage" y={10} scale={1.6} />
        <FeedBubble ref={(bubble) => (this.wish = bubble)} name="FeedNode" x={170} y={290} />
        <Sprite src="image/kit/title_banner" size={[420, 128]} y={440}>
          <Caption
            ref={(label) => (this.petName = label)}
            name="PetName"
            y={10}
            fontSize={48}
            outlineColor={colours.orangeEdge}
            components={[use(Fit, { width: 270 })]}
          />
        </Sprite>
        <Sprite src="image/kit/dialog" size={[660, 220]} y={-200}>
          <Node name="BtnTip" size={[320, 64]} y={48} components={[use(Button, { onClick: () => this.tip.toggle() })]}>
            <Name text="ui_pets07" x={-90} />
            <Name
              ref={(label) => (this.pedigree = label)}
              name="Pedigree"
              x={12}
              fontSize={44}
              color={colours.pinkEdge}
            />
            <Sprite src="image/kit/btn_info" fit={[48, 48]} x={112} />
          </Node>
          <StageBar ref={(bar) => (this.stageBar = bar)} y={-32} />
        </Sprite>
        {this.timer}
        {this.feedGroup}
        <TextButton
          ref={(made) => (this.btnClose = made)}
          labelRef={(label) => (this.sureLabel = label)}
          name="BtnClose"
          text="ui_main9"
          y={-400}
          onClick={() => this.hide()}
        />
        <PetTip ref={(tip) => (this.tip = tip)} y={-116} />
        {this.staffAnchor}
        {this.effects}
        {this.lock}
      </Celebration>
    );
  }

  override onLoad() {
    this.btnClose.sound = SoundType.normal_close_btn;
  }

  /**
   * Whether all steps are done: a stage of [3, 3] is grown, [2, 3] is not.
   */
  private get isGrown() {
    const [done, total] = this.data.stage;
    return done >= total;
  }

  /** The model's record. */
  private get live() {
    // The list is searched anew each time because replies replace its records. If the child is no
    // longer in it, the data of the view has to do.
    return pet.Data.childList.find(({ id }) => id === this.data.id) ?? this.data;
  }

  override onOpen() {
    const { species, name, isPairGot, pedigree, basePedigree } = this.data;
    // Hides the feed buttons and the wish until the opening effect is over. A grown child has its
    // close button from the start.
    this.actFeedBtn(false);
    this.closeArea.active = this.timer.active = false;
    // Hearts or a spark of an earlier showing may still be here.
    this.effects.removeChildren();
    this.tip.hideTip(true);
    this.puppy.data = { species, isYoung: true };
    this.petName.string = name;
    // A child with `isPairGot` starts at its base pedigree, so that `actSpecialStaff` can count up
    // to the full one.
    this.pedigree.string = formatPedigree(isPairGot ? basePedigree : pedigree);
    this.showStage();
    // The guide points at the single step, however much food there is.
    const isLesson = isPetGuideAt(PetGuideStep.awake, PetGuideStep.stroke);
    // Food of 269 offers the single step and 270 offers all steps at once, except during the
    // lesson.
    const feedsAll = (LoginData.petProp[0] ?? 0) >= feedAllFrom && !isLesson;
    this.feedLabel.text = isLesson ? "strokePet" : "ui_pets320";
    this.btnFeed.node.active = !feedsAll;
    // This flag also records the choice: `actFeedBtn` reads it for the price and the wish, so it
    // must be set before `refreshView` runs. The button itself stays visible when it is disabled.
    this.btnAllFeed.interactable = feedsAll;
    this.sureLabel.text = this.isGrown ? "ui_pets67" : "ui_main9";
  }

  override onEffectComplete() {
    this.refreshView();
    showPetGuide(PetGuideStep.awake);
  }

  /**
   * The deadline is stopped first, so that its end cannot bring the feed buttons back in a closed
   * view. The presentation gets a copy, apart from the record held here.
   */
  override async onClose() {
    this.due.stop();
    if (this.isGrown) await presentOnePet(deepClone(this.data));
  }

  /**
   * Brings the view up to date with its data. Unlocking comes first because `showGrowth` may lock
   * the view again. A child that has just been fed (`isAct`) shows its growth and nothing more;
   * otherwise the staff scene follows for one with `isPairGot`, if the pet home has the figure.
   */
  refreshView() {
    this.refreshTipNodeBtn();
    this.showStage();
    this.startRemain();
    if (this.data.isAct) return this.showGrowth();
    showPetGuide(PetGuideStep.farewell);
    const staff = this.data.isPairGot ? petHome()?.eSpecialStaffItem : null;
    if (!staff) return;
    lift(staff, this, this.staffAnchor);
    this.actSpecialStaff(staff.toWorld());
  }

  /** Lets the player tap and leave again. */
  refreshTipNodeBtn() {
    this.lock.active = false;
    this.closeArea.active = true;
  }

  showTip(place?: Vec2) {
    this.tip.showTip(place);
  }

  /**
   * After a feeding the bar starts one step back, so that `showGrowth` has something to fill: at
   * [2, 3] it shows 1 of 3 and then moves to 2/3.
   */
  private showStage() {
    const [done, total] = this.data.stage;
    this.stageBar.show(this.data.isAct ? done - 1 : done, total);
  }

  private showGrowth() {
    const [done, total] = this.data.stage;
    SoundManager._ins.playEffect(SoundType.pet_1_child);
    this.puppy.play("win_01");
    this.lock.active = true;
    // The view stays locked until the bar has arrived. Then five hearts rise, with delays from 0
    // to 0.4 seconds.
    this.stageBar.moveTo(done / total, () => {
      this.lock.active = false;
      for (const [index, x] of [-130, 110, -50, 150, 30].entries()) this.floatHeart(x, index * 0.1);
    });
    if (this.isGrown) showPetGuide(PetGuideStep.grown);
  }

  /**
   * The heart removes itself when it has faded, 0.9 seconds after its delay.
   */
  private floatHeart(x: number, delay: number) {
    const heart = this.effects.add(<Sprite name="HeartAnim" src="image/pets/home/heart" x={x} y={200} scale={0} />);
    tween(heart)
      .delay(delay)
      .to(0.3, { scale: 1, y: 260 }, "backOut")
      .to(0.6, { y: 370, opacity: 0 }, "sineIn")
      .call(() => heart.destroy())
      .start();
  }

  /**
   * Chooses between the timer and the feed buttons. A grown child has neither, as its deadline is
   * set to 0 and `actFeedBtn` leaves the feeding hidden.
   */
  private startRemain() {
    const { isGrown, live } = this;
    const isWaiting = !isGrown && careLeft(live) > 0;
    this.due.set(isWaiting ? live.remain : 0, live);
    this.timer.active = isWaiting;
    this.actFeedBtn(!isWaiting);
  }

  /**
   * Sets which buttons are on show. A child still waiting has none of them, a grown one has the
   * close button, and one that is due has the feed buttons. With `isPairGot`, a due child gets the
   * close button under another text instead.
   */
  private actFeedBtn(isDue: boolean) {
    const wantsCare = isDue && !this.isGrown;
    const isTakenHome = wantsCare && Boolean(this.data.isPairGot);
    this.btnClose.node.active = this.isGrown || isTakenHome;
    this.feedGroup.active = this.wish.node.active = wantsCare && !isTakenHome;
    if (isTakenHome) this.sureLabel.text = "ui_pets511";
    // What follows fills in and animates the feed controls, which are hidden here.
    if (!this.feedGroup.active) return;
    const { live } = this;
    const feedsAll = this.btnAllFeed.interactable;
    // The guide's puppy eats for nothing.
    const price = feedsAll ? live.allFood : feedAllFrom;
    // A price of 0 becomes an empty text, and `trim` then removes the space that is left before
    // the words.
    this.allFeedLabel.string = `${price || ""} ${i18n.t("ui_pets510")}`.trim();
    // The price of one step would contradict that of all.
    this.wish.data = feedsAll ? { ...live, costNum: 0 } : live;
    popIn(this.feedGroup, 0.9);
    popIn(this.wish.node, 1);
  }

  /** The bed sends the request, and hands the fed child back. */
  private askBed(event: typeof EventConst.PetFeedBtnClick | typeof EventConst.PetFeedAllBtnClick) {
    this.feedGroup.active = this.closeArea.active = false;
    // The lock must be set before the event goes out, since the check at the end may release it at
    // once.
    this.lock.active = true;
    this.tip.hideTip();
    this.wish.fillUp(fillSeconds);
    // `idx` counts from 1 and the event from 0, so the child with `idx` 1 is in bed 0. The check
    // below relies on the handler having set `IsClickFeedPet` by the time this call returns.
    EventCenter.dispatchEvent(event, this.live.idx - 1);
    // No bed has taken the request, so no reply will unlock the view.
    if (!pet.IsClickFeedPet) this.refreshTipNodeBtn();
  }

  /** A spark flies from the breeder to the pedigree, which rises by his bonus. */
  private actSpecialStaff(from: Vec2) {
    const { effects, pedigree, data } = this;
    // Touches stay covered until `done` runs at the end of the count, after the tip has appeared.
    const uncover = coverTouches(this);
    const spark = effects.add(<Sprite name="Particle" src="image/kit/star" {...effects.toLocal(from)} />);
    const done = () => {
      this.showTip();
      uncover();
    };
    // Both ends of the flight are converted to the coordinates of `effects`, the parent of the
    // spark.
    tween(spark)
      .to(0.5, effects.toLocal(pedigree.node.toWorld()))
      .call(() => {
        spark.destroy();
        // With a base of 0.5 and a pedigree of 0.56 the label climbs from 50% to 56%.
        countUp(pedigree, data.basePedigree, data.pedigree, formatPedigree, { seconds: 0.2, decimals: 2, done });
      })
      .start();
  }
}

/**
 * Lets a node grow from nothing to `scale`, 0.5 seconds in all with the delay. Stopping the
 * earlier tweens matters because `actFeedBtn` can run again before the last one has ended.
 */
function popIn(node: Node, scale: number) {
  stopTweens(node);
  node.scale = 0;
  tween(node).delay(0.3).to(0.2, { scale }, "backOut").start();
}
