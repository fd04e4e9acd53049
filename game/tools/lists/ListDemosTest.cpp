/*
 * Opens demo scenes and checks them after simulated frames: page cells while their list is
 * scrolled, a carousel filled at random, and a screen container that is shown and hidden. `Open`
 * loads a scene, lets it run for a moment and returns its first component of the wanted type.
 * `Turn` sets fields by name and runs a frame, so that the component can act on them.
 */
#include "engine/assets/SceneLoader.h"
#include "engine/base/Log.h"
#include "engine/random/Random.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "engine/text/Text.h"
#include "game/tools/lists/PaginatorStateCells.h"
#include "game/tools/lists/ScreenContainerDemo.h"
#include "game/tools/widgets/Carousel.h"
#include "game/ui/quor/popup/UiPopupView.h"
#include "game/ui/quor/scroll/ScrollSnapView.h"
#include "game/ui/zorvik/scroll/Paginator.h"

namespace tools {

namespace {

struct ListDemosTest : testing::Test {
  template <class T>
  Ref<T> Open(std::string_view page) {
    The<SceneLoader>().Load(page);
    Game.Run(0.3f);
    return The<World>().FindAll<T>().at(0);
  }
  template <class T>
  void Turn(const Ref<T>& component, const Json& switches) {
    ReadRecord(component.Get(), TypeOfField<T>, switches);
    Game.Frame();
  }

  TestGame Game;
};

}  // namespace

TEST_F(ListDemosTest, CellsTellHowTheirPageStandsAndEachThingOnIt) {
  auto paginator = Open<ui::zorvik::Paginator>("widgets/PagingState");
  auto& list = *paginator->GetScroller();
  size_t once = paginator->Elements().size();
  auto footers = [] { return The<World>().FindAll<PaginatorFooterCell>(World::Including::Inactive); };
  // Twenty pages, and five pages of one for each footer. Inactive footers are counted as well,
  // since they keep theirs until they get another page or are destroyed.
  EXPECT_EQ(once, 20 + 5 * footers().size());

  // Steps of three are shorter than a page of five, so the jumps land on every page.
  for (int cell = 0; cell < 100; cell += 3) {
    list.JumpTo(cell, {.ScrollerOffset = 0.5f, .CellOffset = 0.5f, .CountsSpacing = false});
    Game.Frame();
  }
  EXPECT_EQ(paginator->Elements().size(), 20 + 5 * footers().size()) << "who shows another page forgets the one before";

  // Cell 52 is the third of the page 50 to 54, which is why the third factor in the text expected
  // below is 1.00 and the other four are 0.00.
  list.JumpTo(52, {.ScrollerOffset = 0.5f, .CellOffset = 0.5f, .CountsSpacing = false});
  Game.Run(0.1f);
  // What has just come into view is told of the next movement.
  list.SetScrollPosition(list.ScrollPosition() + 0.1f);
  Game.Run(0.1f);
  std::string written;
  for (auto& text : The<World>().FindAll<Text>()) written += text->GetText() + "\n";
  EXPECT_NE(
      written.find("true (1.00): \nfrom (50) to (54) \n visible (50) - (55) \n(0.00) (0.00) (1.00) (0.00) (0.00) "),
      std::string::npos)
      << written;
}

TEST_F(ListDemosTest, TheCarouselTakesAnyGroups) {
  auto carousel = Open<widgets::Carousel>("widgets/Carousel");
  std::string complaints;
  // Gathers whatever is logged at a level other than info, so that one complaint from any filling
  // fails the test.
  auto listening = Log::Listen([&](const LogEntry& entry) {
    if (entry.Level != LogLevel::Info) complaints += entry.Message + "\n";
  });
  std::set<int> counts;
  for (uint32_t seed = 0; seed < 40; ++seed) {
    // A fixed seed for each round makes the random fillings the same in every run.
    The<Random>().SetSeed(seed);
    Turn(carousel, {{"FillRandom", true}});
    auto cards = The<World>().Find<ui::quor::ScrollSnapView>();
    auto list = cards->Owner().GetComponent<ListScroller>();
    counts.insert(list->NumberOfCells());
    // Goes to the far end too, so that this part of the list is tried with each filling.
    list->SetScrollPosition(list->ScrollSize());
    Game.Frame();
  }
  Turn(carousel, {{"FillSingle", true}});
  listening->Dispose();
  EXPECT_EQ(complaints, "");
  EXPECT_TRUE(counts.contains(0)) << "also none at all";
  EXPECT_GT(counts.size(), 10u);
}

TEST_F(ListDemosTest, TheContainerIsShownFirstAndHiddenInTheNextFrame) {
  auto demo = Open<ScreenContainerDemo>("widgets/ScreenContainer");
  auto view = The<World>().FindAll<ui::quor::UiPopupView>().at(0);
  Game.Run(0.5f);
  EXPECT_EQ(view->NormalizedPosition(), 1);
  // With both switches on, this frame only shows. Hiding waits for the next update, so the view
  // must still be active right after `Turn`.
  Turn(demo, {{"Show", true}, {"Hide", true}});
  EXPECT_TRUE(view->Owner().IsActive());
  Game.Run(0.5f);
  EXPECT_FALSE(view->Owner().IsActive());
}

}  // namespace tools
