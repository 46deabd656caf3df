/*
 * Runs the one SoundManager against a fake host, whose sounds note their volume when they start or
 * change and vanish from the record when stopped. Tests ask for sounds, step the clock by hand,
 * let pending loads finish and then compare the record. The manager keeps its state between tests,
 * so each begins by resetting the switches, the track and the effects.
 */
import { afterAll, beforeEach, expect, it, vi } from "vitest";
import { Button, buttonTapped, clock, host, type PlaySound, use } from "#engine";
import { SoundManager } from "./SoundManager.ts";
import { SoundType } from "./SoundType.ts";

/** The volume of each playing sound, by file. */
const heard = new Map<string, number>();
/** Files whose loading is held back. */
const slow = new Map<string, () => void>();
const { loadSound, loadJson } = host;
const secondStep = `${SoundType.role}~2`;
const takes = [secondStep, `${SoundType.steal_ht}~2`];
const files = Object.fromEntries([...Object.values(SoundType), ...takes].map((path) => [path, [path, 1]]));

host.loadJson = async () => files;
// A test puts a placeholder into slow, and the load swaps it for its own resolver. Release a file
// only after its load has begun, or the placeholder is called and nothing happens.
host.loadSound = async (file) => {
  if (slow.has(file!)) await new Promise<void>((resolve) => slow.set(file!, resolve));
  const play: PlaySound = ({ volume }) => {
    heard.set(file!, volume);
    return { setVolume: (value) => void heard.set(file!, value), stop: () => void heard.delete(file!) };
  };
  return play;
};
afterAll(() => Object.assign(host, { loadSound, loadJson }));

const sound = SoundManager._ins;
/**
 * A real timeout, because stepping the clock does not run the promises of a load.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));
const wait = async (seconds: number) => {
  // Rounding leaves about 1e-16 after ten steps of a full second; without the tolerance an
  // eleventh step would follow.
  for (let left = seconds; left > 1e-6; left -= 0.1) clock.step(100);
  await settle();
};

// Mutes are not reset here, so a test must end each background it starts. The pause outlasts the
// 17 ms in which a repeated effect is refused. Clearing comes last and empties only the record:
// the music plays on unrecorded until its volume is set.
beforeEach(async () => {
  sound.stopAllEffect();
  sound.refreshMusicConfig();
  sound.changeMusic(SoundType.beijing, true);
  await wait(0.1);
  heard.clear();
});

it("plays a repeated effect once, and replaces the last exclusive one with the next", async () => {
  expect(sound.playEffect(SoundType.gold)).not.toBeNull();
  expect(sound.playEffect(SoundType.gold)).toBeNull();
  sound.playEffect(SoundType.water, { exclusive: true });
  // Lets water start, so that fire has to stop a sound that is already playing.
  await wait(0.1);
  expect(sound.playEffect(SoundType.fire, { exclusive: true })).not.toBeNull();
  await wait(0.1);
  expect([...heard.keys()]).toEqual([SoundType.gold, SoundType.fire]);
});

it("plays an effect once that is asked for again while it loads", async () => {
  slow.set(SoundType.role, () => {});
  const first = sound.playEffect(SoundType.role);
  // After 0.1 s the manager no longer refuses the repeat, so the same id comes from the effect
  // that is still loading.
  await wait(0.1);
  expect(sound.playEffect(SoundType.role)).toBe(first);
  slow.get(SoundType.role)!();
  await wait(0.1);
  expect([...heard.keys()]).toEqual([SoundType.role]);
  expect(sound.playEffect(SoundType.role)).not.toBe(first);
});

it("plays the takes of a sound in turn", async () => {
  for (const take of [SoundType.role, secondStep, SoundType.role]) {
    heard.clear();
    sound.playEffect(SoundType.role);
    await wait(0.1);
    expect([...heard.keys()]).toEqual([take]);
  }
});

it("softens music and loops during a great moment", async () => {
  const [music, loop, moment] = [SoundType.beijing, SoundType.steal_box_wait, SoundType.yanhua];
  sound.playMusic(music);
  sound.playEffect(loop, { loop: true });
  const id = sound.playEffect(moment);
  // The loads must finish first, because wait steps the clock before it lets them.
  await settle();
  await wait(0.2);
  const soft = expect.closeTo(0.3);
  expect(Object.fromEntries(heard)).toEqual({ [music]: soft, [loop]: soft, [moment]: 1 });
  sound.stopEffect(id);
  await wait(0.9);
  expect(Object.fromEntries(heard)).toEqual({ [music]: 1, [loop]: 1 });
});

it("plays loops muted while effects are switched off", async () => {
  sound.refreshMusicConfig(1, 0);
  // Refused before the path is noted as just started, so the loop of the same sound on the next
  // line is not taken for a repeat.
  expect(sound.playEffect(SoundType.gold)).toBeNull();
  sound.playEffect(SoundType.gold, { loop: true });
  await wait(0.1);
  expect(heard.get(SoundType.gold)).toBe(0);
  sound.refreshMusicConfig();
  expect(heard.get(SoundType.gold)).toBe(1);
});

it("drops a background that ended before it loaded, and mutes the music only while one plays", async () => {
  slow.set(SoundType.petPeak_bgm, () => {});
  const endSlow = sound.playBackground(SoundType.petPeak_bgm);
  const end = sound.playBackground(SoundType.octopus_sea);
  sound.playMusic(SoundType.beijing);
  await wait(0.1);
  expect(heard.get(SoundType.beijing)).toBe(0);
  // Only octopus_sea has started and muted the music, so ending the slow background leaves the
  // music at 0 until end is called.
  endSlow();
  slow.get(SoundType.petPeak_bgm)!();
  await wait(0.1);
  end();
  expect([...heard]).toEqual([[SoundType.beijing, 1]]);
});

it("fades from day to night, and back when the day returns meanwhile", async () => {
  sound.playMusic(SoundType.beijing);
  // Day is already the current track, so no fade begins.
  sound.changeDayAndNightMusic(false);
  await wait(1);
  expect([...heard]).toEqual([[SoundType.beijing, 1]]);
  sound.changeDayAndNightMusic(true);
  // Half of the 5 s fade-out, hence 0.5.
  await wait(2.5);
  expect(heard.get(SoundType.beijing)).toBeCloseTo(0.5);
  // Stops the first fade before it reaches the night track. The new one takes 5 s down and 5 s up,
  // so 10.1 s covers it.
  sound.changeDayAndNightMusic(false);
  await wait(10.1);
  expect([...heard]).toEqual([[SoundType.beijing, 1]]);
});

it("plays on when the same settings come again, and knows the night that fell in silence", async () => {
  sound.refreshMusicConfig(1, 1);
  await settle();
  heard.clear();
  sound.takeSetting({ beijing: true, sound: true });
  await settle();
  expect([...heard]).toEqual([]);
  sound.takeSetting({ beijing: false, sound: true });
  // With the music off, this only stores the track, which starts when the switch comes on again.
  sound.changeDayAndNightMusic(true);
  sound.takeSetting({ beijing: true, sound: true });
  await settle();
  expect([...heard.keys()]).toEqual([SoundType.beijing_night]);
});

it("starts no music that loads after it was switched off", async () => {
  slow.set(SoundType.beijing_night, () => {});
  sound.changeMusic(SoundType.beijing_night, true);
  await settle();
  sound.refreshMusicConfig(0);
  slow.get(SoundType.beijing_night)!();
  await wait(0.1);
  expect(heard.size).toBe(0);
});

it("plays music that has failed to load when the line is back, but no effects that are over by then", async () => {
  vi.spyOn(console, "warn").mockReturnValue();
  const load = vi.spyOn(host, "loadSound").mockRejectedValue(new Error("offline"));
  sound.changeMusic(SoundType.pet_music, true);
  sound.playEffect(SoundType.clear);
  await wait(0.1);
  // Brings back the fake loader, so that a further attempt succeeds.
  load.mockRestore();
  await wait(5);
  expect([...heard.keys()]).toEqual([SoundType.pet_music]);
});

it("plays a sound for button taps", async () => {
  buttonTapped.emit(use(Button));
  buttonTapped.emit(use(Button, { sound: "normal_close_btn" }));
  // Null, unlike a missing sound, does not fall back to the usual one, so this tap is silent. The
  // other two differ in path, so neither counts as a repeat.
  buttonTapped.emit(use(Button, { sound: null }));
  await wait(0.1);
  expect([...heard.keys()]).toEqual([SoundType.normal_btn, SoundType.normal_close_btn]);
});
