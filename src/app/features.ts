import { explore } from "#battle/explore/feature.ts";
import { league } from "#battle/league/feature.ts";
import { leaguePass } from "#battle/pass/feature.ts";
import { petPeak } from "#battle/peak/feature.ts";
import { road } from "#battle/road/feature.ts";
import { business } from "#board/business/feature.ts";
import { board } from "#board/feature.ts";
import { freebies } from "#board/free/feature.ts";
import { fruitOrder } from "#board/fruit/feature.ts";
import { threeDayRace } from "#board/race/feature.ts";
import { raids } from "#board/raids/feature.ts";
import { redBags } from "#board/redBags/feature.ts";
import { comparison } from "#contests/comparison/feature.ts";
import { limitRank } from "#contests/limitRank/feature.ts";
import { mayorPass } from "#contests/mayor/feature.ts";
import { rankings } from "#contests/ranks/feature.ts";
import { selection } from "#contests/selection/feature.ts";
import { record } from "#core/data/record.ts";
import type { Feature } from "#core/feature.ts";
import { more } from "#core/flows/more/more.ts";
import { festivals } from "#daily/festivals.ts";
import { redFlower } from "#daily/flower/feature.ts";
import { invest } from "#daily/invest/feature.ts";
import { invitations } from "#daily/invite/feature.ts";
import { onlineReward } from "#daily/online/feature.ts";
import { popularize } from "#daily/popularize/feature.ts";
import { sharing } from "#daily/sharing/feature.ts";
import { dailyWelfare } from "#daily/welfare/feature.ts";
import { cards } from "#games/cards/feature.ts";
import { jigsaw } from "#games/jigsaw/feature.ts";
import { slingshot } from "#games/slingshot/feature.ts";
import { guide } from "#guide/feature.ts";
import { goals } from "#guide/goals/feature.ts";
import { guildAsks } from "#guild/asks/feature.ts";
import { guildBoss } from "#guild/boss/feature.ts";
import { guildBoxes } from "#guild/boxes/feature.ts";
import { guildChat } from "#guild/chat/feature.ts";
import { guild } from "#guild/feature.ts";
import { goldWash } from "#guild/goldWash/feature.ts";
import { guildHall } from "#guild/hall/feature.ts";
import { guildJoining } from "#guild/joining/feature.ts";
import { guildMembers } from "#guild/members/feature.ts";
import { guildRace } from "#guild/race/feature.ts";
import { guildTasks } from "#guild/tasks/feature.ts";
import { binding } from "#hud/binding/feature.ts";
import { hud } from "#hud/feature.ts";
import { mail } from "#hud/mail/feature.ts";
import { news } from "#hud/news/feature.ts";
import { notices } from "#hud/notices/feature.ts";
import { profile } from "#hud/profile/feature.ts";
import { settings } from "#hud/settings/feature.ts";
import { unlocking } from "#hud/unlock/feature.ts";
import { merge } from "#merge/feature.ts";
import { parking } from "#parking/feature.ts";
import { petBoxes } from "#pets/box/feature.ts";
import { pets } from "#pets/feature.ts";
import { littlePets } from "#pets/little/feature.ts";
import { petWheel } from "#pets/wheel/feature.ts";
import { platformFeature } from "#platform/feature.ts";
import { gifts } from "#shop/gifts/feature.ts";
import { paidOffers } from "#shop/offers/feature.ts";
import { payments } from "#shop/pay/feature.ts";
import { privileges } from "#shop/privileges/feature.ts";
import { vipOffers } from "#shop/privileges/vip/feature.ts";
import { store } from "#shop/store/feature.ts";
import { welfare } from "#shop/welfare/feature.ts";
import { chat } from "#social/chat/feature.ts";
import { friends } from "#social/friends/feature.ts";
import { adService } from "#town/adService/feature.ts";
import { builds } from "#town/builds/feature.ts";
import { cargoShip } from "#town/cargoShip/feature.ts";
import { town } from "#town/feature.ts";
import { lostItem } from "#town/lostItem/feature.ts";
import { map } from "#town/map/feature.ts";
import { offlineIncome } from "#town/offline/feature.ts";
import { satisfaction } from "#town/satisfaction/feature.ts";
import { trouble } from "#town/trouble/feature.ts";
import { videoOffers } from "#town/videoOffers/feature.ts";

/** All features of the game. */
export const features: Feature[] = [
  record,
  more,
  platformFeature,
  town,
  builds,
  map,
  offlineIncome,
  trouble,
  videoOffers,
  adService,
  cargoShip,
  lostItem,
  satisfaction,
  hud,
  unlocking,
  mail,
  news,
  notices,
  settings,
  profile,
  binding,
  board,
  raids,
  redBags,
  fruitOrder,
  threeDayRace,
  business,
  freebies,
  guide,
  goals,
  pets,
  petWheel,
  petBoxes,
  littlePets,
  league,
  leaguePass,
  petPeak,
  explore,
  road,
  chat,
  friends,
  guild,
  guildHall,
  guildChat,
  guildMembers,
  guildJoining,
  guildAsks,
  guildBoxes,
  guildTasks,
  guildBoss,
  guildRace,
  goldWash,
  payments,
  store,
  privileges,
  vipOffers,
  welfare,
  gifts,
  paidOffers,
  slingshot,
  jigsaw,
  cards,
  rankings,
  limitRank,
  selection,
  comparison,
  mayorPass,
  dailyWelfare,
  onlineReward,
  invitations,
  sharing,
  popularize,
  redFlower,
  festivals,
  invest,
  merge,
  parking,
];
