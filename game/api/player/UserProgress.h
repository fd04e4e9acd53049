#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/data/player/Progress.h"

namespace api {

// Which level the player has, and how far the next one is.
struct UserProgressInfo {
  int Level = 0;
  data::Progress Progress;

  void Fields(engine::Fields& f);
};

// The player's level in the older town, for all who show it.
class UserProgress final : public BaseDisposable {
 public:
  UserProgress();

  void Set(const UserProgressInfo& info);
  // Asks the backend for the level until it tells. Padlocks and lessons go by it.
  Task<> Update();

  // Whoever adds experience executes `UpdateProgress` afterwards.
  const Ref<Property<int>> Level = AddTo(this, New<Property<int>>(0));
  const Ref<Property<int>> CurrentExp = AddTo(this, New<Property<int>>(0));
  const Ref<Property<int>> TargetExp = AddTo(this, New<Property<int>>(0));
  const Ref<Property<float>> Progress = AddTo(this, New<Property<float>>(0));  // from 0 to 1
  const Ref<Property<bool>> LevelUpNotification = AddTo(this, New<Property<bool>>(false));
  const Ref<Command<>> UpdateProgress = AddTo(this, New<Command<>>());

 private:
  void CalculateProgress();
  void CheckLevelUp();

  // Whether there was something to claim before the last check found a new level. The backend hasn't confirmed that
  // yet.
  std::optional<bool> _claimableBefore;
};

}  // namespace api
