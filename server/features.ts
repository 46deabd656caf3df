/*
 * Gathers the feature objects of the server into one ordered list and joins their fields into the
 * tables that the rest of the server uses: request handlers, the first state of players and of the
 * world, and duties. The joins at the end also work as compile-time checks, since each result is
 * held against a type that names what must be present. That relies on features being written with
 * `satisfies Feature`, as `signIn` is, which keeps their exact keys; an annotation with the wide
 * type would lose them. To add a feature, import it and give it a place in the list.
 */
import type { ActivityKey } from "#battle/explore/wire.ts";
import type { LoginReply } from "#core/data/wire.ts";
import type { Path } from "#core/net/wire.ts";
import { account } from "./account/feature.ts";
import { explore } from "./battle/explore/feature.ts";
import { leagueHistory } from "./battle/history/feature.ts";
import { league } from "./battle/league/feature.ts";
import { lineup } from "./battle/lineup/feature.ts";
import { leaguePass } from "./battle/pass/feature.ts";
import { peak } from "./battle/peak/feature.ts";
import { leagueRanks } from "./battle/ranks/feature.ts";
import { road } from "./battle/road/feature.ts";
import { board } from "./board/feature.ts";
import { comparison } from "./contests/comparison/feature.ts";
import { limitRank } from "./contests/limitRank/feature.ts";
import { mayorPass } from "./contests/mayor/feature.ts";
import { rankings } from "./contests/ranks/feature.ts";
import { selection } from "./contests/selection/feature.ts";
import { answers } from "./core/answers.ts";
import type { ProfileFields } from "./core/directory.ts";
import type { Duty, Handlers, OpenPath } from "./core/feature.ts";
import { join, joinLogin } from "./core/join.ts";
import { coreParts } from "./core/parts.ts";
import type { Beginnings, PlayerParts, WorldParts } from "./core/state.ts";
import type { Visit } from "./core/visit.ts";
import { dailyEnergy } from "./daily/energy/feature.ts";
import { redFlower } from "./daily/flower/feature.ts";
import { invest } from "./daily/invest/feature.ts";
import { invitations } from "./daily/invite/feature.ts";
import { onlineReward } from "./daily/online/feature.ts";
import { popularize } from "./daily/popularize/feature.ts";
import { sharing } from "./daily/sharing/feature.ts";
import { signIn } from "./daily/welfare/signIn.ts";
import { dailyTasks } from "./daily/welfare/tasks.ts";
import { cards } from "./games/cards/feature.ts";
import { jigsaw } from "./games/jigsaw/feature.ts";
import { slingshot } from "./games/slingshot/feature.ts";
import { guide } from "./guide/feature.ts";
import { goalChain } from "./guide/goals/feature.ts";
import { guildAsks } from "./guild/asks/feature.ts";
import { guildBoss } from "./guild/boss/feature.ts";
import { guildBoxes } from "./guild/boxes/feature.ts";
import { guild } from "./guild/feature.ts";
import { goldWash } from "./guild/goldWash/feature.ts";
import { guildHall } from "./guild/hall/feature.ts";
import { guildJoining } from "./guild/joining/feature.ts";
import { guildMembers } from "./guild/members/feature.ts";
import { guildRace } from "./guild/race/feature.ts";
import { guildSettings } from "./guild/settings/feature.ts";
import { guildShop } from "./guild/shop/feature.ts";
import { guildStars } from "./guild/stars/feature.ts";
import { guildTasks } from "./guild/tasks/feature.ts";
import { feedback } from "./hud/feedback/feature.ts";
import { mail } from "./hud/mail/feature.ts";
import { news } from "./hud/news/feature.ts";
import { notices } from "./hud/notices/feature.ts";
import { settings } from "./hud/settings/feature.ts";
import { unlocking } from "./hud/unlock/feature.ts";
import { merge } from "./merge/feature.ts";
import { parking } from "./parking/feature.ts";
import { people } from "./people/feature.ts";
import { petBoost } from "./pets/boost/feature.ts";
import { petBoxes } from "./pets/box/feature.ts";
import { petBusiness } from "./pets/business/feature.ts";
import { petDetails } from "./pets/details/feature.ts";
import { pets } from "./pets/feature.ts";
import { goldPets } from "./pets/gold/feature.ts";
import { petIndex } from "./pets/index/feature.ts";
import { littlePets } from "./pets/little/feature.ts";
import { nursery } from "./pets/nursery/feature.ts";
import { petPairing } from "./pets/pairing/feature.ts";
import { petPhotos } from "./pets/photo/feature.ts";
import { petTraining } from "./pets/training/feature.ts";
import { petTrips } from "./pets/trips/feature.ts";
import { petWheel } from "./pets/wheel/feature.ts";
import { platform } from "./platform/feature.ts";
import { resources } from "./resources/feature.ts";
import { diamondShop } from "./shop/diamondItems.ts";
import { payments } from "./shop/feature.ts";
import { coolLadder } from "./shop/gifts/cool.ts";
import { timedGifts } from "./shop/gifts/feature.ts";
import { giftSeries } from "./shop/gifts/series.ts";
import { singlePacks } from "./shop/gifts/singlePacks.ts";
import { starterGifts } from "./shop/gifts/starter.ts";
import { supermarket } from "./shop/gifts/supermarket.ts";
import { jackpotWheel } from "./shop/jackpot/feature.ts";
import { growthFunds } from "./shop/privileges/funds.ts";
import { hiredStaff } from "./shop/privileges/staff.ts";
import { vipCards } from "./shop/privileges/vip.ts";
import { store } from "./shop/store/feature.ts";
import { welfare } from "./shop/welfare/feature.ts";
import { chat } from "./social/chat/feature.ts";
import { friends } from "./social/friends/feature.ts";
import { adService } from "./town/adService/feature.ts";
import { cargoShip } from "./town/cargoShip/feature.ts";
import { town } from "./town/feature.ts";
import { lostItem } from "./town/lostItem/feature.ts";
import { satisfaction } from "./town/satisfaction/feature.ts";
import { videoOffers } from "./town/videoOffers/feature.ts";

/** Every feature of the server. Hooks run in this order: later ones rely on the bag, the town and the unlocks. */
export const features = [
  coreParts,
  answers,
  account,
  town,
  unlocking,
  mail,
  news,
  notices,
  settings,
  feedback,
  videoOffers,
  adService,
  cargoShip,
  lostItem,
  satisfaction,
  ...board,
  limitRank,
  comparison,
  selection,
  signIn,
  dailyTasks,
  dailyEnergy,
  onlineReward,
  invitations,
  sharing,
  popularize,
  redFlower,
  invest,
  slingshot,
  jigsaw,
  cards,
  guide,
  goalChain,
  guild,
  guildHall,
  guildMembers,
  guildJoining,
  guildSettings,
  guildAsks,
  guildBoxes,
  guildShop,
  guildTasks,
  guildBoss,
  guildStars,
  guildRace,
  merge,
  parking,
  people,
  pets,
  nursery,
  petDetails,
  petTraining,
  petPairing,
  petBoxes,
  petBusiness,
  petBoost,
  petWheel,
  petTrips,
  petIndex,
  petPhotos,
  goldPets,
  littlePets,
  platform,
  resources,
  payments,
  diamondShop,
  store,
  vipCards,
  hiredStaff,
  growthFunds,
  welfare,
  jackpotWheel,
  timedGifts,
  giftSeries,
  starterGifts,
  coolLadder,
  supermarket,
  singlePacks,
  lineup,
  league,
  leaguePass,
  leagueRanks,
  leagueHistory,
  peak,
  road,
  explore,
  rankings,
  mayorPass,
  goldWash,
  friends,
  chat,
];

/*
 * A line below that does not compile names what a feature has forgotten to give.
 */

export const handlers: Handlers = join(features, "handlers") satisfies Record<Exclude<Path, OpenPath>, unknown>;
/**
 * Every part that a feature declares in `PlayerParts` needs a beginning here, or this line does
 * not compile. The sign-in, for example, declares `signIn` and gives a function that returns zero
 * counts and empty lists. Being a function, it makes new objects at each call, so two players do
 * not come to share one `claimed` record.
 */
export const playerParts: Beginnings<PlayerParts> = join(features, "player");
/**
 * The same check for the state that belongs to the world and not to one player: a part declared in
 * `WorldParts` must be given under `world` by one of the features.
 */
export const worldParts: Beginnings<WorldParts> = join(features, "world");
// The joined value is dropped, as only the type check matters: together the features must give all
// that `ProfileFields` requires. The call still runs once when the module loads, while `satisfies`
// itself leaves nothing behind at run time.
join(features, "profile") satisfies ProfileFields;
// Here the keys alone are checked, because the values are `unknown`. A key added to `ActivityKey`
// stops the build until some feature has an `explore` entry for it.
join(features, "explore") satisfies Record<ActivityKey, unknown>;
/**
 * Unlike the tables above, this one has no list of required names. With `string` as its key, a
 * duty of the wrong shape is caught, but one that a feature leaves out is not.
 */
export const duties: Record<string, Duty> = join(features, "duties");
// This function is never called; it exists so that the compiler compares the joined login fields
// with `LoginReply`. A required field that no feature's `login` returns therefore shows up as an
// error here. The outer parentheses let the arrow function take a `satisfies`, and the semicolon
// that ends the line before is needed, since without it these parentheses would read as a call on
// the result of that line.
((visit) => joinLogin(features, visit)) satisfies (visit: Visit) => LoginReply;
