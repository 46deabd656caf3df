import { guard } from "../../board/guard.ts";
import {
  box,
  circle,
  colours,
  down,
  element,
  group,
  heap,
  icon,
  moved,
  outwards,
  type Pictures,
  path,
  picture,
  place,
  standing,
  standingDisc,
} from "../../draw/index.ts";
import { onGround, onLawn, person, shop, standingAt } from "../../guide/postcards.ts";
import { cowboy, figure, girl, head, specialVisitors, surfer } from "../../people/index.ts";

/** Attacks, adverts and red bags. */

const seats = [colours.blue, colours.pink];

const visitorPictures = Object.entries(specialVisitors).flatMap(([id, look]) =>
  seats.map((colour, slot) => [
    `image/ad/role_${id}_${slot}`,
    picture(
      260,
      290,
      standingDisc(130, 136, 122, colour, 8, 10) +
        element("clipPath", { id: "seat" }, path("M16 0H244V136A114 114 0 0 1 16 136Z", {})) +
        group({ clipPath: "url(#seat)" }, figure(look, 130, 292, 2.1, { left: "wave" })) +
        place("luggage", 208, 236, 96),
    ),
  ]),
);

const street = (...things: string[]) =>
  picture(
    580,
    200,
    box(0, 0, 580, 200, 32, { fill: down("#9fe6ff", "#e2f9ff") }) +
      path("M0 140Q290 104 580 140V168Q580 200 548 200H32Q0 200 0 168Z", { fill: down("#a8e063", "#6cc04a") }) +
      heap("palm-tree", [56, 100, 110], [528, 104, 100]) +
      things.join(""),
  );

export default {
  ...Object.fromEntries(visitorPictures),
  "image/ad/stopped": picture(420, 360, moved(40, 0, guard.body) + place("no-entry", 340, 284, 130)),
  "image/events/attack/attack_image_attack": street(
    standingAt(shop(1), 270, 160, 0.48),
    place("fire", 320, 62, 84),
    place("bomb", 420, 146, 76),
  ),
  "image/events/attack/attack_image_ad": street(
    standingAt(shop(1), 220, 160, 0.48),
    place("minibus", 390, 124, 130),
    place("megaphone", 330, 52, 70),
  ),
  "image/events/attack/attack_icon_person": picture(80, 80, head(cowboy, 40, 48, 62)),
  "image/leftView/btn_friend": picture(
    64,
    64,
    standingDisc(32, 30, 28, colours.green, 3, 3) + place("handshake", 32, 30, 42),
  ),
  "image/raids/hatred": picture(40, 40, circle(20, 20, 20, { fill: "#ffffff" }) + place("anger-symbol", 20, 20, 30)),
  "image/raids/wanted": picture(
    76,
    38,
    standing(0, 0, 76, 38, { colour: colours.red, radius: 10, border: 3, lift: 3 }),
  ),
  "image/raids/camera": icon("video-camera", 120),
  "image/raids/camera_light": picture(
    56,
    56,
    circle(28, 28, 27, { fill: outwards("#ffffffff", "#ff2a2aff", "#ff2a2a00") }),
  ),
  "image/raids/gift": onLawn(
    "day",
    onGround(280, 206, 180),
    place("wrapped-gift", 280, 126, 160),
    person(surfer, 130, 208, 1.5, { mood: "glad", right: "offer", left: "wave" }),
    person(girl, 430, 208, 1.5),
    place("red-heart", 204, 62, 40, { angle: -12 }),
    place("red-heart", 358, 54, 32, { angle: 14 }),
  ),
} satisfies Pictures;
