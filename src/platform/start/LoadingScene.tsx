import { Caption } from "#core/kit/values/labels.tsx";
import { platform } from "#core/platform.ts";
import { Global } from "#core/state/Global.ts";
import { i18n } from "#core/text/i18n.ts";
import { colours } from "#core/utils/colours.ts";
import { Button, Component, clock, fill, instantiate, type Label, Node, Sprite, stage, tween, use } from "#engine";
import { settings } from "../settings.ts";
import { BoatBar } from "./BoatBar.tsx";
import { Scenery } from "./Scenery.tsx";

/** The outline colour of texts on the water. */
const deep = 0x0f5f94;

/** A start that ends within this many seconds never shows the moving scenery and the small print. */
const quickStart = 0.6;

/** A start without progress for this many milliseconds counts as stuck. */
const longestSilence = 10_000;

/**
 * The first screen: the progress or the sign-in buttons, and the legal notices. It shows before most of the game is
 * loaded, so it imports almost nothing.
 */
export class LoadingScene extends Component {
  /** Holds the sign-in buttons. */
  loginNode!: Node;
  /** Called when the page's static picture of this scene, which shows through at first, is no longer needed. */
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
  private smallPrint!: Label;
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
            text={Global.channel === "qq" ? "start_qq" : "ui_set18"}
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
          ref={(label) => (this.smallPrint = label)}
          fontSize={22}
          maxWidth={710}
          outlineColor={deep}
          outlineWidth={3}
          margins={{ centerX: 0, bottom: settings.publication ? 12 : 36 }}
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

  /** Shows the age rating; a tap explains it. */
  set onAgeClick(explain: () => void) {
    this.age.onClick = explain;
    this.age.node.active = true;
  }

  /** Shows the pictures and notices that depend on the language. */
  showLanguage() {
    const lines = [Global.language === "zh" ? i18n.t("health1") : "", settings.publication];
    this.smallPrint.string = this.isLasting ? lines.filter(Boolean).join("\n") : "";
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

  /** Shows the sign-in buttons in place of the progress. */
  set isLoginShown(value: boolean) {
    this.loginNode.active = value;
    this.proNode.active = !value;
    this.hearNews();
  }

  /** Shows what went wrong; resolves when the player taps to retry. */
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
