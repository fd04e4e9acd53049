#pragma once

#include "game/core/ext/ButtonExtensions.h"
#include "game/town/ui/widgets/PlainWidget.h"

namespace town {

// Makes a widget of its own object, to hold the place of a screen that isn't designed yet.
class TmpWidget : public Component, public PlainWidget {
 public:
  Ref<SceneObject> ViewObject() const override { return &Owner(); }
};

// One that shows nothing.
class EmptyWidget final : public TmpWidget {};

// One that holds the place of the HUD's menu. Each handler replaces the one before.
class TmpHudMenuWidget final : public TmpWidget {
 public:
  void Fields(engine::Fields& f) override;

  void SetShopButtonHandler(Callback handler) { ButtonExtensions::SetHandler(_shop, std::move(handler)); }
  void SetMissionsButtonHandler(Callback handler) { ButtonExtensions::SetHandler(_missions, std::move(handler)); }
  void SetPromocodesButtonHandler(Callback handler) { ButtonExtensions::SetHandler(_promocodes, std::move(handler)); }
  void SetUserButtonHandler(Callback handler) { ButtonExtensions::SetHandler(_user, std::move(handler)); }

 private:
  Ref<Button> _shop, _missions, _promocodes, _user;
};

}  // namespace town
