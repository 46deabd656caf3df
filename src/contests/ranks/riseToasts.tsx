/*
 * Floats a short notice of gained score and places on the top layer. `floatRise` picks the look by
 * kind, builds the toast with one or two lines, and runs a single tween that unfolds, holds, fades
 * and finally destroys it.
 */
import { Caption, colours, Ground } from "#core/kit/index.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Layout, Node, Sprite, stage, tween } from "#engine";

/** `height` above the middle and `rise` are shares of the screen's height; `hold` is in seconds. */
const looks = {
  RankChangeUpView: {
    icon: "image/main/income",
    // `gain` arrives already formatted.
    words: (gain: string) => i18n.t("speed16") + i18n.t("ui_build42", { 1: gain }),
    height: 0.21,
    hold: 0.5,
    rise: 0.04,
  },
  PetScoreUpTitle: {
    icon: "image/main/pet_Icon",
    words: (gain: string) => i18n.t("speed17") + gain,
    height: 0.25,
    hold: 1,
    rise: 0.03,
  },
};

export type RiseKind = keyof typeof looks;

/**
 * Shared by toast and lines, so that they unfold together.
 */
const unfoldTime = 0.2;

function line(name: string, icon: string, words: string) {
  // Starts at scale 0 and stays invisible until the tween below enlarges it.
  const node = (
    <Layout name={name} type="row" align="center" spacing={10} height={50} paddingLeft={22} paddingRight={22} scale={0}>
      <Sprite src={icon} fit={[46, 46]} />
      <Caption name="Words" string={words} outlineColor={colours.greenEdge} />
    </Layout>
  );
  tween(node).to(unfoldTime, { scale: 1 }, "sineOut").start();
  return node;
}

/** Floats what an action has gained in score and places. It is no view, so several may show at once. */
export function floatRise(kind: RiseKind, gain: number, places: number) {
  const { icon, words, height, hold, rise } = looks[kind];
  const layer = UIView._ins.layerMap.topLayer;
  // The point is given in stage coordinates and converted to those of the layer; a `height` of
  // 0.21 means 71% of the way up.
  const toast = layer.add(
    <Node name={kind} {...layer.toLocal({ x: stage.centre.x, y: stage.height * (0.5 + height) })} scaleY={0}>
      <Layout type="column" align="center" padding={14} spacing={0} width={0}>
        <Ground src="image/kit/toast_green" />
        {line("Gain", icon, words(formatNum(gain)))}
        {places > 0 && line("Places", "image/kit/arrow_up", i18n.t("speed18") + formatNum(places))}
      </Layout>
    </Node>,
  );
  // For `RankChangeUpView` this takes 0.2 + 0.5 + 1 = 1.7 seconds. No view owns the toast, so it
  // must destroy itself at the end.
  tween(toast)
    .to(unfoldTime, { scaleY: 1 }, "sineOut")
    .delay(hold)
    .by(1, { y: stage.height * rise, opacity: -255 })
    .call(() => toast.destroy())
    .start();
}
