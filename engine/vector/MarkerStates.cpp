/*
 * Chooses which stretch of frames plays. Flags and triggers start a marker, time moves through it,
 * and when it is over the resting loop takes its place.
 */
#include "engine/vector/MarkerStates.h"

namespace engine {

// The resting marker is looked up in the other members, so `_playing` must stay declared after
// them.
MarkerStates::MarkerStates(std::vector<Marker> markers, float frameCount)
    : _markers(std::move(markers)), _whole{.Length = frameCount}, _playing(Resting()) {}

bool MarkerStates::SetBool(const std::string& name, bool value) {
  if (!Find(name)) return false;
  if (value == (std::ranges::count(_flags, name) > 0)) return true;
  if (value) {
    _flags.push_back(name);
  } else {
    std::erase(_flags, name);
  }
  Play(_hasBegun ? Find(name + (value ? ":on" : ":off")) : nullptr);
  return true;
}

bool MarkerStates::Fire(const std::string& name) {
  // The form for the current loop, such as "peck:sleep", goes before the plain one.
  const Marker* marker = Find(fmt::format("{}:{}", name, Resting().Name));
  if (!marker) marker = Find(name);
  if (marker) Play(marker);
  return marker;
}

void MarkerStates::Advance(float frames) {
  _hasBegun = true;
  _passed += frames;
  if (_passed < _playing.Length) return;
  // Taken before `Play` resets the time, so the surplus carries over: 12 frames into a loop of 10
  // continue at 2.
  float beyond = _passed - _playing.Length;
  Play(nullptr);
  // A marker without a length is a pose.
  if (_playing.Length > 0) _passed = std::fmod(beyond, _playing.Length);
}

const MarkerStates::Marker* MarkerStates::Find(std::string_view name) const {
  auto marker = std::ranges::find(_markers, name, &Marker::Name);
  return marker == _markers.end() ? nullptr : &*marker;
}

const MarkerStates::Marker& MarkerStates::Resting() const {
  const Marker* marker = Find(_flags.empty() ? std::string_view("idle") : _flags.back());
  return marker ? *marker : _whole;
}

void MarkerStates::Play(const Marker* marker) {
  _playing = marker ? *marker : Resting();
  _passed = 0;
}

}  // namespace engine
