/*
 * Shows the day's quests as cards, or the part that explains their absence, and sends taps on to
 * menu states, the browser or a web view. Init has to come before Load, which uses the context.
 * Load asks for the quests, and their change leads to Show, which fills the cards and then picks
 * the part that fits the status. When a web view closes, the quests are asked for again, even
 * while the screen isn't running.
 */
#include "game/legacy/quests/DailyPopupUI.h"

#include <boost/algorithm/string/replace.hpp>

#include "engine/net/Url.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "game/analytics/named/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/api/player/GlintraPointsParser.h"
#include "game/core/graph/StateMachine.h"
#include "game/host/older/NativeBridge.h"
#include "game/host/older/NativeBridgeJsonBuilder.h"
#include "game/legacy/config/urls/TovnikUrlsEntity.h"
#include "game/legacy/menus/AnswerWait.h"
#include "game/legacy/menus/ShowMenu.h"
#include "game/legacy/quests/DailyInfo.h"
#include "game/legacy/quests/DailyQuests.h"
#include "game/legacy/quests/FoldingText.h"
#include "game/legacy/rewards/hints/RewardHintStatics.h"
#include "game/ui/zorvik/common/UIButton.h"

namespace legacy {

COMPONENT(DailyPopupUI)

namespace {

using core::graph::StateMachine;
using enum analytics::AnalyticsEvents;
namespace Message = host::NativeBridgeJsonBuilder;

// Where the subscription and the game's terms are at home.
std::string ProgrammeHost() { return Url::OfWeb(TovnikUrlsEntity::Urls()->DailyUrl).Authority(); }
std::string LegalHost() { return Url::OfWeb(TovnikUrlsEntity::Urls()->TermsUrl).Authority(); }

void OpenBrowser(const std::string& url, bool isAuthorizationNeeded = false) {
  The<host::NativeBridgeInstance>().SendToNative(Message::CreateBrowserData(url, isAuthorizationNeeded));
}

// The count matters for points alone; the hint for stars is a state without data.
void OnRewardClicked(data::RewardType type, int count) {
  if (type == data::RewardType::DailyStar) {
    StateMachine::ChangeState("daily_to_special_reward_hint");
  } else {
    AskForHint(api::RewardType::GlintraPoints, count, "daily_to_reward_hint");
  }
}

void OnPromoCodeClicked(const PromoCodeDailyReward& code) {
  // The hint is a shared object, so it is filled before the state changes. Without additional
  // links, an empty text and address replace what an earlier code left there.
  auto& hint = The<PromoCodeHintStatics>();
  auto link = code.AdditionalLinks.empty() ? PromoCodeDailyReward::Link() : code.AdditionalLinks[0];
  hint.Service = ParseEnum<api::PromoCodeService>(code.Service).value_or(api::PromoCodeService::Undefined);
  hint.Description = code.Description;
  hint.LinkText = link.Text;
  hint.Link = link.Address;
  StateMachine::ChangeState("daily_idle_to_promo_code_hint");
}

void OnCollectClicked(const PromoCodeDailyReward& code) {
  if (code.CollectLink.empty()) return Log::Warning("promo code collect link is empty");
  // The backend leaves a placeholder for the host, which is filled in from the configured address.
  // Unlike the other pages opened here, this one asks for authorization.
  OpenBrowser(boost::replace_all_copy(code.CollectLink, "<domain>", ProgrammeHost()), true);
}

}  // namespace

void DailyPopupUI::Fields(engine::Fields& f) {
  ZorvikScreenUI::Fields(f);
  f("QuestsPart", _questsPart);
  f("UnlockPart", _unlockPart);
  f("UnavailablePart", _unavailablePart);
  f("Header", _header);
  f("CardTemplate", _cardTemplate);
  f("CardsRoot", _cardsRoot);
  f("PlaceButton", _placeButton);
  f("AboutButton", _aboutButton);
  f("LegalsButton", _legalsButton);
}

void DailyPopupUI::OnEnable() {
  ZorvikScreenUI::OnEnable();
  AddUntilDisabled(_placeButton->Clicked().Subscribe([] { StateMachine::ChangeState("daily_to_place"); }));
  AddUntilDisabled(_aboutButton->Clicked().Subscribe([] {
    The<analytics::AnalyticsApi>().ReportEvent(daily_about_clicked);
    constexpr auto Campaign = "utm_source=tovnik&utm_medium=daily_screen&utm_campaign=details_button";
    OpenBrowser(fmt::format("https://{}/daily?{}", ProgrammeHost(), Campaign));
    // That page gives points, of which nobody tells the game.
    The<api::ApiData>().SetDirty<api::GlintraPointsParser>();
  }));
  AddUntilDisabled(_legalsButton->Clicked().Subscribe(
      [] { OpenBrowser(fmt::format("https://{}/legal/glintra_daily", LegalHost())); }));
}

void DailyPopupUI::Init(Ctx ctx) {
  _ctx = std::move(ctx);
  AddTo(this, _ctx.Quests->QuestsChanged().Subscribe([this] { Show(); }));
  // A failed request brings no QuestsChanged, but its loading ends all the same, so the wait is
  // over here in either case.
  AddTo(this, _ctx.Quests->IsLoading()->Changes().Subscribe([this](bool isLoading) {
    if (!isLoading) _loaded.Complete();
  }));
  AddTo(this, _ctx.WebViewClosed->Subscribe([this] {
    // Without this, a request less than a minute after the last one would be met from the list
    // that is already held.
    _ctx.Quests->SetDirty();
    // Also from a partner's own menu, so that the player sees what that has brought.
    _ctx.Quests->RequestQuests(IsRunning() ? api::Failures::Reported : api::Failures::Silent);
  }));
}

void DailyPopupUI::Load(Callback onComplete) {
  _header->Collapse();
  // If Unlocked was shown and the status is now Available, everything is hidden until the answer
  // is there. With an unchanged status, the old cards stay in view meanwhile.
  if (_ctx.Info->Status()->Value() != _shownStatus) ShowPart({});
  // This may call Show before it returns, namely when the quests are still fresh or the status
  // isn't Available.
  _ctx.Quests->RequestQuests();
  // Ends a wait left from an earlier Load before a new one may take its place. A new one begins
  // only if the request is really out.
  _loaded.Complete();
  if (_ctx.Quests->IsLoading()->Value()) _loaded = WaitForAnswer(this);
  // The caller isn't kept until the quests arrive; the screen opens and does the waiting itself.
  TryInvoke(onComplete);
  _ctx.Info->SetViewed();
  The<analytics::AnalyticsApi>().ReportEvent(daily_screen_shown);
}

void DailyPopupUI::Show() {
  ShowCards();
  // The status is read anew, since the answer that brought this change may also have ended the
  // daily quests.
  ShowPart(_ctx.Info->Status()->Value());
}

void DailyPopupUI::ShowPart(std::optional<DailyStatus> status) {
  using enum DailyStatus;
  _shownStatus = status;
  // An empty optional equals none of the values, so all three parts are hidden for it.
  _questsPart->SetActive(status == Available);
  _unlockPart->SetActive(status == Unlocked);
  _unavailablePart->SetActive(status == Unavailable || status == WasAvailable);
}

void DailyPopupUI::ShowCards() {
  auto& quests = _ctx.Quests->AllQuests();
  // Cards are added but never removed. After three quests and then two, three cards remain, and
  // the third is merely inactive until it is needed again.
  while (_cards.size() < quests.size()) {
    auto& card = _cards.emplace_back(Instantiate(_cardTemplate, _cardsRoot.Get()));
    card->Init({.ButtonClicked = OnBehalfOf(this, [this](const DailyQuest& quest) { OnQuestButtonClicked(quest); }),
                .RewardClicked = &OnRewardClicked,
                .PromoCodeClicked = &OnPromoCodeClicked,
                .CollectClicked = &OnCollectClicked});
  }
  for (size_t i = 0; i < _cards.size(); ++i) {
    _cards[i]->Owner().SetActive(i < quests.size());
    if (i < quests.size()) _cards[i]->SetQuest(quests[i]);
  }
}

// Over the game, as all pages of partners, so that the quests are up to date when the player is back.
void DailyPopupUI::OnQuestButtonClicked(const DailyQuest& quest) {
  // Reported before the link is looked at, so a tap on a quest without a link counts too.
  Send(The<analytics::AnalyticsApi>(), daily_quest_clicked, {{"category", quest.Category}});
  if (quest.ServiceLink.empty()) return;
  The<host::NativeBridgeInstance>().SendToNative(Message::CreateWebViewData(quest.ServiceLink, false, false));
}

void DailyPopupUI::OnCloseCallbackDefault() { BackToTown(); }

}  // namespace legacy
