/*
 * Boils the pending shake requests down to the strongest for each distinct delay, and starts a
 * task for each that waits and then shakes. The tasks share `_lastIntensity`, by which a shake
 * that isn't stronger leaves the one still playing alone.
 */
#include "game/minigames/match3/stage/CameraShakeSystem.h"

namespace match3 {

void CameraShakeSystem::Run() {
  std::vector<CameraShakeReq> shakes;
  for (auto event : _requests) {
    auto request = _world.PeekComp<CameraShakeReq>(event);
    auto same = std::ranges::find(shakes, request.DelaySec, &CameraShakeReq::DelaySec);
    if (same == shakes.end()) {
      shakes.push_back(request);
    } else if (request.Intensity > same->Intensity) {
      *same = request;
    }
  }
  for (auto& shake : shakes) ShakeWithDelay(shake);
}

Task<> CameraShakeSystem::ShakeWithDelay(CameraShakeReq shake) {
  if (shake.DelaySec > 0) co_await After(ToInt(shake.DelaySec * 1000));
  // Asked after the wait, since another shake may have begun in the meantime.
  if (!_shaker || (_shaker->IsPlaying() && shake.Intensity <= _lastIntensity)) co_return;
  _lastIntensity = shake.Intensity;
  _shaker->Shake(shake.Intensity, shake.Duration);
}

}  // namespace match3
