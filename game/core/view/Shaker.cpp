/*
 * Works out place and angles anew from the clock in each update, so nothing adds up over time, and
 * what others set there is overwritten.
 */
#include "game/core/view/Shaker.h"

#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"

namespace core {

COMPONENT(Shaker)

void Shaker::Fields(engine::Fields& f) {
  f("Seed", _seed);
  f("TimeScale", _timeScale);
  f("UpdatePos", _updatePos);
  f("RestPos", _restPos);
  f("PosAmp", _posAmp);
  f("PosFreq", _posFreq);
  f("UpdateRot", _updateRot);
  f("RestRot", _restRot);
  f("RotAmp", _rotAmp);
  f("RotFreq", _rotFreq);
}

void Shaker::OnUpdate() {
  auto wave = [&](float frequency, int shift) {
    // The seed shifts the time differently for each axis: seed 2 puts x 84 seconds ahead, but y
    // 18.
    return float(std::sin(_timeScale * frequency * (The<Clock>().Time() + _seed * shift)));
  };
  if (_updatePos) GetRect().SetAnchoredPosition(_restPos + _posAmp * Vec2(wave(_posFreq.x, 42), wave(_posFreq.y, 9)));
  if (_updateRot) {
    GetRect().SetLocalAngles(_restRot +
                             _rotAmp * Vec3(wave(_rotFreq.x, 73), wave(_rotFreq.y, 36), wave(_rotFreq.z, 12)));
  }
}

}  // namespace core
