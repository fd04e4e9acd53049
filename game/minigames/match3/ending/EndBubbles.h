#pragma once

#include "game/minigames/match3/ending/CurrenciesWidgetUiView.h"
#include "game/minigames/match3/ending/DeactivatablePlayButton.h"
#include "game/minigames/match3/ending/EndScreenCtx.h"
#include "game/minigames/match3/screens/BaseBubble.h"

namespace match3 {

// Comforts the player after their first loss.
class FirstLooseDialogueBubble final : public BaseBubble {
 public:
  static constexpr auto Type = ScreenType::FirstLooseDialogueBubble;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  // That is called when it has gone.
  void Init(std::function<void()> dialogueConfirmed) { _dialogueConfirmed = std::move(dialogueConfirmed); }

  Ref<Button> ConfirmButton;

 private:
  void OnHidden() override;

  std::function<void()> _dialogueConfirmed;
};

// Tells that all regular levels are done, and leads back to the town.
class LastLevelBubble final : public BaseBubble {
 public:
  static constexpr auto Type = ScreenType::LastLevelBubble;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  void Init(std::function<void()> exit) { _exit = std::move(exit); }
  std::optional<ScreenType> GetAnalyticsType() const override { return ScreenType::WinScreen; }

  Ref<Button> ConfirmButton;

 private:
  std::function<void()> _exit;
};

// Offers a random level. Its buttons aren't reported.
class RandomLevelBubble final : public BaseBubble {
 public:
  static constexpr auto Type = ScreenType::RandomLevelBubble;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  void Init(EndScreenCtx ctx) { _ctx = std::move(ctx); }

  Ref<DeactivatablePlayButton> NextLevelButton;
  Ref<Button> QuitButton;
  Ref<CurrenciesWidgetUiView> Resources;

 private:
  void OnShowing() override;

  EndScreenCtx _ctx;
};

}  // namespace match3
