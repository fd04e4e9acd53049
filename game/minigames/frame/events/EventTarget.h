/*
 * Holds a target's data in one struct that is moved in whole, answers the read-only interface from
 * it, and lets the status, the progress and the level index change afterwards; the rest stays as
 * it was given.
 */
#pragma once

#include "game/api/rewards/RewardData.h"
#include "game/minigames/frame/events/EventGameLevel.h"
#include "game/minigames/frame/events/IReadOnlyEventTarget.h"

namespace minigames::frame {

// A target for its owner, who alone changes it.
class EventTarget final : public Object, public IReadOnlyEventTarget {
 public:
  struct Ctx {
    int Id = 0;
    EventTargetStatus Status = EventTargetStatus::InProgress;
    DateTime OpeningDateTime;
    api::RewardData RewardData;
    int ProgressTarget = 0;
    int ProgressCurrent = 0;
    std::vector<Ref<EventGameLevel>> Levels;
    int CurrentGameLevelIndex = 0;
  };

  explicit EventTarget(Ctx ctx) : _ctx(std::move(ctx)) {}

  int Id() const override { return _ctx.Id; }
  EventTargetStatus Status() const override { return _ctx.Status; }
  DateTime OpeningDateTime() const override { return _ctx.OpeningDateTime; }
  const api::RewardData& RewardData() const override { return _ctx.RewardData; }
  int ProgressTarget() const override { return _ctx.ProgressTarget; }
  int ProgressCurrent() const override { return _ctx.ProgressCurrent; }
  const std::vector<Ref<EventGameLevel>>& Levels() const override { return _ctx.Levels; }
  int CurrentGameLevelIndex() const override { return _ctx.CurrentGameLevelIndex; }

  void SetStatus(EventTargetStatus status) { _ctx.Status = status; }
  // Leaves the status alone. With a target of 50, setting 50 makes `IsReached()` true while
  // `Status()` stays `InProgress` until that is set, too.
  void SetProgressCurrent(int progress) { _ctx.ProgressCurrent = progress; }
  // An index into `Levels`, counted from 0; `CurrentLevel()` throws for one outside it.
  void SetCurrentGameLevelIndex(int index) { _ctx.CurrentGameLevelIndex = index; }

 private:
  Ctx _ctx;
};

}  // namespace minigames::frame
