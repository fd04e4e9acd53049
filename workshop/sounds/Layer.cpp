/*
 * Renders one layer of an effect. After a check of its fields, each repetition is either
 * synthesized sample by sample, from an oscillator shaped by an envelope, or played by the band;
 * it is then placed between left and right and mixed in at its time. Echo and loudness are applied
 * once, to the sum of them all. The checks must come first, because the steps after them divide by
 * these values and index into these lists unguarded.
 */
#include "workshop/sounds/Layer.h"

#include "engine/random/Random.h"
#include "workshop/sounds/Band.h"
#include "workshop/sounds/Harmony.h"
#include "workshop/sounds/Mixing.h"

namespace workshop::sounds {

using engine::Vec2;
using engine::Waveform;

namespace {

constexpr double Turn = 2 * std::numbers::pi;

// The value at a share of the way through evenly spaced ones.
float Along(const std::vector<float>& values, float share) {
  float place = share * float(values.size() - 1);
  size_t before = size_t(place), after = std::min(before + 1, values.size() - 1);
  return std::lerp(values[before], values[after], place - float(before));
}

// Lets through what is near a frequency, which may change with every sample: a state-variable filter.
class BandPass {
 public:
  Vec2 operator()(Vec2 in, float hertz, float sharpness) {
    // The tangent shoots up towards half the sample rate, so the frequency is capped at 0.45 of
    // the rate.
    float g = std::tan(float(Turn / 2) * std::min(hertz / Waveform::Rate, 0.45f));
    Vec2 band = (_band + g * (in - _low)) / (1 + g * (g + 1 / sharpness));
    // Both states carry over to the next sample, so a filter serves one sound only and must get
    // its samples in order.
    _low += 2 * g * band;
    _band = 2.0f * band - _band;
    return band;
  }

 private:
  Vec2 _band{0}, _low{0};
};

// Makes the samples of a tone or a noise, one after the other.
class Oscillator {
 public:
  // Keeps references, so the layer and the random numbers must outlive it.
  Oscillator(const Layer& layer, engine::Random& random) : _layer(layer), _random(random) {}

  Vec2 Next(float share, float pitch) {
    if (_layer.Tone.empty()) return NextOfNoise(Along(_layer.Noise, share) * pitch);
    // The phase is summed up step by step because the frequency may change with every sample;
    // multiplying the current frequency by the time would make the wave jump.
    _phase += Turn * Along(_layer.Tone, share) * pitch / Waveform::Rate;
    double sample = std::sin(_phase);
    // The first overtone in the list is the second harmonic, hence the 2.
    for (size_t i = 0; i < _layer.Overtones.size(); ++i) sample += _layer.Overtones[i] * std::sin((i + 2) * _phase);
    return Vec2(float(sample));
  }

 private:
  Vec2 NextOfNoise(float hertz) {
    // Partly the same on both sides, so that it is wide and yet has a middle.
    float middle = _random.Float(-1, 1), side = _random.Float(-0.5f, 0.5f);
    // One filter alone lets too much hiss through.
    Vec2 band = _second(_first({middle + side, middle - side}, hertz, _layer.Sharpness), hertz, _layer.Sharpness);
    // A higher band is wider, and would be louder for that.
    return band / std::sqrt(hertz);
  }

  const Layer& _layer;
  engine::Random& _random;
  double _phase = 0;
  BandPass _first, _second;
};

float EnvelopeAt(const Layer& layer, float share) {
  // Each factor is 1 on the other's side of the swell, so the product rises to 1 there and falls
  // back to 0.
  if (layer.Swell) return glm::smoothstep(0.0f, *layer.Swell, share) * (1 - glm::smoothstep(*layer.Swell, 1.0f, share));
  constexpr float Strike = 0.003f, Decay = 4.5f;
  // The strike takes 3 milliseconds however long the layer is. Subtracting the last value of the
  // decay, about 0.011, lets the sound end at 0 instead of breaking off.
  return glm::smoothstep(0.0f, Strike, share * layer.Length) * (std::exp(-Decay * share) - std::exp(-Decay));
}

Waveform Synthesized(const Layer& layer, float semitones, engine::Random& random) {
  Waveform sound(Waveform::FramesIn(layer.Length));
  Oscillator oscillator(layer, random);
  for (size_t frame = 0; frame < sound.Frames(); ++frame) {
    float share = float(frame) / float(sound.Frames());
    auto waveAt = [&](float hertz) { return float(std::sin(Turn * hertz * double(frame) / Waveform::Rate)); };
    // A Wobble of 6 and 0.5 moves the pitch half a semitone up and down, six times a second.
    Vec2 sample = oscillator.Next(share, engine::PitchOf(semitones + layer.Wobble.y * waveAt(layer.Wobble.x)));
    // A Flutter share of 0.3 swings the volume between 0.7 and 1.3.
    sample *= EnvelopeAt(layer, share) * (1 + layer.Flutter.y * waveAt(layer.Flutter.x));
    sound.Samples[2 * frame] = sample.x;
    sound.Samples[2 * frame + 1] = sample.y;
  }
  return sound;
}

Waveform Played(const Layer& layer, float semitones) {
  // Steps tell their start and length as shares of a bar, which this turns into seconds: with four
  // steps of 0.08 seconds a bar lasts 0.32, and a start of 0.25 comes at 0.08.
  double bar = layer.Step * layer.Notes->Bars[0];
  Part part{.Instrument = layer.Instrument};
  for (auto& step : layer.Notes->Steps) {
    for (auto& word : step.Words) {
      // Keys are whole semitones, so unlike a tone, notes round a fractional pitch.
      part.Notes.push_back({step.Start * bar, (step.Start + step.Length) * bar,
                            KeyOf(word) + int(std::lround(semitones)), 88 + 20 * step.Stress});
    }
  }
  Waveform sound = Perform({part});
  // The band lets every performance ring for three seconds; Length decides how soon it fades here.
  FadeAway(sound, Waveform::FramesIn(layer.Length));
  return sound;
}

void Place(Waveform& sound, const std::vector<float>& pan) {
  for (size_t frame = 0; frame < sound.Frames(); ++frame) {
    // Pan runs over a quarter turn: -1 is all left, 1 all right, and 0 gives both sides 0.71. The
    // squares add up to 1, so a sound keeps its power as it moves.
    double angle = (Along(pan, float(frame) / float(sound.Frames())) + 1) * Turn / 8;
    sound.Samples[2 * frame] *= float(std::cos(angle));
    sound.Samples[2 * frame + 1] *= float(std::sin(angle));
  }
}

// Ever fainter copies at uneven distances, from the other side by turns.
void AddEcho(Waveform& sound, float strength) {
  // Copied before anything is mixed in, or the echoes would be echoed too.
  Waveform copy = sound;
  for (double delay : {0.031, 0.053, 0.089, 0.127, 0.181, 0.239, 0.317}) {
    for (size_t i = 0; i < copy.Samples.size(); i += 2) std::swap(copy.Samples[i], copy.Samples[i + 1]);
    // The strength shrinks before it is used: from 0.5 the copies come at 0.31, 0.19, 0.12 and so
    // on.
    MixInto(sound, copy, Waveform::FramesIn(delay), strength *= 0.62f);
  }
}

void CheckLayer(const Layer& layer) {
  auto demand = [](bool holds, const char* what) {
    if (!holds) throw engine::BadData(what);
  };
  auto areAtLeast = [](auto& values, float least) { return !values.empty() && std::ranges::min(values) >= least; };
  // Counts how many of the three are given; none is as wrong as two.
  demand(!layer.Tone.empty() + !layer.Noise.empty() + layer.Notes.has_value() == 1,
         "a layer has one of Tone, Noise and Notes");
  demand(layer.Notes || areAtLeast(layer.Tone, 20) || areAtLeast(layer.Noise, 20), "nobody hears less than 20 hertz");
  demand(layer.Length > 0 && layer.Step > 0 && layer.Sharpness > 0 && layer.Times > 0,
         "Length, Step, Sharpness and Times must be above 0");
  demand(areAtLeast(layer.At, 0) && layer.Every >= 0, "At and Every can't lie before the beginning");
  demand(!layer.Pitches.empty() && !layer.Pan.empty(), "Pitches and Pan can't be empty");
  // At 0 or 1 one side of the swell would have no width, and smoothstep would divide by zero.
  demand(!layer.Swell || (*layer.Swell > 0 && *layer.Swell < 1), "Swell lies between 0 and 1");
}

}  // namespace

void Layer::Fields(engine::Fields& f) {
  // These names are what a recipe writes, so renaming one breaks the recipes that use it.
  f("Tone", Tone);
  f("Overtones", Overtones);
  f("Noise", Noise);
  f("Sharpness", Sharpness);
  f("Notes", Notes);
  f("Instrument", Instrument);
  f("Step", Step);
  f("Length", Length);
  f("Swell", Swell);
  f("Wobble", Wobble);
  f("Flutter", Flutter);
  f("At", At);
  f("Times", Times);
  f("Every", Every);
  f("Pitches", Pitches);
  f("Decibels", Decibels);
  f("Pan", Pan);
  f("Echo", Echo);
}

Waveform Render(const Layer& layer) {
  CheckLayer(layer);
  // No two noises of an effect may be the same one, or they would hollow each other out.
  engine::Random random(uint32_t(std::accumulate(layer.Noise.begin(), layer.Noise.end(), 1000 * layer.Length)));
  Waveform all;
  size_t count = 0;
  for (float at : layer.At) {
    for (int time = 0; time < layer.Times; ++time) {
      // The count runs on across both loops: two times in At, two repetitions each, and the
      // pitches 0, 5 and 7 give 0, 5, 7, 0.
      float semitones = layer.Pitches[count++ % layer.Pitches.size()];
      // All repetitions draw from the same random numbers, so each gets a different stretch of
      // noise.
      Waveform one = layer.Notes ? Played(layer, semitones) : Synthesized(layer, semitones, random);
      Place(one, layer.Pan);
      MixInto(all, one, Waveform::FramesIn(at + float(time) * layer.Every));
    }
  }
  if (layer.Echo > 0) AddEcho(all, layer.Echo);
  // Measured after the echo, which adds loudness of its own, so that Decibels means the same for
  // every layer.
  Amplify(all, engine::GainOf(CommonLoudness + layer.Decibels - LoudestMomentOf(all)));
  return all;
}

}  // namespace workshop::sounds
