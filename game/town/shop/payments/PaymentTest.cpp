/*
 * Runs the payment in points against a scripted backend, first the logic alone and then the whole
 * sheet. The fixture answers a purchase with transaction 7, whose status stays in progress until a
 * test changes the answer. Game.Run moves the time on so that polls fall due, and Endings collects
 * the results in the order in which they come. The last test needs no payment and looks at the
 * Russian wording alone.
 */
#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "engine/text/StringTables.h"
#include "game/analytics/test/RecordedAnalytics.h"
#include "game/network/test/ScriptedBackend.h"
#include "game/town/plaque/IGlintraPlaque.h"
#include "game/town/shop/payments/GlintraPointsPaymentLogic.h"
#include "game/town/shop/payments/GlintraPointsPaymentUIEntity.h"
#include "game/town/shop/payments/GlintraPointsPaymentUIView.h"
#include "game/town/ui/test/TestUi.h"
#include "game/ui/quor/common/UiButton.h"

namespace town::shop {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

struct HiddenPlaque final : Object, IGlintraPlaque {
  void Show(host::PlaqueAnimationType) override {}
  void Hide(host::PlaqueAnimationType) override {}
  void Refresh(bool) override {}
};

class ShopPayment : public testing::Test {
 protected:
  ShopPayment() {
    // Polls are 100 ms apart and the payment expires after 2 s, so a run of 3 s reaches an ending
    // even if the status never changes.
    Backend->Answer("purchase-intent", R"({"transactionId": "7", "pollParams":
        {"intervalMillis": "100", "timeoutMillis": "500", "expirationMillis": "2000"}})");
    Backend->Answer("7/status", R"({"status": "IN_PROGRESS"})");
  }

  // The order of these fields counts: Logic is built from Game and Backend, so both must come
  // before it.
  TestGame Game;
  Ref<network::ScriptedBackend> Backend = New<network::ScriptedBackend>();
  std::vector<bool> Endings;
  Ref<GlintraPointsPaymentLogic> Logic = AddTo(
      Game, New<GlintraPointsPaymentLogic>({Backend->Client(), [this](bool isPaid) { Endings.push_back(isPaid); }}));
};

TEST_F(ShopPayment, TwoTapsPayOnceAndThePollsEndWithTheAnswer) {
  Logic->PurchaseItem(1);
  // The first payment is still running here, so this tap must not send a second purchase-intent.
  Logic->PurchaseItem(1);
  Game.Run(1);
  EXPECT_TRUE(Logic->IsRunning()->Value());
  Backend->Answer("7/status", R"({"status": "COMPLETED"})");
  Game.Run(0.3f);
  // Counted once the payment has ended; three more seconds must not add a poll.
  int polls = Backend->CallsTo("7/status");
  Game.Run(3);
  EXPECT_THAT(Endings, ElementsAre(true));
  EXPECT_EQ(Backend->CallsTo("purchase-intent"), 1);
  EXPECT_EQ(Backend->CallsTo("7/status"), polls);
}

TEST_F(ShopPayment, EachWayToFailEndsItOnceAndLetsAnotherBegin) {
  // The backend keeps its answers from one round to the next, so the mishaps pile up. The first
  // changes nothing and lets the payment expire, the next two spoil the status, and the last two
  // spoil the purchase-intent, which comes before any status.
  std::function<void()> mishaps[] = {
      [] {},
      [this] { Backend->Answer("7/status", R"({"status": "FAILED"})"); },
      [this] { Backend->Refuse("7/status"); },
      [this] {
        Backend->Answer("purchase-intent", R"({"transactionId": "7", "pollParams": {"expirationMillis": "soon"}})");
      },
      [this] { Backend->Refuse("purchase-intent"); },
  };
  for (auto& mishap : mishaps) {
    mishap();
    Logic->PurchaseItem(1);
    Game.Run(3);
    // The exchange empties the list, so each round sees its own ending alone and a second one
    // would show.
    EXPECT_THAT(std::exchange(Endings, {}), ElementsAre(false));
    EXPECT_FALSE(Logic->IsRunning()->Value());
  }
  Game.TakeErrors();
}

TEST_F(ShopPayment, IsReportedAsASuccessAlsoToWhoComesBackFromPlacingTheItem) {
  // Set before the tap, so the payment is completed as soon as its status is asked for.
  Backend->Answer("7/status", R"({"status": "COMPLETED"})");
  TestUi ui(Game);
  auto reports = New<analytics::RecordedAnalytics>();
  auto sheet = AddTo(Game, New<GlintraPointsPaymentUIEntity>({
                               .Screen = {.Signals = AddTo(Game, New<ShopSignals>()),
                                          .WidgetParent = ui.Root->WidgetMountPoint(),
                                          .NetworkClient = Backend->Client()},
                               .ViewTemplate = The<Assets>().Load<GlintraPointsPaymentUIView>("town/shop/Payment"),
                               .SetInputLocked = ui.SetInputLocked,
                               .ApplicationFocusChanged = New<Command<bool>>(),
                               .TallyxAnalytics = reports->GetTallyx(),
                               .GlintraPlaque = New<HiddenPlaque>(),
                           }));
  sheet->Setup({.CardData = {.Id = 1, .Meta = New<data::ImmovableMeta>()}});
  sheet->Enable();
  sheet->PlayShow({});
  PointerEvent click;
  The<World>().Find<GlintraPointsPaymentUIView>()->PurchaseButton->OnPointerClick(click);
  Game.Run(1);
  // Hidden and shown again without a new Setup, the sheet must come back with the success and not
  // with the question.
  sheet->PlayHide({});
  sheet->PlayShow({});
  EXPECT_THAT(reports->Names(),
              ElementsAre("Shop.PointsPayment.ScreenShown", "Shop.PointsPayment.Tap.PurchaseConfirm",
                          "Shop.PointsPayment.ScreenClosed", "Shop.PointsPayment.Success.ScreenShown",
                          "Shop.PointsPayment.Success.ScreenClosed", "Shop.PointsPayment.Success.ScreenShown"));
}

TEST_F(ShopPayment, TheQuestionHasTheRightPluralInRussian) {
  The<StringTables>().SelectLocale("ru");
  // The last digit alone doesn't decide: 21 takes the singular, but 11 and 113 take the form for
  // many. The space at the end matters, since "21 балл" is also the beginning of "21 балла".
  for (auto [price, words] : {std::pair{21, "21 балл "}, {23, "23 балла "}, {11, "11 баллов "}, {113, "113 баллов "}}) {
    EXPECT_THAT(GetPurchaseDescription(price), HasSubstr(words));
  }
}

}  // namespace
}  // namespace town::shop
