/*
 * Sends the host a limited number of refresh requests after each change of the points, at a period
 * read from a remote configuration. A change only refills the counter, and one steady timer uses
 * it up, so changes in quick succession don't add up.
 */
#include "game/legacy/plaque/NativePlaqueRefresh.h"

#include "engine/streams/Timers.h"
#include "game/api/player/GlintraPointsParser.h"
#include "game/network/static/StaticRequests.h"

namespace legacy {

namespace {

constexpr int MostRepeats = 10;

}  // namespace

Task<> NativePlaqueRefresh::EnableRepeatedPlaqueRefresh() {
  // There is but one such file, also for those who try things out.
  auto config = co_await network::GlintraPlaqueConfigRequest(host::ApiEnvironment::prod).GetAsync();
  if (IsDisposed() || !config || config->Repeats <= 0 || config->PeriodS <= 0) co_return;

  // Repeats of 25 are cut to 10, while 3 stay 3.
  AddTo(this, The<api::ApiData>().Get<api::GlintraPointsParser>()->DataChanged().Subscribe(
                  [this, repeats = std::min(config->Repeats, MostRepeats)] { _repeatsLeft = repeats; }));
  AddTo(this, Interval(float(config->PeriodS), TimeKind::Real).Subscribe([this] { Remind(); }));
}

void NativePlaqueRefresh::Remind() {
  if (_repeatsLeft < 1) return;
  --_repeatsLeft;
  api::GlintraPointsParser::SendRefreshNativePlaqueRequest();
  Log::Info("Send plaque request. Repeats left: {}", _repeatsLeft);
}

}  // namespace legacy
