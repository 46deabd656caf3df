/*
 * Plays the pictures of a story in order over an island built from server data, then closes and
 * asks for a name. Opening the view starts the island request and the picture loop side by side,
 * so the loop looks at what the island has ready when its turn comes. Taps are routed through two
 * replaceable callbacks: one turns the page while the full-screen button is active, the other
 * hurries whatever is playing. The skip button appears through a count of reports, a time limit or
 * a failed request, and leads to the same ending as the last picture.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { bounce } from "#core/kit/effects/bounce.ts";
import { Talker } from "#core/kit/guide/talk.tsx";
import { Caption, colours, Ground, TextButton } from "#core/kit/index.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { tgaLog } from "#core/net/logs.ts";
import { platform } from "#core/platform.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { UIView } from "#core/view/UIView.tsx";
import {
  Button,
  fill,
  instantiate,
  Label,
  Layout,
  Node,
  type NodeProps,
  Skeleton,
  Sprite,
  stage,
  stopTweens,
  tween,
  use,
} from "#engine";
import { askName } from "../first/talks.ts";
import { islandFocus, jumpToHarbour } from "./camera.ts";
import { NewGuideIsland } from "./NewGuideIsland.tsx";
import { Scene, type StoryStep, stormLines, story } from "./story.ts";
import { TalkBubbleItem } from "./TalkBubbleItem.tsx";

/** Seconds after which the story can be skipped, whatever is still loading. */
const longestWait = 6;
const stormLine = { every: 0.8, fade: 1.2 };
const hurriedFade = 0.3;
/** How much faster a picture plays for a player who taps before its end. */
const hurriedSpeed = 5;
/**
 * Assigned as the island's haste and not multiplied, so more taps make nobody faster still.
 */
const hurriedWalk = 3;

/** The opening story: a graduate travels to a lovely island town, sees a storm destroy it, and stays to rebuild it. */
export class NewGuideAnimationView extends BaseView {
  /** The main screen and the template island each report that they are ready. */
  private _canSkipCnt = 2;
  private island!: NewGuideIsland;
  private IslandNode!: Node;
  private MaskNode!: Node;
  private MaskFont!: Node;
  private BtnNext!: Node;
  private skipButton!: Button;
  private LayoutThunderEnd!: Node;
  /**
   * Filled by the refs in render under the index of the story step, so the same index finds a step
   * and its picture.
   */
  private SkeletonList: Skeleton[] = [];
  private SkeletonLight!: Skeleton;
  private flash!: Node;
  /**
   * Ids of the effects that have been started, kept until the view closes, which stops them.
   */
  private sounds: (number | null)[] = [];
  private onClickNextBtn = () => {};
  /** Answers a tap while the story goes on by itself. */
  private onHurry = () => {};
  /** The storm's lines and their bubbles, each with the number of the line that it comes with. */
  private stormTexts: [Node, line: number][] = [];

  override readonly handlers = { [EventConst.showSkipBtn]: this.countReady };

  override render() {
    // The arrow looks the callback up at the time of the tap, because turnPage puts in a new one
    // for each page.
    const next = use(Button, { onClick: () => this.onClickNextBtn(), pressedScale: 1 });
    return (
      <Node margins={fill} touch={{ end: () => this.BtnNext.active || this.onHurry() }}>
        <Node name="IslandNode" ref={(node) => (this.IslandNode = node)} apart>
          <NewGuideIsland name="TemplateIsland" ref={(island) => (this.island = island)} />
        </Node>
        <Sprite
          name="MaskNode"
          ref={({ node }) => (this.MaskNode = node)}
          src="image/story/backdrop"
          scale={Math.max(1, stage.height / 1624)}
        />
        {story.map(({ skeleton }, index) => (
          <Skeleton
            name={`Step${index}`}
            ref={(step) => (this.SkeletonList[index] = step)}
            src={skeleton}
            active={false}
          />
        ))}
        {/* She speaks right after the story, so she is loaded with it. */}
        <Talker active={false} />
        <Skeleton ref={(light) => (this.SkeletonLight = light)} src="spine/story/rc_glow01" />
        <Sprite
          name="write"
          ref={({ node }) => (this.flash = node)}
          src="image/story/white"
          margins={fill}
          opacity={0}
        />
        <Node name="LayoutThunderEnd" ref={(node) => (this.LayoutThunderEnd = node)} active={false}>
          {this.paragraph(0, 3, { x: -28, y: -222 })}
          {this.paragraph(4, 8, { x: 28, y: -440 })}
        </Node>
        <Node name="BtnNext" ref={(node) => (this.BtnNext = node)} margins={fill} components={[next]} active={false}>
          <Caption text="guide_ani1" margins={{ centerX: 0, bottom: 48 }} outlineColor={colours.pillEdge} />
        </Node>
        <Sprite
          name="MaskFont"
          ref={({ node }) => (this.MaskFont = node)}
          src="image/story/black"
          margins={fill}
          opacity={0}
        />
        <TextButton
          name="BtnSkip"
          ref={(button) => (this.skipButton = button)}
          text="guide_ani2"
          colour="blue"
          isSmall
          margins={{ right: 24, top: Global.isNotchMobile ? 134 : 24 }}
          active={false}
          onClick={() => this.onClickBtnSkip()}
        />
      </Node>
    );
  }

  override async onOpen() {
    // A main screen that is already there is counted here, which leaves one report to wait for.
    if (UIView._ins.getView(ViewType.MainButton)) this.countReady();
    this.scheduleOnce(() => this.allowSkip(), longestWait);
    this.initIsland();
    await this.playAnimation();
  }

  override onClose() {
    for (const id of this.sounds) SoundManager._ins.stopEffect(id);
  }

  private initIsland() {
    HttpServer._ins.getReq(
      ServerMsg.island_show_tmp,
      { islandId: 1 },
      (template) => {
        Global.guideIslandData = template;
        // Not awaited. Whether the island is finished is asked only when the arrival's turn comes.
        void this.island.init(template);
      },
      () => this.isValid && this.allowSkip(),
    );
  }

  private countReady() {
    // Two reports bring the count from 2 to 0. A further one makes it -1 and only activates the
    // same button again.
    if (--this._canSkipCnt <= 0) this.allowSkip();
  }

  private allowSkip() {
    this.skipButton.node.active = true;
  }

  // --- Steps ---

  private async playAnimation() {
    for (const [index, step] of story.entries()) {
      // Left out when the template island has not come in time: the photo is then taken before the backdrop.
      if (index === Scene.arrival && this.island.isBuilt) await this.playArrival();
      // From here on the backdrop takes the island's place. It was hidden only if the arrival was
      // played.
      if (index === Scene.album) {
        this.IslandNode.active = false;
        this.MaskNode.active = true;
      }
      const skeleton = this.SkeletonList[index]!;
      await this.playStep(skeleton, step);
      if (index === Scene.storm) await this.actionThunderLabel();
      // The arrival runs on into the next picture without a tap or a fade.
      if (index !== Scene.arrival) await this.turnPage();
      // After turnPage the screen is fully black, so the old picture goes and the next one comes
      // unseen.
      this.LayoutThunderEnd.active = skeleton.node.active = false;
      tgaLog("guide", { animation: index });
    }
    this.animationEnd();
  }

  private async playArrival() {
    const { IslandNode, island } = this;
    const [harbour, shop] = [island.nodeMaps.get("visitor"), island.nodeMaps.get("mainBuild1")];
    // The camera jumps while the backdrop still covers the island. Without a harbour it stays
    // where it is.
    if (harbour) jumpToHarbour(IslandNode, harbour);
    this.MaskNode.active = false;
    this.onHurry = () => {
      bounce(this.skipButton.node);
      island.haste = hurriedWalk;
    };
    await this.until(island.guideVisitorAnimation());
    // Not waited for: the move to the shop starts half a second into the arrival's own picture.
    if (shop) this.scheduleOnce(() => islandFocus(IslandNode, shop), 0.5);
  }

  private async playStep(skeleton: Skeleton, { bubbles = [], sounds = [], lightAt, flashAt }: StoryStep) {
    skeleton.node.active = true;
    const shown = bubbles.map(({ bone, delay, text, maxWidth }) => {
      const bubble = instantiate(TalkBubbleItem);
      bubble.changeMaxWidth(maxWidth);
      bubble.setTxt(text);
      skeleton.point(bone).add(bubble.node);
      bubble.actionShow(delay);
      return { bubble, delay };
    });
    this.onHurry = () => {
      skeleton.timeScale = hurriedSpeed;
      // Only bubbles that are still invisible are started again, with their delay counted from the
      // tap: a delay of 2 s becomes 0.4 s. Sounds, light and flash keep their times.
      for (const { bubble, delay } of shown) if (!bubble.node.opacity) bubble.actionShow(delay / hurriedSpeed);
    };
    for (const [sound, at] of sounds)
      this.scheduleOnce(() => this.sounds.push(SoundManager._ins.playEffect(sound)), at);
    if (lightAt) this.scheduleOnce(() => this.SkeletonLight.play("animation1"), lightAt);
    // Rises for 0.8 s, stays for 0.2 s and falls for 0.8 s, so it is over 1.8 s after flashAt.
    if (flashAt) tween(this.flash).delay(flashAt).to(0.8, { opacity: 255 }).delay(0.2).to(0.8, { opacity: 0 }).start();
    await skeleton.played("animation1", { next: "idle" });
    // The skeleton goes on with its idle animation, which must not run at the hurried speed.
    skeleton.timeScale = 1;
    this.onHurry = () => {};
  }

  /** A bubble with some of the storm's lines, which comes with the first of them. */
  private paragraph(from: number, to: number, place: NodeProps) {
    const bubble = (
      <Layout type="column" align="start" padding={26} spacing={6} opacity={0} {...place}>
        <Ground src="image/kit/info" />
        {stormLines.slice(from, to).map((text, index) => (
          <Label
            ref={({ node }) => this.stormTexts.push([node, from + index])}
            text={text}
            fontSize={30}
            color={colours.text}
            opacity={0}
          />
        ))}
      </Layout>
    );
    this.stormTexts.push([bubble, from]);
    return bubble;
  }

  private async actionThunderLabel() {
    const { every, fade } = stormLine;
    this.LayoutThunderEnd.active = true;
    for (const [node, line] of this.stormTexts)
      tween(node)
        .delay(every * line)
        .to(fade, { opacity: 255 })
        .start();
    // The first tap resolves the promise, and only then are the lines hurried. Without a tap it
    // stays pending and the time limit wins the race.
    const hurried = new Promise<void>((resolve) => (this.onHurry = resolve)).then(() => this.hurryLines());
    await Promise.race([this.after(every * stormLines.length + fade), hurried]);
    this.onHurry = () => {};
    // A second tap of an impatient double tap does not leave the lines unread.
    await this.after(hurriedFade);
  }

  /** For a player who does not want to wait for the storm's lines one by one. */
  private hurryLines() {
    for (const [node] of this.stormTexts) {
      // Lines still waiting for their delay have a tween too. It has to go, or it would run
      // against the quick fade.
      stopTweens(node);
      tween(node).to(hurriedFade, { opacity: 255 }).start();
    }
  }

  /** Waits for a tap, and fades to black. The next step comes out of it. */
  private async turnPage() {
    const { BtnNext, MaskFont } = this;
    BtnNext.active = true;
    await this.until(new Promise<void>((resolve) => (this.onClickNextBtn = resolve)));
    // With the button inactive, taps on the screen reach onHurry again.
    BtnNext.active = false;
    // The fade out of the previous black is not awaited, so it may still be running and would pull
    // against this one.
    stopTweens(MaskFont);
    await tween(MaskFont).to(0.7, { opacity: 255 }).played();
    // Left running, so that the caller can change the picture during the 0.1 s in which the black
    // still stands.
    tween(MaskFont).delay(0.1).to(0.7, { opacity: 0 }).start();
  }

  // --- The end ---

  private onClickBtnSkip() {
    this.animationEnd();
    tgaLog("guide", { skip: 1 });
  }

  /**
   * Shared by the last picture and the skip button, so what follows the story starts the same way
   * in both cases.
   */
  private animationEnd() {
    this.close();
    EventCenter.dispatchEvent(EventConst.guideShowBuild);
    platform.logEvent("guideStart", 1);
    askName();
  }
}
