import type { SubscriptionKind } from "./wire.ts";

interface Settings {
  /** The game server's URL; by default the page's origin. */
  gameServer: string;
  /** The account number of a browser build; the stand-in server creates the account. */
  testAccount: string;
  /** Lets players of the stand-in server buy without money. */
  testPayment: boolean;
  /** Asks players of native builds for their real name before they enter. */
  realName: boolean;
  /** The invitation to the community, where customer service answers. */
  communityPage: string;
  /** The game's profile in a news mini program. */
  newsProgram: { appId: string; path: string };
  /** The configuration server's URL; by default the game server. */
  configServer: string;
  /** The hot-update server's URL; without it native builds do not check for updates. */
  updateServer: string;
  /** Adverts of "tt" and "qq"; those of "wx" are chosen by the features, from `Const`. */
  videoUnit: string;
  bannerUnit: string;
  interstitialUnit: string;
  /** The advert mediation service on iOS. */
  mediationAppId: string;
  mediationAppKey: string;
  mediationPlacement: string;
  /** The reminders that "wx" players may ask for. */
  wxTemplates: Record<SubscriptionKind, string>;
  /** The template, picture and link of shares. */
  ttShareTemplate: string;
  storePage: string;
  shareImage: string;
  /** The picture on the card with which "wx" players on iOS pay in the chat. */
  payCardImage: string;
  /** Texts that new players of "qq" have to agree to; without them, those of the game server. */
  userAgreement: string;
  privacyPolicy: string;
  /** The particulars of publication, which the loading scene shows: publisher, licence and the like. */
  publication: string;
  /** The pages behind the link in the settings: of "zr", and of "tw". */
  privacyPage: string;
  overseasPrivacyPage: string;
}

/** The build's settings: the accounts and servers of its channel. */
export const settings: Settings = {
  gameServer: import.meta.env.VITE_GAME_SERVER ?? "",
  testAccount: import.meta.env.VITE_TEST_ACCOUNT ?? "",
  testPayment: import.meta.env.VITE_TEST_PAYMENT === "true",
  realName: import.meta.env.VITE_REAL_NAME === "true",
  communityPage: import.meta.env.VITE_COMMUNITY_PAGE ?? "",
  newsProgram: { appId: import.meta.env.VITE_NEWS_APP_ID ?? "", path: import.meta.env.VITE_NEWS_PATH ?? "" },
  configServer: import.meta.env.VITE_CONFIG_SERVER ?? "",
  updateServer: import.meta.env.VITE_UPDATE_SERVER ?? "",
  videoUnit: import.meta.env.VITE_VIDEO_UNIT ?? "",
  bannerUnit: import.meta.env.VITE_BANNER_UNIT ?? "",
  interstitialUnit: import.meta.env.VITE_INTERSTITIAL_UNIT ?? "",
  mediationAppId: import.meta.env.VITE_MEDIATION_APP_ID ?? "",
  mediationAppKey: import.meta.env.VITE_MEDIATION_APP_KEY ?? "",
  mediationPlacement: import.meta.env.VITE_MEDIATION_PLACEMENT ?? "",
  wxTemplates: {
    sign: import.meta.env.VITE_WX_TEMPLATE_SIGN ?? "",
    dailyEnergy: import.meta.env.VITE_WX_TEMPLATE_DAILY_ENERGY ?? "",
    dice: import.meta.env.VITE_WX_TEMPLATE_DICE ?? "",
    mergeEnergy: import.meta.env.VITE_WX_TEMPLATE_MERGE_ENERGY ?? "",
    guildGoldWashBegin: import.meta.env.VITE_WX_TEMPLATE_GUILD_GOLD_WASH_BEGIN ?? "",
  },
  ttShareTemplate: import.meta.env.VITE_TT_SHARE_TEMPLATE ?? "",
  storePage: import.meta.env.VITE_STORE_PAGE ?? "",
  shareImage: import.meta.env.VITE_SHARE_IMAGE ?? "",
  payCardImage: import.meta.env.VITE_PAY_CARD_IMAGE ?? "",
  userAgreement: import.meta.env.VITE_USER_AGREEMENT ?? "",
  privacyPolicy: import.meta.env.VITE_PRIVACY_POLICY ?? "",
  publication: import.meta.env.VITE_PUBLICATION ?? "",
  privacyPage: import.meta.env.VITE_PRIVACY_PAGE ?? "",
  overseasPrivacyPage: import.meta.env.VITE_OVERSEAS_PRIVACY_PAGE ?? "",
};
