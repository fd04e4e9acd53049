/*
 * Compares the player's points data with two stored marks to find out whether a welcome is due,
 * and wants to run once it is and the main screen is idle. A closed web view asks for the data
 * again, as the player may have subscribed there.
 */
#include "game/legacy/partners/subscription/TovnikGlintraSubscriptionEvent.h"

#include "engine/files/Preferences.h"
#include "game/api/player/GlintraPointsParser.h"
#include "game/legacy/events/GameEventsPrefs.h"

namespace legacy {

TovnikGlintraSubscriptionEvent::TovnikGlintraSubscriptionEvent(Ctx ctx) : _ctx(std::move(ctx)) {
  auto parser = The<api::ApiData>().Get<api::GlintraPointsParser>();
  AddTo(this, _ctx.IsMainScreenIdle->Changes().Subscribe([this] { Update(); }));
  AddTo(this, parser->DataChanged().Subscribe([this](const api::GlintraPointsData& points) { Check(points); }));
  AddTo(this, _ctx.WebViewClosed.Subscribe([parser] { parser->RequestData(true); }));
}

void TovnikGlintraSubscriptionEvent::Check(const api::GlintraPointsData& points) {
  if (_isDue) return;
  auto& stored = The<Preferences>();
  bool isKnown = stored.Has(TemporaryGlintraActivatedKey);
  if (points.IsTemporaryGlintraActivated) {
    // An old subscription, or one that they have been welcomed for.
    if (!isKnown || stored.Int(TemporaryGlintraActivatedKey) != 0) return Complete();
    _isDue = true;
  } else {
    if (isKnown) return;
    stored.Set(TemporaryGlintraActivatedKey, 0);
  }

  bool wasWithout = stored.Has(GlintraActivatedKey);
  // Ends it for who had the subscription at the device's first look. That look stores 0 under the
  // first key but returns here before the second is written, so a later fresh activation ends here
  // too, although _isDue is set by then.
  if (points.HasGlintra && !wasWithout) return Complete();
  if (points.HasGlintra) _isDue = true;
  if (!wasWithout) stored.Set(GlintraActivatedKey, 0);
  Update();
}

// Closing the screen loads the town anew.
void TovnikGlintraSubscriptionEvent::OnRun() {
  ShowState(
      "main_to_payment_success", [](const std::string&, const std::string& to) { return to == "payment_success_idle"; },
      std::string(EventPrefKeys::GlintraSubscription));
}

}  // namespace legacy
