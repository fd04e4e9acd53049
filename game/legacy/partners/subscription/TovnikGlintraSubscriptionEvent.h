#pragma once

#include "game/legacy/events/GameEvent.h"

namespace api {
struct GlintraPointsData;
}

namespace legacy {

// Welcomes, once, who has subscribed while they were somewhere else, as on a page of the host.
class TovnikGlintraSubscriptionEvent final : public GameEvent {
 public:
  // What the device knows of the subscription until the player signs out. The first one is 0 for who hasn't been
  // welcomed, and 1 afterwards; the second is there for who didn't subscribe when the device first looked.
  static constexpr std::string_view TemporaryGlintraActivatedKey = "IsTemporaryGlintraActivated",
                                    GlintraActivatedKey = "IsGlintraActivated";

  struct Ctx {
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
    Observable<> WebViewClosed;
  };

  explicit TovnikGlintraSubscriptionEvent(Ctx ctx);

 private:
  void Check(const api::GlintraPointsData& points);
  void Update() { SetWanted(_isDue && _ctx.IsMainScreenIdle->Value()); }
  void OnRun() override;

  Ctx _ctx;
  bool _isDue = false;
};

}  // namespace legacy
