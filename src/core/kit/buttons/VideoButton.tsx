import { Button, Layout, type NodeProps, type PhraseValues, Sprite, use } from "#engine";
import { type EarnedReward, VideoRewardType } from "../../data/earned.ts";
import type { ClientDaily } from "../../data/wire.ts";
import { HttpServer } from "../../net/HttpServer.ts";
import { tgaLog } from "../../net/logs.ts";
import { services } from "../../plugins.ts";
import { Const } from "../../state/Const.ts";
import { LoginData } from "../../state/LoginData.ts";
import { EventConst } from "../../tables/EventConst.ts";
import { ServerMsg } from "../../tables/ServerMsg.ts";
import type { TextKey } from "../../tables/TextKey.ts";
import { canShare } from "../../utils/channel.ts";
import { setVideoIcon } from "../../utils/nodes.ts";
import { isVip } from "../../utils/vip.ts";
import { Fit } from "../panels/Fit.ts";
import { Follow } from "../panels/Follow.ts";
import { Caption } from "../values/labels.tsx";
import { type ButtonColour, buttonEdges } from "./TextButton.tsx";

declare module "#core/feature.ts" {
  interface Services {
    /** Shows a rewarded advert, or takes a card for it; exactly one of the callbacks is called. */
    showVideo(
      unitId: string,
      onSuccess: (earnedBy: VideoRewardType) => void,
      onFail?: (code: number) => void,
      isQuiet?: boolean,
    ): void;
    /** Lets the player share the game; `done` is called when that counts. */
    shareGame(from: string, done: () => void): void;
  }
}

interface Props extends NodeProps {
  /** The text key of its label. */
  text: TextKey;
  values?: PhraseValues;
  colour?: ButtonColour;
  /** The path of the reward's request; it names the advert in the statistics. */
  tag: string;
  /** The advert unit of the hosts that have several. */
  unit?: string;
  /** The `clientDaily` counter of shares that may replace the video, on hosts that can share. */
  share?: keyof ClientDaily;
  /** The share's origin, where it differs from the counter's name. */
  origin?: string;
  /** True shows no toast when the advert fails to load. */
  isQuiet?: boolean;
  /** Called at every tap, before the advert or the share. */
  onPress?: () => void;
  /** Returns false, after showing why, when no reward is available. Not called before a share. */
  mayWatch?: () => boolean;
  /** Lets a tap repeat a failed claim without another advert. Call its `done()` when the claim's reply has come. */
  earned?: EarnedReward;
  /** Called when the reward is earned; pass `earnedBy` on in the request. */
  onReward: (earnedBy: VideoRewardType) => void;
  ref?: (button: Button) => void;
}

/** A button whose reward is earned by watching an advert: `<VideoButton text="ui_shop51" tag={path} onReward={…} />`. */
export function VideoButton(props: Props) {
  const {
    text,
    values,
    colour = "purple",
    tag,
    unit = Const.adUnitId30,
    share,
    origin,
    isQuiet,
    onPress,
    mayWatch,
    earned,
    onReward,
    ref,
    ...place
  } = props;
  const isShare = () => Boolean(share) && canShare() && (LoginData.clientDaily[share!] ?? 0) < LoginData.dayShareCnt;

  const reward = (earnedBy: VideoRewardType) => {
    earned?.earn(earnedBy);
    onReward(earnedBy);
  };
  const watch = () => {
    const log = (status: number) => tgaLog("video", { video_type: tag, video_status: status });
    log(1);
    services.showVideo?.(unit, reward, log, isQuiet);
  };
  // The reward comes first, so that it does not depend on the counter's request.
  const shared = () => {
    reward(VideoRewardType.SHARE);
    countShare(share!);
  };
  const click = () => {
    onPress?.();
    const earnedBy = earned?.by;
    // What a share brings, a VIP gets at once; their videos are left for the rest of the day.
    if (!earnedBy && isShare() && isVip()) shared();
    else if (!earnedBy && isShare()) services.shareGame?.(origin ?? share!, shared);
    else if (earnedBy !== VideoRewardType.SHARE && mayWatch?.() === false) return;
    else if (earnedBy) reward(earnedBy);
    else watch();
  };

  const button = use(Button, { onClick: click });
  const icon = (
    <Sprite fit={[46, 46]}>
      <Caption fontSize={22} x={4} y={-22} />
    </Sprite>
  );
  const run = () => setVideoIcon(icon, isShare() && !isVip());
  const [width] = place.size ?? [180, 84];
  const node = (
    <Sprite
      src={`image/kit/btn_${colour}`}
      size={[180, 84]}
      {...place}
      components={[button, use(Follow, { events: [EventConst.RefreshVideoCard, EventConst.RefreshVip], run })]}
    >
      <Layout type="row" spacing={8} align="center" height={56} y={5} components={[use(Fit, { width: width - 36 })]}>
        {icon}
        <Caption text={text} values={values} fontSize={32} outlineColor={buttonEdges[colour]} />
      </Layout>
    </Sprite>
  );
  ref?.(button);
  return node;
}

function countShare(key: keyof ClientDaily) {
  const val = (LoginData.clientDaily[key] ?? 0) + 1;
  // Counted at once: the reward's reply comes first, and may redraw the button.
  LoginData.clientDaily[key] = val;
  HttpServer._ins.postReq(ServerMsg.player_set_client_daily, { key, val }, ({ clientDaily }) => {
    LoginData.clientDaily = clientDaily;
  });
}
