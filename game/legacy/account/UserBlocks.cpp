/*
 * Fills four blocks of the user menu with text and wires up the settings switches. The user and
 * stats blocks wait for their owner to hand them a UserMenuData through SetData, while the
 * settings and contacts blocks fill themselves in OnEnable. Fields ties the members to names, and
 * the other methods use those references without checking them, so they have to be bound first.
 * What the settings subscribe to is kept until the block is disabled, and each enabling subscribes
 * anew.
 */
#include "game/legacy/account/UserBlocks.h"

#include <boost/algorithm/string/replace.hpp>

#include "engine/frame/Calendar.h"
#include "engine/net/ContentServer.h"
#include "engine/sound/Sounds.h"
#include "engine/text/Text.h"
#include "game/api/player/AvatarData.h"
#include "game/api/player/GlintraPointsParser.h"
#include "game/api/screens/UserMenuData.h"
#include "game/config/game/GameConfig.h"
#include "game/config/settings/SettingsPreferences.h"
#include "game/core/graph/StateMachine.h"
#include "game/core/localization/Localize.h"
#include "game/legacy/account/DeviceSettings.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/zorvik/screens/widgets/Numbers.h"
#include "game/ui/zorvik/screens/widgets/UISwitcher.h"

namespace legacy {

COMPONENT(UserBlock)
COMPONENT(StatsBlock)
COMPONENT(SettingsBlock)
COMPONENT(ContactsBlock)

using config::GameConfig;

void UserBlock::Fields(engine::Fields& f) {
  f("Username", _username);
  f("Email", _email);
  f("GlintraPoints", _glintraPoints);
}

void UserBlock::SetData(const api::UserMenuData& menu) {
  _username->SetText(menu.PublicName);
  _email->SetText(menu.Email);
  auto& shared = The<api::AvatarStaticData>();
  // The avatar is shared, so its address is set just while no picture is there yet and the menu
  // really names one. An AvatarId of "a7" asks the content server for "avatars/a7".
  if (!shared.Avatar && !menu.IsAvatarEmpty && !menu.AvatarId.empty()) {
    shared.Url->Set(The<ContentServer>().UrlOf("avatars/" + menu.AvatarId));
  }
  // The points aren't part of the menu data and come with an answer of their own. If that answer
  // is empty, the text stays as it was.
  The<api::ApiData>().Get<api::GlintraPointsParser>()->RequestData(
      false, OnBehalfOf(this, [this](auto& points) {
        if (points) _glintraPoints->SetText(ui::zorvik::SeparateDigits(int64_t(points->PointsAmount)));
      }));
}

void StatsBlock::Fields(engine::Fields& f) {
  f("MediumDecorAmount", _mediumDecorAmount);
  f("SmallDecorAmount", _smallDecorAmount);
  f("CharactersAmount", _charactersAmount);
  f("VehiclesAmount", _vehiclesAmount);
}

void StatsBlock::SetData(const api::UserMenuData& menu) {
  _mediumDecorAmount->SetText(fmt::to_string(menu.MediumDecorAmount));
  _smallDecorAmount->SetText(fmt::to_string(menu.SmallDecorAmount));
  _charactersAmount->SetText(fmt::to_string(menu.PeopleAmount));
  _vehiclesAmount->SetText(fmt::to_string(menu.VehiclesAmount));
}

void SettingsBlock::Fields(engine::Fields& f) {
  f("LocaleText", _localeText);
  f("LocaleButton", _localeButton);
  f("SoundSwitcher", _soundSwitcher);
  f("VibrationSwitcher", _vibrationSwitcher);
}

void SettingsBlock::OnEnable() {
  // Compares the first part of each pair with the current locale and shows the second. A locale
  // that isn't listed leaves the text empty.
  auto* locale = std::ranges::find(GameConfig::LocaleMeanings, GameConfig::Instance()->Locale(),
                                   &std::pair<std::string_view, std::string_view>::first);
  _localeText->SetText(locale == std::end(GameConfig::LocaleMeanings) ? "" : locale->second);
  AddUntilDisabled(
      _localeButton->Clicked().Subscribe([] { core::graph::StateMachine::ChangeState("user_to_locale"); }));

  // The switch says whether sound is on but Sounds wants to know whether it is muted, hence the
  // negation.
  Bind(*_soundSwitcher, SoundStatePref, [](bool isOn) { The<Sounds>().SetMuted(!isOn); });
  Bind(*_vibrationSwitcher, VibrationStatePref);
}

// Shows the stored value and applies it straight away, so that switch and effect agree from the
// start, and then saves and applies each change. Without an `apply`, as for vibration, the value
// is just stored.
void SettingsBlock::Bind(ui::zorvik::UISwitcher& switcher, const char* preference, std::function<void(bool)> apply) {
  bool isOn = config::SettingsPreferences(preference, true).Load();
  switcher.Init(isOn);
  TryInvoke(apply, isOn);
  // The pointer is captured, not the text, so `preference` has to outlive the subscription.
  AddUntilDisabled(switcher.ValueChanged().Subscribe([preference, apply](bool value) {
    config::SettingsPreferences(preference, true).Save(value);
    TryInvoke(apply, value);
  }));
}

void ContactsBlock::Fields(engine::Fields& f) {
  f("BuildText", _buildText);
  f("CopyrightText", _copyrightText);
}

void ContactsBlock::OnEnable() {
  using boost::replace_all_copy;
  if (auto config = GameConfig::Instance()) {
    auto& environment = config->EnvironmentConfig;
    // Each marker is replaced in turn, the second one in the result of the first: "#VERSION
    // (#BUILD)" with 1.4 and 207 becomes "1.4 (207)".
    auto version = replace_all_copy(Localize("{@ui_usermenu_version}").ToString(), "#VERSION", environment.Version);
    _buildText->SetText(replace_all_copy(version, "#BUILD", environment.Build));
  }
  // A calendar date can be made from whole days but not from a time of day, so the time is rounded
  // down first. The year is that of the player's local time.
  std::chrono::year_month_day today(std::chrono::floor<std::chrono::days>(The<Calendar>().LocalNow()));
  _copyrightText->SetText(
      replace_all_copy(Localize("{@ui_usermenu_copyright}").ToString(), "#YEAR", fmt::to_string(int(today.year()))));
}

}  // namespace legacy
