#pragma once

#include "engine/physics/Body.h"
#include "engine/streams/Subject.h"
#include "game/minigames/flick/food/IDestroible.h"

namespace minigames::flick {

class Moods;
class PhysicsHandler;

// A grocery that belongs into the bag. It ends there, or in a trap, which loses the level.
class FoodItem final : public Component, public IDestroible {
 public:
  // What is seen of it.
  Ref<Transform> Look;
  Ref<flick::Moods> Moods;
  // Round ones turn their face to the player again wherever they come to rest.
  bool IsRound = false;
  // What each fiftieth of a second in a magnet leaves of its size.
  float CollectScaleStep = 0.95f;
  // It pops up from this share of its size when the level begins.
  float StartScaleMultipler = 0.2f, ScaleTime = 0.35f;

  // Whether one of these flies or rolls. Those that are gone don't.
  static bool AreInMotion(const std::vector<Ref<FoodItem>>& foods);

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnStart() override;
  void OnUpdate() override;

  const Ref<PhysicsHandler>& Physics() const { return _physics; }
  // On its way into the bag or out of the game, it is neither picked up nor pulled.
  bool IsLeaving() const { return _isLeaving; }

  bool IsPickedUp() const { return _isPickedUp; }
  void SetPickedUp(bool isPickedUp);
  // Tells a finger that it has to go further.
  void Wobble();
  void Collect();
  // Pulls it to a magnet for so many seconds.
  void Collecting(Vec3 direction, float seconds);
  void StopCollecting();
  void FallApart() override;

  Observable<> Collected() const { return _collected; }
  Observable<> Destroyed() const { return _destroyed; }

 private:
  void Scale(float scale, float duration);
  void ShowFace();

  Ref<PhysicsHandler> _physics;
  Quat _upright{1, 0, 0, 0};
  bool _isPickedUp = false, _isLeaving = false;
  Subject<> _collected{this}, _destroyed{this};
};

}  // namespace minigames::flick
