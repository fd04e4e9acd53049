#pragma once

#include "engine/scene/Component.h"
#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/minigames/frame/widgets/HintWidget.h"

namespace minigames::frame {
class ParticlePool;
}

namespace minigames::flick {

class AimView;
class ClickableMediator;
class FoodItem;

// The root of a level, which is a template below `flick/levels/`: its pieces stand where its children are.
class LevelDescription final : public Component {
 public:
  struct Ctx {
    // With whether the level was won.
    Ref<Command<bool>> Finished;
    // How many swipes there are, and how many were made.
    Ref<Property<int>> LevelMax, LevelProgress;
    Ref<Property<frame::Hint>> Hint;
    Ref<ReadOnlyProperty<bool>> InPause;
  };

  int SwipeForLevel = 0;
  // What is new in it, for who sees that for the first time.
  frame::Hint Lesson;
  Ref<AimView> Aim;
  Ref<frame::ParticlePool> Dust;

  void Fields(engine::Fields& f) override;

  // Puts the level with this number into the scene, counted from 1. Throws `BadData` when it lacks a bag or groceries.
  static Ref<LevelDescription> Load(int number, Ctx ctx);
  static int Count();

  const Ref<ClickableMediator>& Mediator() const { return _mediator; }

 private:
  void Init(Ctx ctx);
  void AddEffects(const std::vector<Ref<FoodItem>>& foods);

  Ref<ClickableMediator> _mediator;
};

}  // namespace minigames::flick
