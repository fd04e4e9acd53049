/*
 * Shows one locale as a choice and makes it the present one when tapped. The field keeps no
 * selection of its own but asks the config each time, so after a change every field has to be
 * refreshed by its owner. The look comes from SetSelect alone, fed either by the transition
 * through a curve or directly with 0 or 1.
 */
#include "game/legacy/global/locale/LocaleSelectField.h"

#include "engine/canvas/Image.h"
#include "engine/math/Mix.h"
#include "engine/sound/Sounds.h"
#include "engine/text/Text.h"
#include "game/config/game/GameConfig.h"
#include "game/core/localization/Localization.h"
#include "game/host/older/NativeBridge.h"
#include "game/host/older/NativeBridgeJsonBuilder.h"
#include "game/ui/zorvik/animation/Targets.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/transitions/ZorvikTransition.h"

namespace legacy {

COMPONENT(LocaleSelectField)

using config::GameConfig;

void LocaleSelectField::Fields(engine::Fields& f) {
  f("Locale", _locale);
  f("LocaleMeaningTextField", _localeMeaningTextField);
  f("Button", _button);
  f("SelectCurve", _selectCurve);
  f("AnimationTargets", _animationTargets);
  f("SelectImage", _selectImage);
  f("SelectImageRoundCenter", _selectImageRoundCenter);
  f("SelectTransition", _selectTransition);
  f("SelectedColor", _selectedColor);
  f("DeselectedColor", _deselectedColor);
}

void LocaleSelectField::OnAwake() {
  _selectTransition->Init();
  // A locale that isn't in the list leaves the text from the template in place.
  for (auto& [locale, name] : GameConfig::LocaleMeanings) {
    if (locale == _locale) _localeMeaningTextField->SetText(name);
  }
}

void LocaleSelectField::OnEnable() {
  AddUntilDisabled(_button->Clicked().Subscribe([this] { OnLocaleChangeButtonClicked(); }));
  // The transition runs evenly through its value and the curve shapes it, so SetSelect may get
  // numbers outside 0 to 1.
  AddUntilDisabled(_selectTransition->Updated().Subscribe(
      [this] { SetSelect(_selectCurve.At(_selectTransition->TransitionValue())); }));
}

bool LocaleSelectField::IsSelected() const { return GameConfig::Instance()->Locale() == _locale; }

void LocaleSelectField::RefreshSelectField(bool immediate, std::function<void()> onComplete) {
  // On this path onComplete isn't called, so nobody should wait for it.
  if (immediate) {
    _selectTransition->Init();
    _selectTransition->SetValue(IsSelected() ? 1 : 0);
    return SetSelect(IsSelected() ? 1 : 0);
  }
  IsSelected() ? _selectTransition->PlayForward(false, std::move(onComplete))
               : _selectTransition->PlayBackward(false, std::move(onComplete));
}

void LocaleSelectField::SetSelect(float selection) {
  for (auto& targets : _animationTargets) targets->ApplyTime(selection, true);
  _selectImage->SetAlpha(selection);
  // Colour and scale need a clamped value. With a selection of 1.1 the targets go a little past
  // their end, but the share stays 1 and the centre shrinks to 0 instead of turning over at -0.1.
  float share = std::clamp(selection, 0.0f, 1.0f);
  _localeMeaningTextField->SetColor(Mix(_deselectedColor, _selectedColor, share));
  _selectImageRoundCenter->SetLocalScale(Vec3(1 - share));
}

void LocaleSelectField::OnLocaleChangeButtonClicked() {
  // Tapping the present locale sends nothing and tells nobody, so it causes no reload in the
  // popup.
  if (IsSelected()) return;
  auto config = GameConfig::Instance();
  // The config comes first, because the steps below and IsSelected() read the locale from it.
  config->SetLocale(_locale);
  // The message holds the sound setting as well, so the present one is sent along.
  The<host::NativeBridgeInstance>().SendToNative(
      host::NativeBridgeJsonBuilder::CreateUserSettingsData(config->Locale(), !The<Sounds>().IsMuted()));
  core::Localization::UpdateLocale(config->Locale());
  // Comes last: subscribers refresh the fields at once and have to find the new locale in place.
  _localeChanged.OnNext();
}

}  // namespace legacy
