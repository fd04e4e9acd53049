/*
 * Shows an open service with its level, rewards, actions and what the player owns of it. The base
 * class fetches the data and passes it to `SetData`, which fills the blocks and then asks for the
 * main screen's data again if that still announces something new about this service. Closing
 * follows `CameFrom`, which whoever opens the menu sets beforehand: back to the list of services,
 * or to the town.
 */
#include "game/legacy/partners/services/ServicePopupUI.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/api/player/GlintraPointsParser.h"
#include "game/api/screens/MainScreenParser.h"
#include "game/core/graph/StateMachine.h"
#include "game/core/localization/Localize.h"
#include "game/core/view/RoundedFiller.h"
#include "game/legacy/config/urls/TovnikUrlsEntity.h"
#include "game/legacy/levels/LevelsBlock.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/ShowMenu.h"
#include "game/legacy/partners/events/ServiceEventsUI.h"
#include "game/legacy/partners/landing/ServiceLandingPopupUI.h"
#include "game/legacy/partners/looks/ServiceTexts.h"
#include "game/legacy/partners/subscription/SubscriptionField.h"
#include "game/legacy/rewards/hints/RewardHintStatics.h"

namespace legacy {

COMPONENT(ServicePopupUI)

namespace {

using core::graph::StateMachine;

// Those whose use is best spread over the days.
constexpr std::array<std::string_view, 3> CategoriesWithNote = {"TUNARIO", "MOVARO", "PAGELUME"};

}  // namespace

void ServicePopupUI::Fields(engine::Fields& f) {
  ServiceRecordUI::Fields(f);
  f("Level", _level);
  f("Progress", _progress);
  f("Levels", _levels);
  f("Header", _header);
  f("Description", _description);
  f("ActionColumn", _actionColumn);
  f("DailyNote", _dailyNote);
  f("DecorCounter", _decorCounter);
  f("CharacterCounter", _characterCounter);
  f("VehicleCounter", _vehicleCounter);
  f("Subscription", _subscription);
}

// Each use of the service pays at once, so nothing is ever left to be claimed.
void ServicePopupUI::OnAwake() {
  _levels->Init(
      {.OnRewardHint = [](api::RewardType type, int count) { AskForHint(type, count, "service_to_reward_hint"); }});
}

void ServicePopupUI::SetData(const api::ServicePartnerData& data) {
  // Has to come first, because `ShowActions` below reads the category from the data stored there.
  ServiceRecordUI::SetData(data);
  auto& service = data.Meta.Category;
  ShowLevel(data.Levels);
  _levels->SetGlintra(The<api::ApiData>().Get<api::GlintraPointsParser>()->HasGlintra());
  _levels->SetData(data.Levels, service);
  _header->SetText(TextOf(service, ServiceText::EnjoyHeader));
  // A description that comes with the data wins over the service's general text.
  _description->SetText(data.EnjoyDescription.empty() ? TextOf(service, ServiceText::EnjoyDescription)
                                                      : Localize(data.EnjoyDescription).ToString());
  _actionColumn->SetText(TextOf(service, ServiceText::Deeds));
  ShowActions(data.PartnerActions);
  _dailyNote->SetActive(std::ranges::count(CategoriesWithNote, service) > 0);
  ShowStats(data.PartnerStats);
  _subscription->Refresh();

  // Whatever was new about it has been seen now.
  auto mainScreen = The<api::ApiData>().Get<api::MainScreenParser>();
  auto& known = mainScreen->GetLoadedData();
  // `known` may be empty if the main screen hasn't been loaded, and then there is no event to look
  // for.
  bool wasNews = known && std::ranges::count(known->ServiceEvents, service, &api::ServiceEventInfo::Category) > 0;
  // The request is made only when there was news or a reward, so that an ordinary visit or reload
  // doesn't cause another one.
  if (wasNews || mainScreen->IsRewardAvailable(data.PartnerId)) mainScreen->RequestData(true);
}

void ServicePopupUI::ShowLevel(const std::vector<api::ProgressData>& levels) {
  // The first level not yet full is the one in progress, and its index is the number of levels
  // before it. With progress of 1, 1 and 0.4, the text says 2 and the bar is filled to 0.4.
  auto next = std::ranges::find_if(levels, [](const api::ProgressData& level) { return level.Progress < 1; });
  _level->SetText(fmt::to_string(next - levels.begin()));
  // When no level is left to fill, `next` is the end and mustn't be read. The text then gives the
  // number of levels, and the bar is full.
  _progress->SetFillAmount(next == levels.end() ? 1 : next->Progress);
}

void ServicePopupUI::ShowStats(const std::vector<api::ServicePartnerData::Stat>& stats) {
  for (auto& [name, counter] :
       {std::pair{"DECOR", _decorCounter}, {"PERSON", _characterCounter}, {"VEHICLE", _vehicleCounter}}) {
    // The names must match those in the data exactly. One that is missing there shows as 0/0, so a
    // counter doesn't keep the numbers of another service.
    auto stat = std::ranges::find(stats, name, &api::ServicePartnerData::Stat::Name);
    bool isKnown = stat != stats.end();
    counter->SetText(fmt::format("{}/{}", isKnown ? stat->Owned : 0, isKnown ? stat->Available : 0));
  }
}

void ServicePopupUI::OnButtonClicked(const api::ServicePartnerData& data) {
  bool isWalletra = data.Meta.Category == "WALLETRA";
  OpenPage(isWalletra ? TovnikUrlsEntity::Urls()->UnlockedPayUrl : data.ExternalLink.Link);
}

void ServicePopupUI::OnCloseCallbackDefault() {
  // Reading it also resets it to the town. Otherwise the next visit from the town, which doesn't
  // say where it comes from, would close to the place of this one.
  auto from = std::exchange(CameFrom, From::Town);
  if (from == From::Landing) {
    TheScreen<ServiceLandingPopupUI>()->CameFrom = ServiceLandingPopupUI::From::Service;
    StateMachine::ChangeState("landing_service_show");
  } else {
    BackToTown();
    // The flight comes after the return to the town, and only for those who came from the page
    // with events.
    if (from == From::Events) TheScreen<ServiceEventsUI>()->FlyToNewHouse();
  }
}

}  // namespace legacy
