/*
 * Turns claimed level rewards into stored request states, and sends the requests that are due when
 * the object is made or the main screen changes. Each request has a state of `Idle`, `Ready` or
 * `Completed`, so one that is due survives a restart. The second stage and the repeated requests
 * share a counter, and once that is full nothing is sent any more.
 */
#include "game/legacy/events/ReviewRequestEvent.h"

#include "engine/files/Preferences.h"
#include "engine/frame/Calendar.h"
#include "game/api/player/LevelUpRewardParser.h"
#include "game/host/older/NativeBridge.h"
#include "game/host/older/NativeBridgeJsonBuilder.h"
#include "game/legacy/events/GameEventsPrefs.h"

namespace legacy {

namespace {

constexpr std::string_view ReviewRequestsRepeatedCounterKey = "ReviewRequestsRepeatedCounter",
                           ReviewRequestsSentLastTimeKey = "ReviewRequestsRepeatedLastTime";
constexpr int ReviewRequestFirstStageLevel = 4, ReviewRequestSecondStageLevel = 10;
constexpr int RepeatMaxCount = 3;

// Lets the first decision stand: a request that was completed can't become ready again by claiming
// the same level.
void ChangeIfIdle(std::string_view key, EventState state) {
  if (GetEventPref(key) == EventState::Idle) SetEventPref(key, state);
}

std::string Today() {
  // The local date with padded numbers, such as 2024-03-05. It is compared only for equality.
  std::chrono::year_month_day date(std::chrono::floor<std::chrono::days>(The<Calendar>().LocalNow()));
  return fmt::format("{:04}-{:02}-{:02}", int(date.year()), unsigned(date.month()), unsigned(date.day()));
}

// Twice in a day would be a nuisance.
bool CheckRequestDelay() { return The<Preferences>().Text(ReviewRequestsSentLastTimeKey) != Today(); }

}  // namespace

ReviewRequestEvent::ReviewRequestEvent(const Ctx& ctx) {
  // Sends what was left ready the last time. It comes before the check below, as it may itself use
  // up the last request.
  CheckReviewRequestNeed();
  if (GetEventPref(ReviewRequestRepeatedKey) == EventState::Completed) return;
  AddTo(this, The<api::ApiData>().Get<api::LevelUpRewardParser>()->DataChanged().Subscribe(
                  [this](const std::optional<api::ProgressData>& data, const api::RequestLevelUpReward& claimed) {
                    if (data) OnLevelUpRewardClaimed(claimed.Level);
                  }));
  AddTo(this, ctx.IsMainScreenIdle->Changes().Subscribe([this] { CheckReviewRequestNeed(); }));
}

void ReviewRequestEvent::OnLevelUpRewardClaimed(int level) {
  if (level == ReviewRequestFirstStageLevel) ChangeIfIdle(ReviewRequestFirstStageKey, EventState::Ready);
  if (level == ReviewRequestSecondStageLevel) ChangeIfIdle(ReviewRequestSecondStageKey, EventState::Ready);
  // Whoever has been playing for long is asked no more.
  if (level > ReviewRequestSecondStageLevel) ChangeIfIdle(ReviewRequestSecondStageKey, EventState::Completed);
}

void ReviewRequestEvent::CheckReviewRequestNeed() {
  auto isReady = [](std::string_view key) { return GetEventPref(key) == EventState::Ready; };
  if (GetEventPref(ReviewRequestRepeatedKey) == EventState::Completed) return;
  if (isReady(ReviewRequestFirstStageKey)) {
    // The first request neither looks at the day nor counts towards the limit, but its date holds
    // back the others.
    SendReviewRequest();
    SetEventPref(ReviewRequestFirstStageKey, EventState::Completed);
  }
  if (isReady(ReviewRequestSecondStageKey)) {
    // Completed before the day is checked, so a request that falls on the same day as another is
    // dropped. If both stages are ready at once, only the first is sent.
    SetEventPref(ReviewRequestSecondStageKey, EventState::Completed);
    if (CheckRequestDelay()) {
      SendReviewRequest();
      IncreaseRepeatedReviewRequestCounter();
    }
  }
  if (isReady(ReviewRequestRepeatedKey) && CheckRequestDelay()) {
    SendReviewRequest();
    IncreaseRepeatedReviewRequestCounter();
  }
}

void ReviewRequestEvent::SendReviewRequest() {
  using namespace host;
  The<NativeBridgeInstance>().SendToNative(NativeBridgeJsonBuilder::CreateTypeData(GameTypes::REVIEW_REQUEST));
  The<Preferences>().Set(ReviewRequestsSentLastTimeKey, Today());
}

void ReviewRequestEvent::IncreaseRepeatedReviewRequestCounter() {
  int counter = The<Preferences>().Int(ReviewRequestsRepeatedCounterKey) + 1;
  The<Preferences>().Set(ReviewRequestsRepeatedCounterKey, counter);
  // Counts 1 and 2 leave it `Idle`; 3 completes it, which ends all requests.
  SetEventPref(ReviewRequestRepeatedKey, counter < RepeatMaxCount ? EventState::Idle : EventState::Completed);
}

}  // namespace legacy
