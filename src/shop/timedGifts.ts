import { DataProxy } from "#core/data/DataProxy.ts";
import { LoginData } from "#core/data/LoginData.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import type { PlainEvent, ViewTaking } from "#core/tables/declared.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { LayerType } from "#core/view/layers.ts";
import { hasPrefab } from "#core/view/prefabs.ts";
import { UIView } from "#core/view/UIView.tsx";

/** Where the gifts are asked for that run for a time, by their key in the paid record. */
const paths = {
  boostCompetition: ServerMsg.paid_limit_gift_show_boost_competition,
  comeOnGift: ServerMsg.paid_limit_gift_show_come_on_gift,
  specialDiamond: ServerMsg.paid_limit_gift_show_special_diamond,
  superJackpot: ServerMsg.paid_limit_gift_show_super_jackpot,
  supermarket: ServerMsg.paid_limit_gift_show_supermarket,
  trainingPetGift: ServerMsg.paid_limit_gift_show_training_pet_gift,
} as const;
export type TimedGift = keyof typeof paths;

/** Renews a gift in the paid record; `done` is given null when it does not run. */
export function fetchGift(gift: TimedGift, done: (record: object | null) => void, failed?: () => void) {
  const take = (reply: object) => {
    const record: object | null = Reflect.get(reply, gift) ?? null;
    if (LoginData.paid) Object.assign(LoginData.paid, { [gift]: record });
    done(record);
  };
  HttpServer._ins.getReq(paths[gift], {}, take, failed);
}

const isGuided = () => DataProxy.isGuide() || UIView._ins.isShow(ViewType.NewGuideNode);

/** `closed` is called once, when the gift has gone or could not be shown. */
function showGift(gift: TimedGift, gate: PlainEvent, view: ViewTaking<object>, closed: () => void) {
  if (isGuided() || !hasPrefab(view)) return closed();
  const show = (data: object | null) => {
    EventCenter.dispatchEvent(gate);
    if (!data || isGuided()) return closed();
    UIView._ins.showView(view, LayerType.uiLayer, { data, closeCall: closed, failCall: closed });
  };
  fetchGift(gift, show, closed);
}

export const showSuperJackpotGiftAlert = (closed = () => {}) =>
  showGift("superJackpot", EventConst.initSuperJackpotGate, ViewType.PaidSuperJackpotView, closed);

export function showPetTrainingGiftAlert(closed = () => {}) {
  if (LoginData.paid?.switch) showGift("trainingPetGift", EventConst.initPetGate, ViewType.PaidPetTrainingView, closed);
  else closed();
}
