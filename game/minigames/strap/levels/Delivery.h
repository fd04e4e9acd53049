#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/streams/Subject.h"
#include "game/minigames/strap/levels/LevelsList.h"

namespace minigames::strap {

class BoxesContainer;
class Builder;
class Car;

// A level: the van is taped up, and then drives to the finish. It is won there, and lost with the first thing that
// falls out before.
class Delivery final : public Component {
 public:
  Ref<strap::Car> Car;
  Ref<strap::Builder> Builder;
  Ref<BoxesContainer> Boxes;
  // How far the finish is from the start.
  float Finish = 24;

  void Fields(engine::Fields& f) override;
  void OnFixedUpdate() override;

  // Puts a level into the scene, with so much tape. Throws `BadData` when it can't be built.
  static Ref<Delivery> Load(const LevelText& text, float tape);

  // The tape becomes solid, and the van starts.
  void DriveOff();
  bool IsPacking() const { return _stage == Stage::Packing; }
  // With whether it was won; once.
  Observable<bool> Finished() const { return _finished; }

 private:
  enum class Stage : uint8_t { Packing, CarMotion, Over };

  void Init(const LevelText& text, float tape);
  void End(bool isWon);

  Stage _stage = Stage::Packing;
  Subject<bool> _finished{this};
};

}  // namespace minigames::strap
