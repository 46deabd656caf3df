import type { NodeProps } from "#engine";
import { ViewType } from "../../tables/ViewType.ts";
import { i18n } from "../../text/i18n.ts";
import { isQQ } from "../../utils/channel.ts";
import { formatNum } from "../../utils/numbers.ts";
import { getRewardObj } from "../../utils/rewards.ts";
import { LayerType } from "../../view/layers.ts";
import { UIView } from "../../view/UIView.tsx";
import { IconButton } from "../buttons/roundButtons.tsx";

/** A prize and how likely it is, from 0 to 1. */
export interface Chance {
  type: string;
  cnt: number;
  pro: number;
}

/** One line for each prize: 金币x500：12.5%. */
const disclosure = (chances: Chance[]) =>
  chances
    .map(({ type, cnt, pro }) => `${getRewardObj(type).name}x${formatNum(cnt)}：${Math.round(1000 * pro) / 10}%`)
    .join("\n");

interface Props extends NodeProps {
  /** Called at each tap: the text may not be known yet when the button is made. */
  chances: () => Chance[];
}

/** Discloses the odds of a draw, on hosts that require it. */
export const ProbaShow = ({ chances, ...place }: Props) => {
  const show = () => {
    const list = chances();
    if (!list.length) return;
    const data = [{ title: i18n.t("ui_chances"), desc: disclosure(list) }];
    UIView._ins.showView(ViewType.ComHelp, LayerType.uiLayer, { data });
  };
  return <IconButton kind="info" name="ProbaShow" active={isQQ()} {...place} onClick={show} />;
};
