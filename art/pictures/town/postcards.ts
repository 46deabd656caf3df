/*
 * Composes the wide scenes for the town's dialogs from shops, people, dogs and icons. Each scene
 * is a list of things handed to onLawn together with the time of day, written from back to front
 * so that tools and people stand before the buildings. The three offline scenes share the same
 * shop and the same place for the boy, and differ in what happens around them.
 */
import { colours, edgeOf, heap, type Pictures, place, sign, twinkles } from "../../draw/index.ts";
import { anyShop, onGround, onLawn, person, shop, standingAt } from "../../guide/postcards.ts";
import { toilets } from "../../islands/common.ts";
import { boy, figure, girl, rascal } from "../../people/index.ts";
import { breeds } from "../../pets/breeds.ts";
import { dog } from "../../pets/portrait.ts";

/**
 * The centre is 216 less half the size, so dogs of different sizes stand on one line: size 160 is
 * centred at 136 and size 196 at 118, and both end at 216. The breed must be a key of breeds, as
 * the exclamation mark only quiets the type check.
 */
const dogOnLawn = (breed: number, x: number, size: number) =>
  onGround(x, 206, size * 0.7) + dog(breeds[breed]!, x, 216 - size / 2, size);

/**
 * A small pile around x, one coin above two: for 70 they lie at x 70, 46 and 94.
 */
const coins = (x: number) => heap("coin", [x, 162, 52], [x - 24, 190, 52], [x + 24, 192, 52]);

/** What is left of a fire that has been put out. */
const smoke = { saturate: 0, lighten: -0.35, opacity: 0.8 };

/** The pictures of the town's dialogs. */
export default {
  "image/build/image/img1": onLawn(
    "day",
    standingAt(anyShop(), 280, 180, 0.56),
    heap("cloud", [232, 66, 66, smoke], [338, 60, 60, smoke], [284, 34, 84, smoke]),
    place("hammer-and-wrench", 374, 170, 84),
    onGround(480, 208, 70),
    place("fire-extinguisher", 480, 164, 96),
    place("construction", 80, 170, 88),
  ),
  "image/build/image/img2": onLawn(
    "day",
    onGround(280, 204, 260),
    standingAt(toilets[0]!, 280, 196, 1),
    place("hammer-and-wrench", 384, 170, 84),
    place("toolbox", 480, 176, 76),
    place("construction", 80, 170, 88),
  ),
  "image/build/image/income": onLawn(
    "day",
    standingAt(shop(2), 250, 180, 0.56),
    coins(70),
    coins(470),
    sign("M410 116L444 82L464 98L506 48M478 46H508V76", 11, edgeOf(colours.green), "#9bf07e"),
  ),
  "image/build/image/pets": onLawn(
    "day",
    dogOnLawn(10010, 120, 160),
    dogOnLawn(10040, 440, 160),
    dogOnLawn(10020, 280, 196),
  ),
  "image/offline/raided": onLawn(
    "day",
    standingAt(shop(0), 280, 174, 0.54),
    person(boy, 66, 208, 1.3, { left: "hip", right: "up", mood: "shouting" }),
    coins(156),
    figure(rascal, 470, 214, 1.25, { left: "up", right: "hip", mood: "sly" }),
    heap("coin", [404, 196, 40], [530, 204, 34]),
  ),
  "image/offline/burnt": onLawn(
    "day",
    standingAt(shop(0), 280, 174, 0.54),
    heap("fire", [226, 96, 70], [344, 100, 64], [284, 72, 88]),
    person(boy, 66, 208, 1.3, { left: "hip", right: "offer", mood: "calm" }),
    place("fire-extinguisher", 124, 160, 76),
    person(girl, 494, 208, 1.3, { left: "up", right: "up", mood: "surprised" }),
    coins(404),
  ),
  "image/offline/calm": onLawn(
    "day",
    standingAt(shop(0), 280, 174, 0.54),
    person(boy, 66, 208, 1.3),
    person(girl, 494, 208, 1.3),
    coins(156),
    coins(404),
    twinkles([150, 100, 12], [420, 92, 10]),
  ),
} satisfies Pictures;
