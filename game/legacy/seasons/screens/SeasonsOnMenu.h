#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/seasons/SeasonalEventCtx.h"

namespace legacy {

class SeasonalEventsController;

// Gives each season its button on the main menu, which leads to its popup.
class SeasonsOnMenu final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<SeasonalEventsController> Seasons;
    Ref<ReadOnlyProperty<std::string>> UserId;
    Ref<ReadOnlyCommand<>> WebViewClosed;
  };

  explicit SeasonsOnMenu(Ctx ctx);

 private:
  void Add(const SeasonalEventCtx& season);

  const Ctx _ctx;
};

}  // namespace legacy
