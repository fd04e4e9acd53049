#pragma once

#include "engine/base/Ref.h"
#include "engine/data/FieldType.h"
#include "engine/math/Curve.h"

namespace engine {

class Fields;

// How one number changes in the course of a clip: it is the sum of its base, its keys and its wave.
struct AnimationTrack {
  // The path of an object below the animator's own, or nothing for that one. What a figure doesn't have is left out, so
  // one clip serves those with a tail and those without.
  std::string On;
  // "Position.Y", "Angles.X", "Scale" or "Scale.Z" count from how the object stood when the animator found it. "Active"
  // and the fields of components ("CanvasGroup:Alpha", "SpriteRenderer:Color.A") are set as they are.
  std::string Set;
  float Base = 0;
  // By seconds.
  std::optional<Curve> Keys;
  // A sine: how far it swings, how often in the clip, and by which part of a swing it is ahead.
  Vec3 Wave{0, 0, 0};

  // `progress` is from 0 to 1.
  float At(float progress, float length) const;

  void Fields(engine::Fields& f);
};

// A moment of a clip at which the animator's object is asked for an action; see `Fields::Action`.
struct AnimationEvent {
  float Time = 0;
  std::string Do;
  Json With;

  void Fields(engine::Fields& f);
};

// A movement of some objects, as a designer wrote it down.
class AnimationClip final : public Object {
 public:
  float Length = 1;
  // One that doesn't loop stays as it ends.
  bool Loops = false;
  std::vector<AnimationTrack> Tracks;
  std::vector<AnimationEvent> Events;

  void Fields(engine::Fields& f);
};

}  // namespace engine
