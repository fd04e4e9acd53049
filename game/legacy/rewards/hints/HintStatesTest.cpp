/*
 * Runs both hint states in a small graph of menu states: a test fills the statics, enters the
 * state, checks the dialogue it opens, then taps a button on it. Each hint starts from menu_idle
 * and names it as its ReturnState, so a tap that closes the hint must bring the graph back there.
 */
#include "game/legacy/rewards/hints/HintStates.h"

#include "engine/scene/World.h"
#include "engine/text/Text.h"
#include "game/api/test/ApiFixture.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/test/TownMenus.h"
#include "game/legacy/rewards/hints/RewardHintDialogueUI.h"
#include "game/legacy/rewards/hints/RewardHintStatics.h"
#include "game/legacy/rewards/hints/RewardPromoCodeHintUiView.h"
#include "game/town/rewards/CapsuleView.h"

namespace legacy {

namespace {

using api::RewardType;
using enum RewardType;

struct HintStatesTest : api::ApiFixture {
  HintStatesTest() {
    Json fields{{"MenuTemplate", "legacy/games/Coins"}, {"ReturnState", "menu_idle"}};
    Menus.AddState<RewardHintState>("menu_to_hint", fields);
    Menus.AddState<PromoCodeHintState>("menu_to_code", fields);
  }

  template <class T>
  void Tap(std::string_view part) {
    // Buttons are looked up by their path on the card. Settling afterwards lets what the tap set
    // off play out before the caller checks the state.
    Menus.Tap(*TheScreen<T>()->GetTransform().Find(fmt::format("Page/Content/Card/{}", part)));
    Menus.Settle();
  }
  template <class T>
  static std::string Read(std::string_view part) {
    return TheScreen<T>()
        ->GetTransform()
        .Find(fmt::format("Page/Content/Card/{}", part))
        ->Owner()
        .template GetComponent<Text>()
        ->GetText();
  }

  TownMenus Menus{Game, "menu_idle - menu_to_hint, menu_idle - menu_to_code"};
};

}  // namespace

// All cases share one menu and one graph, so each pass also relies on the one before having put
// everything back. Resources show a counter for 150 but not for 0, while the chest hides its 3.
TEST_F(HintStatesTest, ExplainWhatWasTappedAndCountOnlyWhatCanBeCounted) {
  struct {
    RewardType Type;
    int Count;
    bool IsCounted;
  } cases[] = {
      {Resources, 150, true}, {Resources, 0, false}, {Merge2_Chest_Park_2, 3, false}, {Promo_Code_Pantrix, 1, false}};
  auto& tapped = The<RewardHintStatics>();
  auto& menu = TheScreen<ui::zorvik::ZorvikScreenUI>("legacy/games/Coins")->GetRect();
  for (auto& [type, count, isCounted] : cases) {
    SCOPED_TRACE(NameOf(type));
    tapped.RewardType = type;
    tapped.Count = count;
    Menus.GoTo("menu_to_hint");
    // The covered menu is moved aside and not destroyed, which keeps the reference from before the
    // loop good.
    EXPECT_LT(menu.AnchoredPosition().x, -1000);
    auto capsule = The<World>().Find<town::CapsuleView>();
    EXPECT_EQ(capsule->GetTransform().Find("Counter")->Owner().IsActive(), isCounted);
    Tap<RewardHintDialogueUI>("Primary");
    EXPECT_EQ(Menus.State(), "menu_idle");
    EXPECT_EQ(menu.AnchoredPosition().x, 0);
  }
}

TEST_F(HintStatesTest, APromoCodeLeadsToItsServiceIfItHasALink) {
  auto& code = The<PromoCodeHintStatics>();
  code.Service = api::PromoCodeService::PANTRIX;
  code.Description = "Ten off your groceries";
  Menus.GoTo("menu_to_code");
  EXPECT_EQ(Read<RewardPromoCodeHintUiView>("Paragraph"), "Ten off your groceries");
  // SetLook switches the button off when it gets no text for it, and this test sets none.
  EXPECT_FALSE(
      TheScreen<RewardPromoCodeHintUiView>()->GetTransform().Find("Page/Content/Card/Primary")->Owner().IsActive());
  Tap<RewardPromoCodeHintUiView>("Secondary");
  EXPECT_EQ(Menus.State(), "menu_idle");
}

}  // namespace legacy
