/*
 * Registers the Facebook button on the main screen, with the rules for showing it and for lighting
 * its dot.
 */
import type { Feature } from "#core/feature.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";

/**
 * The dot builds on this too, so a paid reward hides the button and puts out its dot together.
 */
const canBindFacebook = () => Global.channel.includes("baidu") && !LoginData.fbGotReward;

/** Binds the game's account to one at Apple or Facebook. */
export const binding: Feature = {
  name: "binding",
  entries: [
    {
      name: "main_btn_fb",
      place: "right",
      order: 95,
      icon: "image/main/binding",
      text: "ui_entry_binding",
      dot: "fb",
      view: ViewType.FacebookBindingView,
      isShown: canBindFacebook,
    },
  ],
  dots: { fb: () => canBindFacebook() && (!LoginData.clientDaily.fbDayShow || Boolean(LoginData.fbUname)) },
};
