/*
 * Tests the reset flow from the taps on its sheets down to scripted backends, with the real
 * `WipeEntity` in between. The fixture builds the flow with a chosen status from each backend. The
 * tests then change answers midway, tap through the sheets and check the reports, the count of
 * `Match3Wiped` and the wipe status.
 */
#include "game/town/minigames/wipe/WipeEntity.h"

#include "engine/files/Preferences.h"
#include "game/town/hud/test/HudFixture.h"
#include "game/town/minigames/wipe/WipeConfig.h"
#include "game/town/minigames/wipe/WipeViews.h"
#include "game/ui/quor/common/UiButton.h"

namespace town::minigames {

namespace {

using testing::Contains;
using testing::ElementsAre;

class GamesReset : public HudFixture {
 protected:
  // No status is a backend that fails.
  void Build(std::string_view match3, std::string_view merge) {
    if (!match3.empty()) Backend->Answer("clean/status", ToText({{"status", match3}}));
    if (!merge.empty()) MergeBackend->Answer("clean/status", ToText({{"status", merge}}));
    SetToggle(WipeEntity::WipeFeatureName, true);
    Ui.ShowHud();
    // Counts the resets of match-three, the only ones that raise this command.
    AddTo(Game, Wiped->Subscribe([this] { ++Wipes; }));
    AddTo(Game, New<WipeEntity>({
                    .UiCommon = Ui.Root,
                    .NetworkClient = Backend->Client(),
                    .MergeNetworkClient = MergeBackend->Client(),
                    .Open = OpenWipe,
                    .WipeConfig = The<Assets>().Load<WipeConfig>("config/town/WipeConfig"),
                    .WipeShowStatus = Status,
                    .Analytics = Analytics,
                    .Match3Wiped = Wiped,
                    .Match3Lvl = New<Property<int>>(14),
                    .Features = Features,
                }));
    Game.Run(0.1f);
  }

  Ref<WipeInfoUiView> Open() {
    OpenWipe->Execute();
    Ui.Settle();
    return Find<WipeInfoUiView>();
  }

  void Tap(const Ref<ui::quor::UiButton>& button) {
    Ui.Tap(*button);
    Game.Run(0.1f);
    Ui.Settle();
  }

  Ref<network::ScriptedBackend> MergeBackend = New<network::ScriptedBackend>();
  Ref<Command<>> OpenWipe = New<Command<>>(), Wiped = New<Command<>>();
  Ref<Property<WipeShowStatus>> Status = New<Property<WipeShowStatus>>();
  int Wipes = 0;
};

TEST_F(GamesReset, CountsOnlyWhenTheBackendHasDoneIt) {
  Build("UNCLEARED", "UNCLEARED");
  auto info = Open();
  EXPECT_EQ(Analytics->Last(), R"({"match3_reset_available":true,"merge2_reset_available":true})");
  Tap(info->Merge->Button);
  Tap(Find<WipeConfirmUiView>()->CancelButton);
  EXPECT_EQ(Reports("reset_game_aprove_declined"), 1);

  Tap(info->Match3->Button);
  // The confirmation ignores its button for the first half second after it has appeared.
  Game.Run(0.5f);
  Tap(Find<WipeConfirmUiView>()->OkButton);
  // No answer is scripted for the deletion yet, so it fails and the sheet stays open.
  EXPECT_THAT(Ui.Shown(), Contains(UiWidgetIds::MiniGameMatch3WipeConfirm));
  EXPECT_EQ(Wipes + Reports("reset_game_success"), 0);

  Backend->Answer("match3/clean", "{}");
  Tap(Find<WipeConfirmUiView>()->OkButton);
  EXPECT_EQ(Analytics->Last(), R"({"name":"match3","level":14})");
  Tap(Find<WipeSuccessUiView>()->Button);
  EXPECT_EQ(Analytics->Last(), R"({"match3_reset_available":false,"merge2_reset_available":true})");
  // Merge can still be reset, which is enough for the offer to stay.
  EXPECT_EQ(Status->Value(), WipeShowStatus::Both);

  MergeBackend->Answer("clean", "{}");
  Tap(info->Merge->Button);
  // Comes too soon after the sheet has appeared, so the count below is still the 1 from
  // match-three.
  Tap(Find<WipeConfirmUiView>()->OkButton);
  EXPECT_EQ(Reports("reset_game_success"), 1) << "The second tap of an impatient thumb";
  Game.Run(0.5f);
  Tap(Find<WipeConfirmUiView>()->OkButton);
  EXPECT_TRUE(Find<WipeSuccessUiView>()->MergeHeader->IsActive());
  EXPECT_EQ(Analytics->Last(), R"({"name":"merge2","level":14})");
  // One command from match-three alone, but a success report from each game.
  EXPECT_EQ(std::pair(Wipes, Reports("reset_game_success")), std::pair(1, 2));
  EXPECT_EQ(Status->Value(), WipeShowStatus::None);
}

TEST_F(GamesReset, IsToldToWhoWasLedElsewhereMeanwhileWhenTheyComeBack) {
  Build("UNCLEARED", "UNCLEARED");
  Tap(Open()->Match3->Button);
  Game.Run(0.5f);
  // Keeps the deletion pending, so that the player can leave before it is done.
  Backend->Stall("match3/clean");
  Tap(Find<WipeConfirmUiView>()->OkButton);
  Ui.AddPlainWidgets({"Promocodes"});
  Ui.Root->Route({{"Promocodes"}});
  Ui.Settle();

  Backend->Answer("match3/clean", "{}");
  Game.Run(0.1f);
  Ui.Settle();
  // The reset is done, but the success sheet must not push itself in front.
  EXPECT_THAT(Ui.Shown(), ElementsAre("Promocodes"));

  // The confirmation appears again, finds the game cleared and leads on to success.
  Ui.Root->Undo();
  Game.Run(1);
  Tap(Find<WipeSuccessUiView>()->Button);
  EXPECT_THAT(Ui.Shown(), Contains(UiWidgetIds::MiniGameWipeInfo));
  EXPECT_EQ(std::pair(Wipes, Reports("reset_game_success")), std::pair(1, 1));
}

TEST_F(GamesReset, IsOfferedWhereThePlayerWantsItAndAFailedQuestionIsAskedAgain) {
  // Match-three's status is unknown here, and merge alone suffices for the offer.
  Build("", "UNCLEARED");
  EXPECT_EQ(Status->Value(), WipeShowStatus::Both);
  // Opening the info sheet asks both backends again because one had failed.
  Backend->Answer("clean/status", R"({"status": "UNCLEARED"})");
  auto info = Open();
  EXPECT_TRUE(info->Match3->Button->Owner().IsActive());
  EXPECT_EQ(Reports("reset_game_landing_shown"), 1);

  Tap(info->SwitcherButton);
  EXPECT_EQ(Status->Value(), WipeShowStatus::UserProfile);
  Ui.Root->Undo();
  Ui.Settle();
  // Written as the info sheet closes, not when the switch is tapped.
  EXPECT_EQ(The<Preferences>().Int("WipeDontShow"), 1);
  SetToggle(WipeEntity::WipeFeatureName, false);
  EXPECT_EQ(Status->Value(), WipeShowStatus::None);
}

}  // namespace

}  // namespace town::minigames
