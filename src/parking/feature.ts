/*
 * Registers the parking game with the main program: its menu entry, red dot, way in, server
 * pushes, clocks and reward places. Most of it reads the record at LoginData.activity.park, which
 * everySecond counts down and which decides whether the entry shows. The entry and the car on the
 * island share the "Parking" way in, where openCarPark loads the player's own car park before its
 * view opens.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature, MainScreenHooks, Trip } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { isLocked } from "#core/flows/navigation/ways.ts";
import { countDown } from "#core/flows/seconds.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { exitButton, findInView } from "#core/kit/rewards/rewardPlace.ts";
import { ask } from "#core/net/ask.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { openView } from "#core/view/openView.ts";
import { parkingClocks } from "./clocks.ts";
import { ParkingProxy } from "./model/ParkingProxy.ts";
import { ParkingStatus } from "./rules/codes.ts";

const cloudFromRight = 2;

async function openCarPark({ done }: Trip) {
  // A locked feature ends the trip here, without the cloud and without calling done.
  if (isLocked(FeatureType.GrabParking, i18n.t("tips20"))) return;
  await ViewManager._ins.behindCloud(async () => {
    const reply = await ask("/park/show", { uid: LoginData.uid });
    // Has to be set before the view opens, because the view is opened without data of its own.
    ParkingProxy.mineData = reply;
    ParkingProxy.refreshCarBack(reply);
    await openView(ViewType.ParkingView, undefined, { ignoreLoading: true }).opened;
  }, cloudFromRight);
  done?.();
}

/** Nothing until the round opens, which is hours after the last one has ended. */
function timeLeft() {
  // With 120 seconds to the opening and 600 to the end this gives 0; once the opening is at 0 it
  // gives the 600. A missing record also gives 0.
  const { beginRemain = 0, endRemain = 0 } = LoginData.activity.park ?? {};
  return beginRemain > 0 ? 0 : endRemain;
}

/** The car that stands on the first island. */
const carOnIsland: MainScreenHooks = {
  handlers: { [EventConst.IslandActTouch]: () => DataProxy.gotoAimNew("Parking") },
};

/** The gift pack may be delivered after its view has closed. */
const giftPack: MainScreenHooks = {
  handlers: {
    [EventConst.PayDelivered]: (delivery) => {
      // Deliveries of other purchases carry no parkGift and leave the parking stock alone.
      if (!delivery.parkGift) return;
      ParkingProxy.refreshExpel(delivery, true);
      ParkingProxy.refreshParts(delivery, true);
      ParkingProxy.refreshOil(delivery, true);
    },
  },
};

/**
 * Looked up anew on each call, since the car park may be open or not. Without the node, the exit
 * button takes its place.
 */
const carsPlace = () => findInView(ViewType.ParkingView, "carsNode") ?? exitButton();

/** The weekly parking game. */
export const parking: Feature = {
  name: "parking",
  entries: [
    {
      name: "act_parking",
      place: "activities",
      order: 20,
      icon: "image/main/parking",
      text: "ui_activity4",
      dot: "grabParking",
      goto: "Parking",
      system: FeatureType.GrabParking,
      // The same function gives the countdown, so the entry disappears when its time reaches 0.
      isShown: () => timeLeft() > 0,
      remain: timeLeft,
      isSilent: true,
    },
  ],
  dots: {
    // A lit dot stays hidden until the player has unlocked the feature.
    grabParking: () => Boolean(LoginData.activity.park?.dot) && DataProxy.isUnlockFeature(FeatureType.GrabParking),
  },
  goto: { Parking: openCarPark },
  pushes: {
    "park:refresh": {
      content: "number",
      // Passes on the second argument, as RefreshParkingSite carries a whole socket message.
      run: (_owner, message) => EventCenter.dispatchEvent(EventConst.RefreshParkingSite, message),
      isWhole: true,
    },
    "park:dot": () => {
      // The record is changed before the event, so a listener that reads the dot finds it lit.
      DataProxy.light(LoginData.activity.park, "dot");
      EventCenter.dispatchEvent(EventConst.RefreshParkingDot);
    },
    "park:message": {
      content: { type: "number", money: "number" },
      run: (message) => EventCenter.dispatchEvent("PARKING_MESSAGE", message),
      isWhole: true,
    },
  },
  mainScreen: [parkingClocks, carOnIsland, giftPack],
  everySecond: () => {
    const { park } = LoginData.activity;
    // The opening time runs down only while the round is waiting; the end time runs down in any
    // status.
    if (park?.status === ParkingStatus.Waiting) countDown(park, "beginRemain");
    countDown(park, "endRemain");
  },
  views: { [ViewType.ParkingView]: { hidesTitle: true, exit: "closeBtn" } },
  rewardPlaces: {
    "parkExpelCard*": () => findInView(ViewType.ParkingView, "expelCardNode") ?? exitButton(),
    "parkParts*": carsPlace,
    "parkGas*": carsPlace,
  },
  defaults: { activity: { park: { beginRemain: 1000, endRemain: 1000, carBackRemain: -1, dot: 0 } } },
};
