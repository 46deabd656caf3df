/*
 * Turns a video offer into the few lines that tell what it brings. `OfferTerms` finds the entry
 * for the offer's kind in `terms` and hands `videoNum` to its formatters, so the same number may
 * be an amount of gold, a multiplier or a percentage. Kinds with a `factor` also show how long it
 * lasts.
 */
import type { VideoOffer } from "#core/data/wire.ts";
import { colours, Field, Line, Name } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { Layout, Sprite } from "#engine";
import { VideoIdType, videoIdOf } from "./VideoIdType.ts";

interface Terms {
  text?: TextKey;
  icon?: string;
  amount: (videoNum: number) => string;
  /** How many times the shops' income is multiplied, while the offer lasts. */
  factor?: (videoNum: number) => number;
}

const coin = "image/comIcon/comIcon_gold";
const gold: Terms = { icon: coin, amount: (gold) => `+${formatNum(gold)}` };
/**
 * Both visitor kinds must share this very object: the view compares by identity to add the
 * `preGold` line, and a copy would lose it.
 */
const visitors: Terms = { text: "ui_video14", amount: (factor) => `x${factor}${i18n.t("ui_video17")}` };

const terms: Record<VideoIdType, Terms> = {
  [VideoIdType.serverTime]: {
    text: "ui_video12",
    icon: "image/comIcon/comIcon_clock",
    amount: (cut) => `-${cut}%`,
    // Less time for the same income: a cut of 20 gives 100 / 80 = 1.25, a cut of 50 gives 2. The
    // cut must stay below 100, where the divisor reaches zero.
    factor: (cut) => 100 / (100 - cut),
  },
  [VideoIdType.output]: {
    text: "ui_video13",
    icon: coin,
    amount: (factor) => `x${factor}`,
    factor: (factor) => factor,
  },
  [VideoIdType.visitor1]: visitors,
  [VideoIdType.visitor2]: visitors,
  [VideoIdType.gold1]: gold,
  [VideoIdType.gold2]: gold,
  [VideoIdType.passNight]: { text: "ui_video15", icon: coin, amount: (gold) => formatNum(gold) },
};

/** What a video offer brings. */
export function OfferTerms({ offer: { type, videoNum, preGold, buffTime } }: { offer: VideoOffer }) {
  const shown = terms[videoIdOf(type)];
  const { text, icon, amount, factor } = shown;
  return (
    <Field width={540} spacing={8}>
      <Layout type="row" align="center" spacing={14} height={72}>
        {text && <Name text={text} />}
        {icon && <Sprite src={icon} fit={[60, 60]} />}
        <Name name="Amount" string={amount(videoNum)} fontSize={52} color={colours.greenEdge} />
      </Layout>
      {factor && <Line text="ui_video47" values={{ 1: factor(videoNum), 2: buffTime / 60 }} fontSize={28} />}
      {shown === visitors && <Line text="ui_video25" values={{ 1: formatNum(preGold) }} fontSize={28} />}
    </Field>
  );
}
