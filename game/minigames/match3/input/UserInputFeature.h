#pragma once

#include "engine/ecs/EcsEntity.h"
#include "engine/math/Vector.h"
#include "engine/streams/Command.h"
#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/input/Gesture.h"
#include "game/minigames/match3/input/UserInputLogic.h"
#include "game/minigames/match3/input/UserStandardInputSystem.h"
#include "game/minigames/match3/stage/BoardCameraSystem.h"

namespace match3 {

// Lets through the gestures that are allowed at the moment: to ordinary play, or to the booster that is in hand.
class UserInputFeature final : public BoardSystem {
 public:
  UserInputFeature(const LevelCtx& level, Ref<BoardCameraSystem> screen);

  // Of the player's finger or of a replay, in pixels.
  void OnGesture(ActionType action, Vec2 position);
  // Tells of all of them, allowed or not.
  Ref<ReadOnlyCommand<ActionType, Vec2>> Gestures() const { return _gestures; }

  void Run() override;

 private:
  bool HasMoves() const { return _channels.MovesAvailable->Value() > 0; }
  bool IsOnWhiteList(std::optional<IntVec2> coord) const;
  void PassOn(ActionType action, Vec2 position);
  void OnStandardGesture(ActionType action, std::optional<IntVec2> coord);
  void OnBoosterGesture(ActionType action, std::optional<IntVec2> coord, Vec2 position);
  // The chip under the finger rises and leans after it.
  void FollowFinger();
  EcsEntity ChipToGrab(Vec2 position) const;

  Ref<BoardCameraSystem> _screen;
  Ref<Command<ActionType, Vec2>> _gestures = AddTo(this, New<Command<ActionType, Vec2>>());
  Ref<UserStandardInputSystem> _standard = AddTo(this, New<UserStandardInputSystem>(_level));
  Ref<UserInputLogic> _touches;
  Vec2 _lastPosition{0, 0};
  // Where a booster's swipe began: the cell, and the point of the screen.
  std::optional<std::pair<IntVec2, Vec2>> _boosterSwipe;
  EcsEntity _grabbed;
  bool _wasTouched = false;
};

}  // namespace match3
