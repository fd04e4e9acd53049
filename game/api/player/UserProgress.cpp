/*
 * Keeps the player's level and experience as observable properties and brings them in line with
 * the backend. Every change of experience recalculates the progress, but a new level is looked for
 * only when `UpdateProgress` is executed. Such a level is shown at once as a guess, and the answer
 * that `Update` fetches then confirms or corrects it through `Set`.
 */
#include "game/api/player/UserProgress.h"

#include "engine/streams/MessageBroker.h"
#include "game/analytics/older/TechAnalyticMetricData.h"
#include "game/api/endpoints/PlayerRequests.h"
#include "game/api/requests/Api.h"

namespace api {

void UserProgressInfo::Fields(engine::Fields& f) {
  f("currentLevel", Level, FieldOption::Required);
  f("progress", Progress, FieldOption::NullIsMissing);
}

UserProgress::UserProgress() {
  AddTo(this, CurrentExp->Subscribe([this] { CalculateProgress(); }));
  AddTo(this, TargetExp->Subscribe([this] { CalculateProgress(); }));
  AddTo(this, UpdateProgress->Subscribe([this] { CheckLevelUp(); }));
}

void UserProgress::CalculateProgress() {
  Progress->Set(data::Progress{{CurrentExp->Value(), TargetExp->Value()}}.ToFloat());
}

void UserProgress::CheckLevelUp() {
  // Reaching the target exactly isn't enough: 100 of 100 stays, 101 of 100 goes up.
  if (CurrentExp->Value() <= TargetExp->Value()) return;
  // Several checks may pass before the backend answers, and only the first still sees the
  // unguessed state.
  if (!_claimableBefore) _claimableBefore = LevelUpNotification->Value();
  Level->Set(Level->Value() + 1);
  LevelUpNotification->Set(true);
  Update();
}

// If level 3 was guessed to be 4 and the answer says 3, the notification goes back to what it was,
// unless it has been cleared since. If the answer says 4, it stays on. The first answer finds
// level 0 and so doesn't count as a rise.
void UserProgress::Set(const UserProgressInfo& info) {
  // A new level has something to claim.
  if (Level->Value() > 0 && info.Level > Level->Value()) LevelUpNotification->Set(true);
  // Experience that flies to its ring may have been in the last answer already, and has counted twice.
  if (auto before = std::exchange(_claimableBefore, {}); before && info.Level < Level->Value()) {
    LevelUpNotification->Set(*before && LevelUpNotification->Value());
  }
  Level->Set(info.Level);
  TargetExp->Set(info.Progress.Counter.Target);
  CurrentExp->Set(info.Progress.Counter.Current);
  The<MessageBroker>().Publish(analytics::TechAnalyticMetricData{"userlevel", std::to_string(info.Level)});
}

Task<> UserProgress::Update() {
  auto response = co_await The<Api>().Get<ApiLevelUpInfo>()->ExecuteUntilAnswered(*this);
  // A refusal also ends the wait in `Update`, so success has to be checked here.
  if (IsDisposed() || !response->Success) co_return;
  ReadJson(response->Bytes, "UserProgress", [this](const Json& data) { Set(FromJson<UserProgressInfo>(data)); });
}

}  // namespace api
