/*
 * Describes, per channel, how a native build signs in: which buttons it shows and how the account
 * data from the shell becomes a login request. NativeLoading picks its road once, listens for the
 * events in `accounts`, and passes each converted form to its login. A button normally goes
 * through `loading.ask`, which disables the buttons for the road's rest and then opens the shell's
 * sign-in; the answer comes back later as an event.
 */
import type { LoginParams } from "#core/data/wire.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { Caption, colours, TextButton } from "#core/kit/index.ts";
import { Const } from "#core/state/Const.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { isZRSAVE } from "#core/utils/channel.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Button, type Children, use } from "#engine";
import { gameStart } from "../native/gameStart.ts";
import { callAndroid, shell } from "../native/shell.ts";
import type { ThirdLoginData, TwLoginData } from "../native/signIns.ts";
import { openPage } from "../openPage.ts";
import { settings } from "../settings.ts";
import type { NativeLoading } from "./NativeLoading.tsx";
import { twVisitorLogin } from "./visitor.ts";

/** The sign-in flow of a native channel. */
export interface Road {
  /** By the shell's event: turns its account data into the login request's parameters. */
  accounts: Partial<Record<EventConst, (told: never) => LoginParams>>;
  /** The sign-in buttons; without any, the shell signs in by itself. */
  buttons?(loading: NativeLoading): Children;
  /** How long the buttons are disabled while the shell's sign-in is open, in milliseconds. */
  rest?: number;
  /** On iOS the shell signs a returning player in by itself. */
  isRemembered?: boolean;
}

const system = () => (shell.system === "iOS" ? "iOS" : "Android");
const channel = () => (shell.system === "iOS" ? "iOS" : "Android-1");
const common = () => ({ language: Global.language, shareCode: "" });

/** Any shell may report the player's id and token, joined by "===". Guests have neither. */
export function credentialForm(credential: string): LoginParams {
  // "7===abc" gives user_id "7" and token "abc". An empty string gives two empty fields, which is
  // how a guest is sent; anything after a second "===" is dropped.
  const [user_id = "", token = ""] = credential.split("===");
  return { user_id, token, language: Global.language };
}

const logIn = { name: "BtnLogin", text: "ui_set22" as const, size: [360, 108] as [number, number] };

const taptap: Road = {
  accounts: {
    [EventConst.thirdLoginSuccess]: ({ openId, unionid }: { openId: string; unionid: string }) => ({
      openId,
      unionid,
      debug: "",
      channel: channel(),
      language: Global.language,
    }),
  },
  // This road sets no rest, so the buttons stay disabled for NativeLoading's default of 5000
  // milliseconds.
  buttons: (loading) => [
    <TextButton
      {...logIn}
      onClick={() => loading.ask(() => (shell.system === "iOS" ? gameStart() : callAndroid("AppActivity", "tapLogin")))}
    />,
    <Caption
      name="BtnAgreement"
      active={Boolean(Const.userAgentUrl)}
      text="agreement7"
      y={-76}
      outlineColor={colours.blueEdge}
      components={[use(Button, { onClick: () => openPage(Const.userAgentUrl) })]}
    />,
  ],
};

/**
 * Narrows the union of account shapes to those with a token, which both roads using it send on.
 */
type ZrAccount = Extract<ThirdLoginData, { token: string }>;

const zr: Road = {
  accounts: {
    // Two channels share this road, so the channel sent is worked out here: "zoru_save" for the
    // one, "iOS-yx" or "Android-yx" for the other.
    [EventConst.thirdLoginSuccess]: ({ uid = "", token, wxData }: ZrAccount) => ({
      isApp: true,
      uid,
      token,
      wxData: wxData ? JSON.stringify(wxData) : "",
      channel: isZRSAVE() ? "zoru_save" : `${system()}-yx`,
      ...common(),
    }),
  },
  buttons: (loading) => [
    <TextButton {...logIn} y={60} onClick={() => askOperator(loading, false)} />,
    // The store's reviewers have no account with the operator.
    Global.isAudit && shell.system === "iOS" && (
      <TextButton name="BtnZrIos" string="iOS" colour="blue" y={-50} onClick={() => askOperator(loading, true)} />
    ),
  ],
  rest: 8000,
  isRemembered: true,
};

function askOperator(loading: NativeLoading, isZrIos: boolean) {
  // Set on every tap and before the sign-in opens, so a choice made with one button does not
  // linger when the other is used.
  Global.isZrIos = isZrIos;
  loading.ask(gameStart);
}

/**
 * Without buttons, NativeLoading finishes its setup at once and waits for the event; a failed
 * login then offers a retry instead of returning to buttons.
 */
const pvq: Road = {
  accounts: {
    // The event carries a plain string here, not an object as on the other roads.
    [EventConst.thirdLoginSuccess]: (deviceID: string) => ({ isApp: true, deviceID, channel: "pvq", ...common() }),
  },
  isRemembered: true,
};

const baidu: Road = {
  accounts: {
    [EventConst.thirdLoginSuccess]: ({ token, userId = "" }: ZrAccount) => ({
      fbToken: token,
      fbUserId: userId,
      fbUname: "",
      channel: channel(),
      ...common(),
    }),
  },
  buttons: (loading) => [
    <TextButton
      name="BtnFacebook"
      text="ui_fb5"
      colour="blue"
      icon="image/comIcon/comIcon_diamond"
      size={[420, 100]}
      y={60}
      onClick={() => loading.ask(() => callAndroid("AppActivity", "facebookLogin"))}
    />,
    <TextButton name="BtnGuest" text="ui_fb6" size={[420, 100]} y={-56} onClick={() => askGuest(loading)} />,
  ],
};

function askGuest(loading: NativeLoading) {
  ViewManager._ins.showAlert({
    title: i18n.t("ui_fb7"),
    desc: i18n.t("ui_fb8"),
    confirmBtnLabel: i18n.t("ui_fb6"),
    // A guest needs no shell, so this logs in directly with an empty credential and skips `ask`. A
    // second confirmation during a login is ignored by `login` itself.
    confirmCallback: () => loading.login(credentialForm("")),
  });
}

const tw: Road = {
  accounts: {
    [EventConst.TwLoginSuccess]: ({ idToken = "", user = "", guest }: TwLoginData) => {
      // Converting the account also records whether the player is a visitor, before the request is
      // sent. A missing `guest` counts as false here and is sent as 0.
      Global.isVisitor = Boolean(guest);
      return {
        idToken,
        user,
        guest: guest ?? 0,
        isIos: shell.system === "iOS" ? 1 : 0,
        language: Global.language,
        channel: shell.system === "iOS" ? "duz_ios" : "duz_google",
      };
    },
  },
  // The enter button reads `lastLogin` at the tap, not when it is built, so a later change decides
  // which sign-in opens. NativeLoading fills it from storage, or with "visitor", before it adds
  // these buttons.
  buttons: (loading) => [
    <TextButton
      name="BtnEnter"
      text="ui_up_app11"
      size={[360, 108]}
      y={60}
      onClick={() => loading.ask(Global.lastLogin === "visitor" ? twVisitorLogin : gameStart)}
    />,
    <TextButton
      name="BtnService"
      active={Boolean(settings.communityPage)}
      text="ui_up_app12"
      colour="blue"
      x={-130}
      y={-56}
      size={[230, 88]}
      onClick={() => UIView._ins.showView(ViewType.ServiceView)}
    />,
    <TextButton
      name="BtnAccount"
      text="ui_up_app13"
      colour="blue"
      x={settings.communityPage ? 130 : 0}
      y={-56}
      size={[230, 88]}
      onClick={() => UIView._ins.showView(ViewType.AccountChangeView)}
    />,
  ],
  rest: 3000,
};

/** Channels that are not listed here sign in with a third-party account or as guests. */
const roads: Record<string, Road> = { taptap, zr, zoru_save: zr, pvq, tw };

/**
 * NativeLoading calls this while it is being constructed, so the channel must be set by then.
 */
export const findRoad = (): Road => roads[Global.channel] ?? baidu;
