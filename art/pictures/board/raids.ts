/*
 * Draws the pictures for attacks, adverts and raids, partly by hand and partly in a loop. The
 * special visitors are turned into name and picture pairs, one for each visitor and seat colour,
 * and spread into the same map as the scenes written out below. Small helpers hold what several
 * pictures share.
 */
import { guard } from "../../board/guard.ts";
import { rubbishBag } from "../../board/rubbish.ts";
import { wantedFence } from "../../board/wantedFence.ts";
import {
  circle,
  colours,
  element,
  group,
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
import { anyShop, onGround, onLawn, person, standingAt } from "../../guide/postcards.ts";
import { cowboy, figure, girl, head, rascal, specialVisitors, surfer } from "../../people/index.ts";
import { part } from "../../rig/figure.ts";

/** Attacks, adverts and red bags. */

const seats = [colours.blue, colours.pink];

/**
 * Each visitor yields two entries, with slot 0 on blue and slot 1 on pink, so the order of seats
 * decides the names. The clip is open above the disc's middle and a half circle of radius 114
 * below it, 8 less than the disc's 122. Head and waving hand can therefore rise over the rim,
 * while the body stays inside it. The id and the url must name the same clip.
 */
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

/**
 * Flipped, because the cowboy holds it in his left hand.
 */
const megaphone = part("megaphone", icon("loudspeaker", 66, { flip: true }), { x: -30, y: 8 });

/** Tells how the player knows somebody. */
const mark = (colour: string, thing: string) =>
  picture(64, 64, standingDisc(32, 30, 28, colour, 3, 3) + place(thing, 32, 30, 42));

/**
 * The generated visitors are spread in first, so an entry written below would win if it had the
 * same name. The camera's light ends in the same red with an alpha of 00, which lets it fade out
 * without changing its hue.
 */
export default {
  ...Object.fromEntries(visitorPictures),
  "image/ad/stopped": picture(420, 360, moved(40, 0, guard.body) + place("no-entry", 340, 284, 130)),
  "image/events/attack/attack_image_attack": onLawn(
    "day",
    onGround(230, 196, 250),
    standingAt(anyShop(), 230, 194, 0.66),
    place("fire", 296, 66, 100),
    rubbishBag(110, 210, 0.72),
    rubbishBag(356, 212, 0.8),
    person(rascal, 458, 212, 1.5, { mood: "sly", left: "up", right: "hip" }),
  ),
  "image/events/attack/attack_image_ad": onLawn(
    "day",
    onGround(140, 196, 220),
    standingAt(anyShop(), 140, 194, 0.6),
    place("minibus", 462, 138, 150),
    person(cowboy, 320, 212, 1.5, { mood: "shouting", left: "up", right: "hip", holdsLeft: megaphone }),
  ),
  "image/events/attack/attack_icon_person": picture(80, 80, head(cowboy, 40, 46, 51)),
  "image/leftView/btn_friend": mark(colours.green, "handshake"),
  "image/raids/guild": mark(colours.yellow, "shield"),
  "image/raids/hatred": picture(40, 40, circle(20, 20, 20, { fill: "#ffffff" }) + place("anger-symbol", 20, 20, 30)),
  "image/raids/wanted": picture(
    76,
    38,
    standing(0, 0, 76, 38, { colour: colours.red, radius: 10, border: 3, lift: 3 }),
  ),
  "image/raids/fence": wantedFence,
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
