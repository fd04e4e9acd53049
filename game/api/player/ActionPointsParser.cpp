#include "game/api/player/ActionPointsParser.h"

#include "game/api/endpoints/PlayerRequests.h"
#include "game/api/player/MiniGameActionPoints.h"
#include "game/api/requests/Api.h"
#include "game/network/http/ServerTime.h"

namespace api {

ActionPointsParser::ActionPointsParser() : ApiDataParser(10) {
  // In seconds. The device has slept, and only the backend knows what has returned meanwhile.
  constexpr double LeapOfSleep = 60;
  AddTo(this, The<network::ServerTime>().CameSooner().Subscribe([this](double seconds) {
    if (Data && seconds > LeapOfSleep) RequestData(true);
  }));
}

void ActionPointsParser::OnRequestData() { Receive(The<Api>().Get<ApiGetActionPoints>()->Execute(OnFailure())); }

void ActionPointsParser::OnParseJson(const Json& data) {
  Data = FromJson<ActionPointsData>(data);
  // The answer may have been long under way.
  auto next = The<network::ServerTime>().RealTimeOf(Data->NextPointRestoredAt);
  if (next) Data->NextPointRestoredInSecSinceStartup = *next;
  The<MiniGameActionPoints>().Amount->Set(Data->CurrentAmount);
}

bool ActionPointsParser::IsRequestResultOutdated() const {
  if (ApiDataParser::IsRequestResultOutdated()) return true;
  auto isPast = [](double moment) { return moment > 0 && moment <= The<Clock>().RealTime(); };
  double next = Data->NextPointRestoredInSecSinceStartup;
  bool isNextUnknown = next <= 0 && Data->CurrentAmount < Data->Capacity;
  return isNextUnknown || isPast(next) || (Data->IsInfinite && isPast(Data->InfiniteInSecSinceStartup));
}

void ActionPointsParser::RecalculateLocalData() {
  if (!Data || Data->CurrentAmount >= Data->Capacity) return;
  double& next = Data->NextPointRestoredInSecSinceStartup;
  double period = std::chrono::duration<double>(Data->RestorationPeriod).count();
  if (next <= 0 || period <= 0) return;

  // In whole seconds, so that a timer that is a moment early still brings its point.
  double late = std::floor(The<Clock>().RealTime()) - std::floor(next);
  if (late < 0) return;
  int points = int(std::min<double>(1 + std::floor(late / period), Data->Capacity - Data->CurrentAmount));
  Data->CurrentAmount += points;
  // With all points back, what is past makes the next who asks go to the backend.
  if (Data->CurrentAmount < Data->Capacity) next += points * period;
  InvokeDataChangedEvent();
}

void ActionPointsParser::AddActionPoints(int amount) {
  if (!Data) return;
  Data->CurrentAmount = std::max(0, Data->CurrentAmount + amount);
  InvokeDataChangedEvent();
}

void ActionPointsParser::SetActionPoints(int amount) {
  if (Data) Data->CurrentAmount = std::clamp(amount, 0, std::max(0, Data->Capacity));
}

}  // namespace api
