/*
 * Plays the info dialogue as a player would, with taps on a test menu, and checks texts, bubble
 * and callbacks. The fixture's Open loads pages and shows them with a `read` action that closes
 * the dialogue again, so `Reads` counts how often the end was reached and `Closes` how often the
 * screen was really gone. Taps need time to pass before their outcome is looked at, hence the runs
 * of a second in between.
 */
#include "game/ui/zorvik/screens/dialogue/InfoDialogueScreenUI.h"

#include "engine/canvas/Image.h"
#include "engine/text/Text.h"
#include "game/core/localization/Localization.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/dialogue/NextButton.h"
#include "game/ui/zorvik/screens/test/TestMenus.h"

namespace ui::zorvik {

namespace {

struct InfoDialogueTest : testing::Test {
  void Open(const std::vector<int>& pages, std::string_view group = "Tutorial") {
    Dialogue->LoadContent(pages, std::string(group));
    Dialogue->Open(ZorvikScreen::SnapshotType::OverAllBackToScene, [this] {
      ++Reads;
      Dialogue->Close([this] { ++Closes; });
    });
    Menus.Settle();
  }
  void Tap() { Menus.Tap(*Dialogue->NextButton()); }
  std::string Header() const { return Dialogue->CurrentPage()->Header->GetText(); }
  // What the player reads on the button.
  std::string Label() const {
    // Joins whatever is visible, so a label that should have faded out but hasn't would spoil the
    // comparison.
    std::string shown;
    for (auto name : {"Label", "OtherLabel"}) {
      auto label = Dialogue->NextButton()->GetTransform().Find(name)->Owner().GetComponent<Text>();
      if (label->Alpha() > 0) shown += label->GetText();
    }
    return shown;
  }
  Vec2 BubbleSize() const { return RectOf(*Dialogue->GetTransform().Find("Page/Content/Bubble")).Size(); }

  TestGame Game;
  TestMenus Menus{Game};
  // The comma sets up the localization before the dialogue is brought in, as the labels are looked
  // up when pages are loaded.
  Ref<InfoDialogueScreenUI> Dialogue =
      (core::Localization::Init(), Menus.Bring<InfoDialogueScreenUI>(InfoDialogueScreenUI::Template));
  int Reads = 0, Closes = 0;
};

}  // namespace

TEST_F(InfoDialogueTest, LeadsThroughItsPagesAndClosesOnceAfterTheLast) {
  Open({0, 1, 19});
  EXPECT_EQ(Header() + "/" + Label(), "Match three/Try it");
  Vec2 size = BubbleSize();
  EXPECT_EQ(size, RectOf(*Dialogue->CurrentPage()->Bubble()).Size()) << "it has the shape of the page's own";
  Tap();
  Game.Run(1);
  EXPECT_EQ(Header() + "/" + Label(), "Your goal/Let’s play");
  // The second is too early for the page to have come, and counts all the same.
  Tap();
  // Of these three taps the first leads to the last page, the second closes, and the third must
  // not count again.
  Tap();
  Tap();
  Game.Run(1);
  EXPECT_EQ(std::pair(Reads, Closes), std::pair(1, 1));
  EXPECT_FALSE(Dialogue->IsEnabled());
  EXPECT_FALSE(Menus.IsLocked());

  // The same dialogue once more: its old pages must be gone, and the bubble back in the shape of
  // the first.
  Open({0});
  EXPECT_EQ(Header(), "Match three");
  EXPECT_EQ(BubbleSize(), size);
}

TEST_F(InfoDialogueTest, ATapBesideTheCardClosesOneThatHasASinglePage) {
  constexpr Vec2 Corner(5, 5);
  Open({0, 1});
  Game.Tap(Corner);
  Game.Run(1);
  EXPECT_EQ(std::pair(Header(), Reads), std::pair(std::string("Match three"), 0));

  Open({0});
  Game.Tap(Vec2(RectOf(*Dialogue->CurrentPage()->Header).ToWorld({0, 0, 0})));
  Game.Run(1);
  EXPECT_EQ(Closes, 0) << "that was on it";
  Game.Tap(Corner);
  Game.Run(1);
  EXPECT_EQ(Closes, 1);
}

TEST_F(InfoDialogueTest, APageThatThereIsNotLeavesAWayOut) {
  Open({99});
  EXPECT_EQ(Header(), "Slime") << "the last one of the group";
  Tap();
  Game.Run(1);
  // With an unknown group there are no pages at all, yet one tap still closes. Each of the two
  // openings logs one error.
  Open({0}, "Nonsense");
  Tap();
  Game.Run(1);
  EXPECT_EQ(Closes, 2);
  EXPECT_EQ(Game.TakeErrors().size(), 2);
}

}  // namespace ui::zorvik
