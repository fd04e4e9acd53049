#include "engine/animation/AnimationClip.h"

#include "engine/scene/Register.h"

namespace engine {

RECORD(AnimationClip)

float AnimationTrack::At(float progress, float length) const {
  float value = Base + (Keys ? Keys->At(progress * length) : 0);
  return Wave.x == 0 ? value : value + Wave.x * std::sin(glm::two_pi<float>() * (Wave.y * progress + Wave.z));
}

void AnimationTrack::Fields(engine::Fields& f) {
  f("On", On);
  f("Set", Set);
  f("Base", Base);
  f("Keys", Keys);
  f("Wave", Wave);
}

void AnimationEvent::Fields(engine::Fields& f) {
  f("Time", Time);
  f("Do", Do);
  f("With", With);
}

void AnimationClip::Fields(engine::Fields& f) {
  f("Length", Length);
  f("Loops", Loops);
  f("Tracks", Tracks);
  f("Events", Events);
}

}  // namespace engine
