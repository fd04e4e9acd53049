#pragma once

#include "engine/streams/Collection.h"
#include "game/legacy/seasons/SeasonalEventCtx.h"
#include "game/legacy/seasons/screens/SeasonalScreenUI.h"
#include "game/minigames/frame/events/MiniGamesActions.h"

namespace ui::zorvik {
class UIButton;
}

namespace legacy {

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
  };

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  using UIElement::Init;
  // Once, before it is first shown.
  virtual void Init(Ctx ctx) { _ctx = std::move(ctx); }
  void Load(Callback onComplete) override;

 protected:
  // What the season's button does.
  virtual void StartGame();
  void SendOpenScreenAnalytics() override;

  // Nothing before a season is shown. One that ends while the popup is open stays until that closes.
  const std::optional<SeasonalEventCtx>& Season() const { return _season; }
  Ref<minigames::frame::IEventState> EventState() const { return _season ? _season->EventState : nullptr; }

 private:
  void Setup(const std::string& seasonalBusinessId) override;

  Ctx _ctx;
  std::optional<SeasonalEventCtx> _season;
  // May be missing.
  Ref<ui::zorvik::UIButton> _playButton;
};

}  // namespace legacy
