import { Global } from "#core/data/Global.ts";
import { colours } from "#core/kit/colours.ts";
import { Caption } from "#core/kit/values/labels.tsx";
import { platform } from "#core/platform.ts";
import { i18n } from "#core/text/i18n.ts";
import { Button, Component, clock, fill, instantiate, type Label, Node, Sprite, stage, tween, use } from "#engine";
import { BoatBar } from "./BoatBar.tsx";
import { Scenery } from "./Scenery.tsx";

/** Words on the water have its darker colour around them. */
const deep = 0x0f5f94;

/** A start that is over after so many seconds does without the moving scenery and the small print. */
const quickStart = 0.6;

/** A start from which nothing has been heard for so long is stuck, in milliseconds. */
const longestSilence = 10_000;

/**
 * The first picture of the game: how far the start has come, or how to sign in, and what the law wants to be told. It
 * stands before most of the game is loaded, and so uses next to nothing of it.
 */
export class LoadingScene extends Component {
  /** The place for the ways to sign in. */
  loginNode!: Node;
  /** Told when the page's still of this scene, which shows through at first, has done its part. */
  onStillUnseen = () => {};
  private scenery: Scenery | null = null;
  private proNode!: Node;
  private bar!: BoatBar;
  private percentLabel!: Label;
  private statusLabel!: Label;
  private retryButton!: Node;
  private retry: (() => void) | null = null;
  private lastNews = clock.now;
  private watch: number | null = null;
  private isLasting = false;
  private health!: Node;
  private age!: Button;

  override render() {
    this.age = use(Button);
    const retry = use(Button, { onClick: () => this.retry?.() });
    return (
      <Node name="LoadingScene" margins={fill} touch={{}}>
        <Node
          name="Progress"
          size={[600, 160]}
          margins={{ centerX: 0, bottom: 190 }}
          ref={(node) => (this.proNode = node)}
        >
          <BoatBar ref={(bar) => (this.bar = bar)} />
          <Caption ref={(label) => (this.percentLabel = label)} string="0%" fontSize={28} outlineColor={deep} />
          <Caption
            ref={(label) => (this.statusLabel = label)}
            text="ui_set18"
            y={-58}
            fontSize={30}
            maxWidth={640}
            outlineColor={deep}
          />
          <Sprite
            name="BtnRetry"
            src="image/start/button"
            size={[300, 96]}
            active={false}
            components={[retry]}
            ref={({ node }) => (this.retryButton = node)}
          >
            <Caption text="ui_lost17" y={5} fontSize={38} outlineColor={colours.orangeEdge} />
          </Sprite>
        </Node>
        <Node
          name="Login"
          size={[700, 240]}
          margins={{ centerX: 0, bottom: 130 }}
          ref={(node) => (this.loginNode = node)}
        />
        <Caption
          ref={({ node }) => (this.health = node)}
          text="health1"
          fontSize={22}
          outlineColor={deep}
          outlineWidth={3}
          margins={{ centerX: 0, bottom: 36 }}
        />
        <Sprite name="Age" src="image/start/age" margins={{ left: 24, top: 40 }} active={false} components={[this.age]}>
          <Caption string="12+" y={16} fontSize={40} />
          <Caption text="health2" y={-26} fontSize={22} />
        </Sprite>
      </Node>
    );
  }

  override onLoad() {
    this.loginNode.active = false;
    this.showLanguage();
    this.scheduleOnce(() => this.showScenery(), quickStart);
    this.watch = clock.every(1000, () => this.lookForNews());
  }

  override onDestroy() {
    clock.cancel(this.watch);
    this.onStillUnseen();
  }

  private async showScenery() {
    this.isLasting = true;
    this.showLanguage();
    await Scenery.preload();
    if (!this.node.isValid) return;
    this.scenery = instantiate(Scenery);
    const { node } = this.scenery;
    Object.assign(node, { opacity: 0, order: -1 });
    this.node.add(node);
    tween(node)
      .to(0.4, { opacity: 255 })
      .call(() => this.onStillUnseen())
      .start();
  }

  /** Shows the age for which the game is meant; a tap explains it. */
  set onAgeClick(explain: () => void) {
    this.age.onClick = explain;
    this.age.node.active = true;
  }

  /** Pictures and advice that not all languages have alike. */
  showLanguage() {
    this.health.active = this.isLasting && Global.language === "zh";
    this.scenery?.showLanguage();
  }

  set status(text: string) {
    this.hearNews();
    this.statusLabel.string = text;
  }

  /** From 0 to 100. */
  set percent(value: number) {
    this.percentLabel.string = `${value}%`;
    this.bar.progress = value / 100;
    this.hearNews();
  }

  /** Either the progress shows, or the ways to sign in. */
  set isLoginShown(value: boolean) {
    this.loginNode.active = value;
    this.proNode.active = !value;
    this.hearNews();
  }

  /** Tells what went wrong, and waits until the player wants to try again. */
  askToRetry(reason: string): Promise<void> {
    this.isLoginShown = false;
    return new Promise((resolve) => this.offer(reason, resolve));
  }

  private offer(reason: string, retry: () => void) {
    this.statusLabel.string = reason;
    this.retry = () => {
      this.hearNews();
      retry();
    };
    this.showRetry(true);
  }

  private showRetry(isShown: boolean) {
    this.retryButton.active = isShown;
    this.statusLabel.node.y = isShown ? 92 : -58;
    this.bar.node.active = !isShown;
    this.percentLabel.node.active = !isShown;
  }

  private hearNews() {
    this.lastNews = clock.now;
    if (this.retry) this.statusLabel.string = i18n.t("ui_set18");
    this.retry = null;
    this.showRetry(false);
  }

  private lookForNews() {
    const isStuck = clock.now - this.lastNews > longestSilence;
    if (isStuck && this.proNode.active && !this.retry) this.offer(i18n.t("start1"), () => platform.restart());
  }
}

export function openLoadingScene(): LoadingScene {
  const scene = instantiate(LoadingScene);
  stage.root.add(scene.node);
  return scene;
}
