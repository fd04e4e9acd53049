/*
 * Plays dialogues through the entity with its config from the assets, in a game whose time the
 * tests run by hand. The fixture reads the column back from the scene as text, with a mark for a
 * tail that shows, and answers by tapping the action button. The tests follow the pace of the
 * lines, the closing button, a screen that cuts in, and a dialogue that replaces another.
 */
#include "game/town/dialogues/DialoguesEntity.h"

#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "engine/text/Text.h"
#include "game/town/dialogues/DialogueActionButton.h"
#include "game/town/ui/test/TestUi.h"

namespace town::dialogues {

namespace {

using testing::ElementsAre;

class ArchitectsDialogues : public testing::Test {
 protected:
  // From the top down, with the height at which each stands.
  std::map<float, std::string, std::greater<>> Bubbles() const {
    // The heights are sorted downwards, so the top bubble comes first. Two bubbles at the very
    // same height would share one entry.
    std::map<float, std::string, std::greater<>> bubbles;
    for (auto& bubble : The<World>().FindAll<DialogueBubbleView>()) {
      // This relies on the order of children in the templates: the card is the bubble's first, and
      // in it the tail comes before the text.
      auto& card = bubble->GetTransform().Child(0);
      bool hasTail = card.Child(0).Owner().IsActive();
      bubbles[bubble->GetRect().Position().y] =
          std::string(card.Child(1).Owner().GetComponent<Text>()->GetText()) + (hasTail ? " <" : "");
    }
    return bubbles;
  }
  std::vector<std::string> Lines() const {
    auto bubbles = Bubbles();
    auto lines = std::views::values(bubbles);
    return {lines.begin(), lines.end()};
  }
  void Answer() { Ui.Tap(*The<World>().FindAll<DialogueActionButton>().at(0)); }

  TestGame Game;
  TestUi Ui{Game};
  Ref<DialoguesEntity> Entity =
      AddTo(Game, New<DialoguesEntity>({
                      .Dialogues = FromJsonText<network::TovnikOnboarding>(R"({"dialogues": {
        "talk": {"messages": [{"textKey": "One"}, {"textKey": "Two"}, {"author": "USER", "textKey": "And?"},
                              {"textKey": "Three"}, {"author": "USER", "textKey": "Bye"}]},
        "monologue": {"messages": [{"textKey": "Alone"}]},
        "silence": {"messages": []}}})")
                                       .Dialogues,
                      .DialoguesConfig = The<Assets>().Load<DialoguesConfig>("config/town/DialoguesConfig"),
                      .UiCommon = Ui.Root,
                      .PlaySound = Ui.PlaySound,
                  }));
};

}  // namespace

TEST_F(ArchitectsDialogues, GoLineByLineAndWaitForEachAnswer) {
  auto closed = Entity->ShowDialogue("talk");
  Game.Run(0.45f);
  EXPECT_THAT(Lines(), ElementsAre());
  // At 1.35 s the first line has landed, about 1 s in, and the pause before the second still runs
  // until about 1.5 s.
  Game.Run(0.9f);
  EXPECT_THAT(Lines(), ElementsAre("One <"));
  Game.Run(10);
  // The third line is the player's, so no amount of time brings it without a tap.
  EXPECT_THAT(Lines(), ElementsAre("One", "Two <"));

  Answer();
  Answer();
  Game.Run(3);
  // Only "One" is followed by a line of the same author, so it alone has lost its tail.
  EXPECT_THAT(Lines(), ElementsAre("One", "Two <", "And? <", "Three <"));
  EXPECT_FALSE(closed.IsDone()) << "A tap on the leaving button answers nothing";
  Answer();
  EXPECT_TRUE(closed.IsDone());
}

TEST_F(ArchitectsDialogues, HaveAButtonToCloseThemWhateverTheirLines) {
  // The first ends with the architect, the second has no lines, and the third is not in the data.
  for (auto* id : {"monologue", "silence", "unknown"}) {
    auto closed = Entity->ShowDialogue(id);
    Game.Run(3);
    EXPECT_FALSE(closed.IsDone()) << id;
    Answer();
    EXPECT_TRUE(closed.IsDone()) << id;
  }
}

TEST_F(ArchitectsDialogues, GoOnAtTheHudWhenAnotherScreenHasCutIn) {
  // These fall before the first bubble, in its flight, in the pause after it, and in the wait for
  // the answer.
  for (float seconds : {0.2f, 0.7f, 1.2f, 4.0f}) {
    SCOPED_TRACE(seconds);
    auto closed = Entity->ShowDialogue("talk");
    Game.Run(seconds);
    // As after a purchase, while the camera shows what was bought.
    Ui.HideUi->Execute();
    Game.Run(4);
    EXPECT_THAT(Ui.Shown(), ElementsAre());
    Ui.ShowHud();
    Game.Run(4);
    ASSERT_THAT(Ui.Shown(), testing::Contains(UiWidgetIds::Dialogue));
    EXPECT_THAT(Lines(), ElementsAre("One", "Two <"));
    Answer();
    Game.Run(3);
    Answer();
    ASSERT_TRUE(closed.IsDone());

    Ui.ShowHud();
    Ui.Root->Undo();
    Game.Run(1);
    EXPECT_EQ(Ui.Shown(), UiWidgetIds::HudWidgets()) << "One that is over has no button, and never comes back";
  }
}

TEST_F(ArchitectsDialogues, GiveWayToANewOneAtAnyMomentAndEndWithIt) {
  // At 0.51 s the first bubble has only just been added, close to the one-frame wait before its
  // flight.
  for (float seconds : {0.2f, 0.51f, 0.7f, 1.2f, 4.0f}) {
    auto first = Entity->ShowDialogue("talk");
    Game.Run(seconds);
    auto second = Entity->ShowDialogue("monologue");
    Game.Run(4);
    EXPECT_THAT(Lines(), ElementsAre("Alone <")) << seconds;
    EXPECT_FALSE(first.IsDone() || second.IsDone()) << seconds;
    Answer();
    EXPECT_TRUE(first.IsDone() && second.IsDone()) << seconds;
  }
  Entity->ShowDialogue("talk");
  Game.Run(0.7f);
  // Disposed in mid-flight. The fixture lets go of its own reference too, and the two seconds that
  // follow give leftover work time to resume.
  std::exchange(Entity, nullptr)->Dispose();
  Game.Run(2);
  EXPECT_THAT(Game.Survivors(), testing::IsEmpty());
}

}  // namespace town::dialogues
