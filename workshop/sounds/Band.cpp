/*
 * Turns timed notes into stereo sound with FluidSynth, giving each part a MIDI channel of its own.
 * Each part that has notes is first played alone to measure it; then all are seated with gains
 * that even them out, and play together. Notes travel as a sorted list of key moves, and the
 * synthesizer renders the stretch between one move and the next. One synthesizer serves both
 * passes, so the font is opened once, but it has to be hushed after every check.
 */
#include "workshop/sounds/Band.h"

#include <fluidsynth.h>

#include "engine/base/Enum.h"
#include "engine/data/FieldType.h"
#include "workshop/sounds/Mixing.h"

namespace workshop::sounds {

using engine::Waveform;

namespace {

constexpr const char* SoundFont = "/usr/share/sounds/sf2/FluidR3_GM.sf2";
// FluidSynth has 16 MIDI channels by default, and every part takes one.
constexpr size_t MostParts = 16;

// A key goes down, or with no velocity comes up.
struct KeyMove {
  // The order of the fields is the order of sorting. At the same frame velocity 0 comes first, so
  // a key that ends at frame 1000 and is struck again there is let go before it sounds anew.
  size_t Frame;
  int Velocity;
  int Channel;
  int Key;

  auto operator<=>(const KeyMove&) const = default;
};

std::vector<KeyMove> MovesOf(const std::vector<Part>& parts) {
  std::vector<KeyMove> moves;
  for (int channel = 0; channel < std::ssize(parts); ++channel) {
    for (auto& note : parts[channel].Notes) {
      moves.push_back({Waveform::FramesIn(note.Start), note.Velocity, channel, note.Key});
      moves.push_back({Waveform::FramesIn(note.End), 0, channel, note.Key});
    }
  }
  std::ranges::sort(moves);
  return moves;
}

class Synthesizer {
 public:
  Synthesizer() {
    // Newer versions find fault with their own defaults.
    fluid_set_log_function(FLUID_WARN, nullptr, nullptr);
    // With none to choose from, it looks for no speakers.
    const char* soundSystems[] = {nullptr};
    fluid_audio_driver_register(soundSystems);
    // The settings have to be complete before the synthesizer is created from them.
    _settings.reset(new_fluid_settings());
    // With the rate of the waveform, one rendered frame is one frame of the sound.
    fluid_settings_setnum(_settings.get(), "synth.sample-rate", Waveform::Rate);
    // Of the font's 150 megabytes only the instruments that play are read.
    fluid_settings_setint(_settings.get(), "synth.dynamic-sample-loading", true);
    fluid_settings_setint(_settings.get(), "synth.lock-memory", false);
    fluid_settings_setint(_settings.get(), "synth.chorus.active", false);
    fluid_settings_setnum(_settings.get(), "synth.reverb.room-size", 0.55);
    fluid_settings_setnum(_settings.get(), "synth.reverb.damp", 0.4);
    fluid_settings_setnum(_settings.get(), "synth.reverb.width", 1);
    fluid_settings_setnum(_settings.get(), "synth.reverb.level", 0.8);
    _synth.reset(new_fluid_synth(_settings.get()));
    _font = fluid_synth_sfload(_synth.get(), SoundFont, false);
    if (_font == FLUID_FAILED) throw engine::Failure(fmt::format("The sound font {} can't be read", SoundFont));
  }

  // The gain is 1 at most.
  void Seat(int channel, const Part& part, float gain) {
    constexpr int Volume = 7, Pan = 10, Reverb = 91, KitBank = 128;
    // Marimba, 12, is program 12 of bank 0; Drums, 128, becomes program 0 of bank 128.
    int program = int(part.Instrument), bank = program < KitBank ? 0 : KitBank;
    fluid_synth_program_select(_synth.get(), channel, _font, bank, program - bank);
    // The synthesizer squares this controller's share to get the amplitude, which the root undoes:
    // a gain of 0.25 is sent as 64, and 64/127 squared is about 0.25 again.
    Control(channel, Volume, std::sqrt(gain));
    // A pan of 0 becomes 64, the middle of the controller.
    Control(channel, Pan, (part.Pan + 1) / 2);
    Control(channel, Reverb, part.Reverb);
  }

  Waveform Play(const std::vector<KeyMove>& moves, double ringingSeconds) {
    Waveform sound((moves.empty() ? 0 : moves.back().Frame) + Waveform::FramesIn(ringingSeconds));
    // A key that is struck again before it came up must not be let go with the earlier note.
    std::map<std::pair<int, int>, int> held;
    size_t frame = 0;
    for (auto& [at, velocity, channel, key] : moves) {
      // Everything up to this move is rendered before the move takes effect. Moves at the same
      // frame render nothing between them.
      Render(sound, std::exchange(frame, at), at);
      // For a key held from frame 0 to 1000 and again from 500 to 2000, the count goes 1, 2, 1, 0,
      // and the key comes up at 2000 only.
      int holds = held[{channel, key}] += velocity > 0 ? 1 : -1;
      if (velocity > 0) fluid_synth_noteon(_synth.get(), channel, key, velocity);
      if (holds == 0) fluid_synth_noteoff(_synth.get(), channel, key);
    }
    Render(sound, frame, sound.Frames());
    return sound;
  }

  // Cuts off what still rings and resets the channels, so Seat must be called again before the
  // next Play.
  void Hush() { fluid_synth_system_reset(_synth.get()); }

 private:
  void Control(int channel, int controller, float share) {
    fluid_synth_cc(_synth.get(), channel, controller, int(std::lround(127 * std::clamp(share, 0.0f, 1.0f))));
  }

  void Render(Waveform& sound, size_t from, size_t end) {
    float* samples = sound.Samples.data() + 2 * from;
    // Left and right go into the same buffer, one sample apart, each advancing by two.
    if (end > from) fluid_synth_write_float(_synth.get(), int(end - from), samples, 0, 2, samples, 1, 2);
  }

  // Declared before the synthesizer, so that it is destroyed after it: the synthesizer uses these
  // settings as long as it lives.
  std::unique_ptr<fluid_settings_t, void (*)(fluid_settings_t*)> _settings{nullptr, delete_fluid_settings};
  std::unique_ptr<fluid_synth_t, void (*)(fluid_synth_t*)> _synth{nullptr, delete_fluid_synth};
  int _font;
};

// How loud a part is by itself, judged by the first seconds in which it plays.
float SoundCheck(Synthesizer& synthesizer, Part part) {
  constexpr double Seconds = 10;
  if (part.Notes.empty()) return 0;
  double first = part.Notes.front().Start;
  std::erase_if(part.Notes, [&](auto& note) { return note.Start > first + Seconds; });
  // Moved to begin at 0, so that a part that enters late isn't measured with the silence before
  // it. This relies on the notes being in order of their starts.
  for (auto& note : part.Notes) note = {note.Start - first, note.End - first, note.Key, note.Velocity};

  synthesizer.Seat(0, part, 1);
  float loudness = LoudnessOf(synthesizer.Play(MovesOf({part}), 0.5));
  synthesizer.Hush();
  // Loudness that isn't finite means that nothing sounded, as when the instrument has no samples
  // for these keys.
  if (std::isfinite(loudness)) return loudness;
  throw engine::BadData(fmt::format("the {} has no such notes", engine::NameOf(part.Instrument)));
}

}  // namespace

Waveform Perform(const std::vector<Part>& parts) {
  constexpr double Ringing = 3;
  if (parts.size() > MostParts) throw engine::BadData(fmt::format("a band has {} players at most", MostParts));
  Synthesizer synthesizer;
  std::vector<float> decibels;
  for (auto& part : parts) decibels.push_back(part.Decibels - SoundCheck(synthesizer, part));
  for (int channel = 0; channel < std::ssize(parts); ++channel) {
    // The part that needs the most lift gets a gain of 1 and the others less. If two equal parts
    // measure -20 and -26 decibels, they need 20 and 26, so the first is turned down by 6 and the
    // second stays whole.
    synthesizer.Seat(channel, parts[channel], engine::GainOf(decibels[channel] - std::ranges::max(decibels)));
  }
  return synthesizer.Play(MovesOf(parts), Ringing);
}

}  // namespace workshop::sounds
