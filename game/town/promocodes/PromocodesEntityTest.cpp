/*
 * Checks promo codes at two levels: the logic alone, for dates, order and links, and the whole
 * sheet in a HUD, for cards, reports and headers. The fixture turns short tuples into a backend
 * answer and builds the sheet around a command. A case sets the answer first, then executes the
 * command and lets the UI settle before it looks.
 */
#include "engine/device/Machine.h"
#include "engine/frame/Calendar.h"
#include "engine/test/Await.h"
#include "game/town/hud/test/HudFixture.h"
#include "game/town/promocodes/PromocodesConfig.h"
#include "game/town/promocodes/PromocodesEntity.h"
#include "game/ui/quor/common/UiButton.h"

namespace town::promocodes {

namespace {

using testing::ElementsAre;

class Promocodes : public HudFixture {
 protected:
  // The backend's clock shows 0, and the codes end so many hours from that.
  void Answer(std::vector<std::tuple<std::string, std::string, int>> codes) {
    Json list = Json::array();
    for (auto& [service, link, hours] : codes) {
      // The ampersand in the code shows whether it is escaped when it is put into a link. Hours
      // become seconds.
      list.push_back({{"service", service}, {"link", link}, {"code", "A&B"}, {"expirationTimestamp", hours * 3600}});
    }
    Backend->Answer("promocodes", ToText({{"serverTimestamp", 0}, {"promocodes", list}}));
  }

  // It opens with the command.
  Ref<PromocodesEntity> MakeScreen(const Ref<Command<PromocodesOpenedFrom>>& open) {
    return AddTo(Game, New<PromocodesEntity>({
                           .Logic = {Backend->Client(), HasActivePromocodes},
                           .ViewTemplate =
                               The<Assets>().Load<PromocodesConfig>("config/town/PromocodesConfig")->PromocodesUiView,
                           .UiCommon = Ui.Root,
                           .Analytics = Analytics,
                           .OpenPromocodes = open,
                           .OpenWebView = [this](const std::string& url) { Opened.push_back(url); },
                       }));
  }
};

TEST_F(Promocodes, GoByTheBackendsClockAndCarryTheirCodeWhereTheServiceWantsIt) {
  auto logic = AddTo(Game, New<PromocodesLogic>({Backend->Client(), HasActivePromocodes}));
  // The expired code comes first here and has to end up last. The one with 0 hours ends exactly at
  // the backend's time and still counts as active.
  Answer({{"PANTRIX", "a?url=b&c", -24},
          {"OPTION", "a?url=b&c", 0},
          {"OPTION", "a?url=b?x&c", 72},
          {"OPTION", "a?b", 72}});
  Await(Game, logic->UpdatePromocodes());
  // A refused fetch must leave the earlier codes and the active flag as they were.
  Backend->Refuse("promocodes");
  Await(Game, logic->UpdatePromocodes());

  std::vector<std::string> cards;
  for (auto& card : logic->GetPromocodesData()) cards.push_back(card.ExpirationTime + " " + card.Link);
  // A link with a url parameter carries the code inside that inner address, so A&B is escaped
  // twice: A%26B, then A%2526B. It is joined by a question mark, or by an escaped ampersand if the
  // inner address has a question mark already. Without url it is escaped once and added to the
  // outer link. The expired link stays untouched.
  EXPECT_THAT(cards, ElementsAre("Until 10 June a?url=b%26c?code=A%2526B", "Until 13 June a?url=b?x%26c%26code=A%2526B",
                                 "Until 13 June a?b&code=A%26B", "Expired on 10 June a?url=b&c"));
  EXPECT_TRUE(HasActivePromocodes->Value());
}

TEST_F(Promocodes, AreShownOnceHoweverOftenTheSheetWasOpenedDuringTheFetch) {
  OpenHud();
  // The second service has no look in the template, so one card is expected from two codes.
  Answer({{"TRADORY", "shop", 48}, {"NONE", "", 48}});
  auto open = New<Command<PromocodesOpenedFrom>>();
  MakeScreen(open);
  for (int round = 0; round < 2; ++round) {
    // Holds the answers back, so that both openings wait for a fetch at the same time.
    Game.HoldOutsideWork();
    open->Execute(PromocodesOpenedFrom::Hud);
    Ui.Root->Undo();
    open->Execute(PromocodesOpenedFrom::Other);
    Game.ReleaseOutsideWork();
    Ui.Settle();

    auto cards = The<World>().FindAll<PromocodesCellView>();
    ASSERT_EQ(cards.size(), 1u);
    Ui.Tap(*cards[0]->CopyButton);
    // The second tap on copy adds no report, so two rounds give two.
    Ui.Tap(*cards[0]->CopyButton);
    Ui.Tap(*cards[0]->ServiceButton);
    Ui.Root->Undo();
    Ui.Settle();
  }
  EXPECT_EQ(The<Machine>().Clipboard(), "A&B");
  EXPECT_EQ(Reports("promocode_copy_button_clicked"), 2);
  // Each round opens once from the HUD and once from elsewhere, and only the first kind is
  // reported.
  EXPECT_EQ(Reports("promocode_button_clicked"), 2);
  EXPECT_THAT(Opened, ElementsAre("shop", "shop"));
}

TEST_F(Promocodes, AreToBeTappedOnlyWhileOneStillHasItsCode) {
  OpenHud();
  auto open = New<Command<PromocodesOpenedFrom>>();
  MakeScreen(open);
  // The sheet hasn't been opened yet, so the search has to include inactive objects.
  auto& view = *The<World>().Find<PromocodesUiView>(World::Including::Inactive);
  // No codes, only expired ones, and one active among them: each case belongs to one header.
  for (auto& [codes, header] : std::vector<std::pair<std::vector<int>, Ref<SceneObject>>>{
           {{}, view.NoPromocodesHeader}, {{-5, -9}, view.AllExpiredHeader}, {{-5, 48}, view.AnyPromocodesHeader}}) {
    std::vector<std::tuple<std::string, std::string, int>> answer;
    for (int hours : codes) answer.emplace_back("TRADORY", "shop", hours);
    Answer(answer);
    open->Execute(PromocodesOpenedFrom::Hud);
    Ui.Settle();
    for (auto& other : {view.NoPromocodesHeader, view.AllExpiredHeader, view.AnyPromocodesHeader}) {
      // Compares all three headers, so one left over from the round before would be noticed.
      EXPECT_EQ(other->IsActive(), other == header) << codes.size();
    }
    Ui.Root->Undo();
    Ui.Settle();
  }
}

}  // namespace

}  // namespace town::promocodes
