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

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  // In which it finds the one that it shows.
  void SetSeasons(Ref<ReadOnlyCollection<SeasonalEventCtx>> seasons) { _seasons = std::move(seasons); }
  // Whoever overrides it calls it as well.
  void Load(Callback onComplete) override;
  void OnCloseCallbackDefault() override;

  // Says something in the place of the popup, of which there is only a picture meanwhile. `LoadContent` of the info
  // dialogue takes the same.
  void Tell(const std::vector<int>& pages, const std::string& groupName);

 protected:
  // Of a button with which there is nothing to do for now.
  static constexpr float DisabledButtonAlpha = 0.76f;

  virtual void SendOpenScreenAnalytics() {}
  // One that ends while the popup is open stays until that closes.
  const std::optional<SeasonalEventCtx>& ShownSeason() const { return _season; }

 private:
  void Setup(const std::string& seasonalBusinessId) override;

  Ref<ReadOnlyCollection<SeasonalEventCtx>> _seasons;
  std::optional<SeasonalEventCtx> _season;
  // How long it still runs. May be missing.
  Ref<Text> _timer;
};

// That of a season with targets, towards which the player plays.
class SeasonalMiniGamePopupUI : public BaseSeasonalPopupUI {
 public:
  struct Ctx {
    Ref<minigames::frame::MiniGamesActions> MiniGamesActions;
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

 protected:
  void Refresh() override;
  // What the season's button does.
  virtual void StartGame();
  void SendOpenScreenAnalytics() override;

  // Says what is in a chest, and for one on the way what it takes.
  void ExplainChest(const std::optional<api::RewardData>& reward, int price = 0);

  // The player sees for the first time what this target has brought them.
  virtual void OnRewardShown(int /*target*/) {}

  // Nothing for one without targets.
  Ref<minigames::frame::IEventState> EventState() const { return ShownSeason() ? ShownSeason()->EventState : nullptr; }

 private:
  void RefreshButton();
  void Explain(const ProgressCell& cell);
  // What the button says while there is nothing to do; else nothing.
  std::string ReasonToWait() const;
  Task<> Update();
  // The backend has paid already.
  virtual Task<> ShowNewRewards();

  Ctx _ctx;
  bool _isUpdating = false;

  // Any of these may be missing.
  Ref<ProgressScrollView> _progressScroll;
  Ref<ui::zorvik::UIButton> _playButton;
  Ref<CanvasGroup> _playGroup;
  Ref<Text> _playText;
};

}  // namespace legacy
