/*
 * Puts a fixed set of rewards into the shared RewardScreenStatics and then changes the state
 * machine's state, so the same claim can be repeated at will. OnStart ties each button to its
 * action and lets the page's object follow the state "page". The hint button changes no state:
 * Explain hides the page itself, and the close action brings it back.
 */
#include "game/tools/widgets/menus/RewardsPage.h"

#include "engine/scene/World.h"
#include "game/core/graph/StateMachine.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/rewards/claim/RewardScreenStatics.h"
#include "game/legacy/rewards/hints/RewardHintDialogueUI.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/base/ZorvikScreen.h"

namespace tools::widgets {

COMPONENT(RewardsPage)

using legacy::UserInterfaceContent;
using ui::zorvik::ZorvikScreen;
using enum api::RewardType;

namespace {

void Claim(const char* stateId) {
  // ChangeState is given only an id, so the rewards travel through these statics and must be in
  // place before it is called.
  auto& staged = The<legacy::RewardScreenStatics>();
  staged.CommonReward = api::RewardData{.ActionPoints = 10, .Experience = 25, .Resources = 1500};
  staged.CommonReward->Match3Items = {{Hook}, {Hook}};
  staged.GlintraReward = api::RewardData{.Resources = 500, .PromoCodes = {{api::PromoCodeService::PANTRIX}}};
  staged.LockedCoins = 4800;
  staged.LockedEnergy = 42;
  core::graph::StateMachine::ChangeState(stateId);
}

}  // namespace

void RewardsPage::Fields(engine::Fields& f) {
  f("Capsules", Capsules);
  f("Plain", Plain);
  f("Hint", Hint);
}

void RewardsPage::OnStart() {
  The<legacy::UiStaticTemp>().Content = AddTo(this, New<UserInterfaceContent>(GetTransform().Parent()));
  auto machine = The<World>().Find<core::graph::StateMachine>();
  AddTo(this, machine->OnStateChanged().Subscribe(
                  [this](const std::string&, const std::string& state) { Owner().SetActive(state == "page"); }));
  AddTo(this, Capsules->Clicked().Subscribe([] { Claim("claim"); }));
  AddTo(this, Plain->Clicked().Subscribe([] { Claim("plain_claim"); }));
  AddTo(this, Hint->Clicked().Subscribe([this] { Explain(); }));
}

// The doors make room for what comes.
void RewardsPage::Explain() {
  // The state is still "page", so the subscription in OnStart has no change to react to; the close
  // action has to show the page again.
  Owner().SetActive(false);
  auto hint = legacy::TheScreen<legacy::RewardHintDialogueUI>();
  auto screen = hint->Screen();
  hint->Setup(Brush, 3);
  hint->SetCloseButtonAction(OnBehalfOf(this, [this, screen] {
    Owner().SetActive(true);
    screen->PlayHideAnimation({}, &ZorvikScreen::UnlockInput);
  }));
  screen->PlayShowAnimation({}, &ZorvikScreen::UnlockInput);
}

}  // namespace tools::widgets
