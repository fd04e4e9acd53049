#pragma once

#include "game/core/view/UiComponent.h"

namespace api {
struct UserMenuData;
}
namespace engine {
class Text;
}
namespace ui::quor {
class UiButton;
}
namespace ui::zorvik {
class UISwitcher;
}

// The parts of the user menu that need little of each other.
namespace legacy {

// Who the player is, and how many points they have.
class UserBlock final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void SetData(const api::UserMenuData& menu);

 private:
  Ref<Text> _username, _email, _glintraPoints;
};

// How much there is in their town.
class StatsBlock final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void SetData(const api::UserMenuData& menu);

 private:
  Ref<Text> _mediumDecorAmount, _smallDecorAmount, _charactersAmount, _vehiclesAmount;
};

// The language, and what holds for everybody who plays on this device. It takes effect at once.
class SettingsBlock final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

 private:
  void Bind(ui::zorvik::UISwitcher& switcher, const char* preference, std::function<void(bool)> apply = {});

  Ref<Text> _localeText;
  Ref<ui::quor::UiButton> _localeButton;
  Ref<ui::zorvik::UISwitcher> _soundSwitcher, _vibrationSwitcher;
};

// Which game this is, and of which year.
class ContactsBlock final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

 private:
  Ref<Text> _buildText, _copyrightText;
};

}  // namespace legacy
