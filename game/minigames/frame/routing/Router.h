#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/frame/routing/RouteBackplate.h"
#include "game/minigames/frame/routing/RouteHistory.h"
#include "game/minigames/frame/routing/RouteSnapshot.h"

namespace minigames::frame {

// Takes the screen of a game from one state to the next: what leaves moves out, what comes moves in, and what is in
// both stays. What is behind a higher layer is the business of `RouteSnapshot` and `RouteBackplate`.
class Router final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<WidgetTable> WidgetsMap;
    Observable<RouteState> Route;
    Observable<> Undo;
    Ref<Command<SnapshotOptions>> TakeSnapshot;
    Ref<Command<>> ReleaseSnapshot;
    Ref<Property<float>> BackplateBlurBlend;
    Ref<Property<bool>> BackplateEnabled;
  };

  explicit Router(Ctx ctx);

  std::vector<RouteState> GetHistory() const { return _history.GetHistory(); }
  // For a screen that has got another size.
  void RetakeSnapshots() { _snapshot.Retake(); }

 private:
  static constexpr int HistorySize = 4;

  void Route(RouteState nextState);
  void Undo();
  void Resolve(const RouteState& from, const RouteState& to);
  void Sort(const RouteState& from, const RouteState& to) const;
  void Hide(const std::string& id, std::function<void()> hidden, bool takesLayerAlong);
  void Show(const std::string& id, std::function<void()> shown);
  // The layer above has gone, and with it its blur and the picture of what is below. The next routing doesn't wait for
  // that.
  void Land(const RouteState& state);

  void DropUnknownWidgets(RouteState& state) const;

  Ctx _ctx;
  RouteHistory _history{HistorySize};
  RouteSnapshot _snapshot;
  Ref<RouteBackplate> _backplate;
  // Grows with each routing, so that earlier ones notice.
  int _routing = 0;
  bool _isFalling = false;
};

}  // namespace minigames::frame
