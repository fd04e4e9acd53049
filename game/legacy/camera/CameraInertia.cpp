/*
 * Keeps a ring of the latest drag steps, averages them into a speed and lets that fade frame by
 * frame.
 */
#include "game/legacy/camera/CameraInertia.h"

namespace legacy {

void CameraInertia::AddSample(Vec2 step) {
  _samples.resize(size_t(std::max(1, BufferSize)));
  _samples[_next] = step;
  _next = (_next + 1) % _samples.size();
}

void CameraInertia::Start() {
  if (!_samples.empty()) _speed = std::reduce(_samples.begin(), _samples.end(), Vec2(0)) / float(_samples.size());
}

void CameraInertia::Reset() {
  _samples.clear();
  _next = 0;
  _speed = {0, 0};
}

Vec2 CameraInertia::Glide(float seconds) {
  Vec2 step = _speed;
  // The clamp lets a very long frame stop the ground but not reverse it. A slowdown of 2 over 0.1
  // seconds leaves 0.8 of the speed.
  _speed *= 1 - std::clamp(Slowdown * seconds, 0.0f, 1.0f);
  return step;
}

void CameraInertia::Fields(engine::Fields& f) {
  f("Slowdown", Slowdown);
  f("BufferSize", BufferSize);
}

}  // namespace legacy
