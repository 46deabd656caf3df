import { audio, type Button, buttonTapped, clock, type Tween, tween } from "#engine";
import { SoundType } from "./SoundType.ts";

interface EffectOptions {
  /** Stops the previous exclusive effect; for spoken lines. */
  exclusive?: boolean;
  loop?: boolean;
  /** Called when it starts to play. */
  onPlay?: () => void;
}

/** How long a track fades in or out, in seconds. */
const fadeTime = 5;
/** An effect that is requested again within this many milliseconds plays once. */
const sameMoment = 17;
/** The great moments, whose chords would clash with the music. */
const solos = new Set<string>([
  SoundType.balloon_level_up,
  SoundType.petSmash_level_up,
  SoundType.petSmash_success,
  SoundType.VipEffect2,
  SoundType.yanhua,
]);

/** Plays music and effects, according to the player's settings and the open features. */
export class SoundManager {
  private static instance?: SoundManager;
  static get _ins() {
    return (SoundManager.instance ??= new SoundManager());
  }

  private isConfigured = false;
  private openMusic = true;
  private openEffect = true;
  private tempSoundID: number | null = null;
  private musicPath: string = SoundType.beijing;
  /** The level that fades move between 0 and 1, whether the music is muted or not. */
  private musicSoundValue = { value: 1 };
  private fade: Tween<{ value: number }> | null = null;
  /** Effects that were started just now. */
  private mMusicPath = new Set<string>();
  private mutedBy = new Set<unknown>();

  private constructor() {
    buttonTapped.on((button) => this.playTap(button));
  }

  /** Buttons name their sound, or take the usual one. */
  private playTap({ sound = "normal_btn" }: Button) {
    if (sound) this.playEffect(sound in SoundType ? SoundType[sound as keyof typeof SoundType] : sound);
  }

  // --- Effects ---

  /** Returns an id that stops the effect, even while it loads; null when it is not played. */
  playEffect(path: string, { exclusive = false, loop = false, onPlay }: EffectOptions = {}): number | null {
    // A loop plays muted, because the player may switch the effects on before it ends.
    if (!path || (!this.openEffect && !loop) || this.mMusicPath.has(path)) return null;
    this.mMusicPath.add(path);
    clock.after(sameMoment, () => this.mMusicPath.clear());
    if (exclusive) this.stopEffect(this.tempSoundID);
    const id = audio.effects.play(path, { loop, solo: solos.has(path), onStart: onPlay });
    if (exclusive) this.tempSoundID = id;
    return id;
  }

  stopEffect(id: number | null) {
    audio.effects.stop(id);
  }

  stopAllEffect() {
    audio.effects.stopAll();
  }

  /** Plays a feature's own background in place of the music. Returns the function that ends it; call that on closing. */
  playBackground(path: string): () => void {
    const owner = {};
    const id = this.playEffect(path, { loop: true, onPlay: () => this.setIsMute(true, owner) });
    return () => {
      this.stopEffect(id);
      this.setIsMute(false, owner);
    };
  }

  // --- Music ---

  playMusic(path: string, loop = true) {
    if (!this.openMusic) return;
    this.musicPath = path;
    audio.playMusic(path, loop);
  }

  /** Changes the track, with a fade unless it is to be at once. */
  changeMusic(path: string, atOnce = false) {
    if (!this.openMusic) {
      // For when the player switches the music on again.
      this.musicPath = path;
      return;
    }
    this.fade?.stop();
    if (atOnce) {
      this.setLevel(1);
      this.playMusic(path);
      return;
    }
    this.musicPath = path;
    this.fade = tween(this.musicSoundValue)
      .to(fadeTime, { value: 0 }, "linear", this.applyLevel)
      .call(() => this.playMusic(path))
      .to(fadeTime, { value: 1 }, "linear", this.applyLevel)
      .start();
  }

  changeDayAndNightMusic(isNight: boolean, atOnce = false) {
    const path = isNight ? SoundType.beijing_night : SoundType.beijing;
    if (path !== this.musicPath) this.changeMusic(path, atOnce);
  }

  /** Applies the switches of a sign-in or re-entry. The music plays on if they are as before. */
  takeSetting({ beijing, sound }: { beijing: boolean; sound: boolean }) {
    const isKnown = this.isConfigured && Boolean(beijing) === this.openMusic && Boolean(sound) === this.openEffect;
    if (!isKnown) this.refreshMusicConfig(beijing, sound);
  }

  /** Applies the player's switches. The track begins anew when the music is on. */
  refreshMusicConfig(music: boolean | number = true, effect: boolean | number = true) {
    this.isConfigured = true;
    this.openMusic = Boolean(music);
    this.openEffect = Boolean(effect);
    this.fade?.stop();
    this.setLevel(1);
    if (this.openMusic) this.playMusic(this.musicPath);
    else audio.music.stopAll();
    audio.effects.volume = this.openEffect ? 1 : 0;
  }

  /** Mutes or unmutes the music for one owner. It plays again when no owner mutes it. */
  setIsMute(isMute: boolean, owner: unknown = null) {
    if (isMute) this.mutedBy.add(owner);
    else this.mutedBy.delete(owner);
    this.applyLevel();
  }

  private setLevel(value: number) {
    this.musicSoundValue.value = value;
    this.applyLevel();
  }

  private applyLevel = () => {
    audio.music.volume = this.mutedBy.size ? 0 : this.musicSoundValue.value;
  };
}
