#pragma once

#include "engine/streams/Collection.h"
#include "engine/streams/SerialDisposable.h"
#include "game/legacy/deeplinks/DeepLinkReader.h"
#include "game/legacy/events/GameEvent.h"
#include "game/legacy/seasons/SeasonalEventCtx.h"

namespace legacy {

// Shows the screen that a link asks for, once the player has the bare town before them and the screen has something to
// show. Of several links, the last one counts.
class TovnikDeepLinkScreenEvent final : public GameEvent, public IGameEventRepeated {
 public:
  struct Ctx {
    // The link, which is taken from there.
    Ref<Property<std::optional<DeepLinkShowParameters>>> DeepLinkShowParams;
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
    Ref<ReadOnlyCollection<SeasonalEventCtx>> SeasonalCtxColl;
    Ref<ReadOnlyProperty<int>> UserLevel;
    Ref<ReadOnlyProperty<bool>> IsDailyAvailable;
  };

  explicit TovnikDeepLinkScreenEvent(Ctx ctx);

  void Refresh() override;

 private:
  struct Screen {
    std::string StateId;
    // Tells it what to show.
    std::function<void()> Prepare;
  };

  void OnRun() override;
  void Follow(const DeepLinkShowParameters& link);
  void FollowToSeason(const DeepLinkShowParameters& link);
  // The one that is named, or else another about the same, as a link may be older than the season that runs.
  const SeasonalEventCtx* FindSeason(const DeepLinkShowParameters& link) const;
  void Show(std::optional<Screen> screen);
  // As soon as that is so.
  void ShowOnce(Observable<bool> isPossible, Screen screen);
  void SetScreen(std::optional<Screen> screen);
  void Update() { SetWanted(_screen && _ctx.IsMainScreenIdle->Value()); }

  Ctx _ctx;
  Ref<SerialDisposable> _condition = AddTo(this, New<SerialDisposable>());
  std::optional<DeepLinkShowParameters> _link;
  std::optional<Screen> _screen;
};

}  // namespace legacy
