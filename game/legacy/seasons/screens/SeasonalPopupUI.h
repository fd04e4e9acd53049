#pragma once

#include "engine/streams/Collection.h"
#include "engine/tasks/Task.h"
#include "game/legacy/seasons/SeasonalEventCtx.h"
#include "game/legacy/seasons/screens/SeasonalScreenUI.h"
#include "game/minigames/frame/events/MiniGamesActions.h"

namespace engine {
class CanvasGroup;
class Text;
}  // namespace engine
namespace ui::zorvik {
class UIButton;
}

namespace legacy {

class ProgressScrollView;
struct ProgressCell;

// The place of a season: a sheet over the town, on which the player sees what it is about.
class BaseSeasonalPopupUI : public SeasonalScreenUI {
 public:
  static constexpr auto SeasonalTemplate = &SeasonalEventTemplate::PopupView;

  // Whoever overrides it calls it as well.
  void Load(Callback onComplete) override;
  void OnCloseCallbackDefault() override;

 protected:
  virtual void SendOpenScreenAnalytics() {}
};

// That of a season with targets, towards which the player plays.
class SeasonalMiniGamePopupUI : public BaseSeasonalPopupUI {
 public:
  struct Ctx {
    Ref<minigames::frame::MiniGamesActions> MiniGamesActions;
    // In which it finds the one that it shows.
    Ref<ReadOnlyCollection<SeasonalEventCtx>> Seasons;
    Ref<ReadOnlyProperty<std::string>> UserId;
    Ref<ReadOnlyCommand<>> WebViewClosed;
  };

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  using UIElement::Init;
  // Once, before it is first shown.
  virtual void Init(Ctx ctx) { _ctx = std::move(ctx); }
  // Shows what the game knows, and then what the backend says.
  void Load(Callback onComplete) override;
  void OnCloseCallbackDefault() override;

 protected:
  // What the season's button does.
  virtual void StartGame();
  void SendOpenScreenAnalytics() override;

  // Nothing for one without targets. One that ends while the popup is open stays until that closes.
  Ref<minigames::frame::IEventState> EventState() const { return _season ? _season->EventState : nullptr; }

 private:
  void Setup(const std::string& seasonalBusinessId) override;
  void Refresh() override;
  void RefreshButton();
  void Explain(const ProgressCell& cell);
  // What the button says while there is nothing to do; else nothing.
  std::string ReasonToWait() const;
  Task<> Update();
  // The backend has paid already.
  Task<> ShowNewRewards();

  Ctx _ctx;
  std::optional<SeasonalEventCtx> _season;
  bool _isUpdating = false;

  // Any of these may be missing.
  Ref<ProgressScrollView> _progressScroll;
  Ref<ui::zorvik::UIButton> _playButton;
  Ref<CanvasGroup> _playGroup;
  Ref<Text> _playText;
  // How long the season still runs.
  Ref<Text> _timer;
};

}  // namespace legacy
