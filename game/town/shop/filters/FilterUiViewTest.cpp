/*
 * Runs a bar from its real assets to check the first focus, the colours of the selection and the
 * handlers of its buttons.
 */
#include "game/town/shop/filters/FilterUiView.h"

#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"
#include "game/town/shop/filters/FilterUiViews.h"

namespace town::shop {

TEST(ShopFilterBar, BringsItsFirstChoiceIntoSightAndRecycledButtonsDoTheirOwnThing) {
  TestGame game;
  auto bar = Instantiate(The<Assets>().Load<FilterUiView>("town/shop/FilterBar"));
  auto look = The<Assets>().Load<ListCellView>("town/shop/FilterBarChip");
  auto& list = *bar->Owner().GetComponent<ListScroller>();
  std::vector<int> tapped;
  for (int i = 0; i < 12; ++i) bar->AddButton(look, std::to_string(i), [&, i] { tapped.push_back(i); });
  bar->StartSelectButton = "9";
  // Starts at a value the bar has to overwrite, so a track that is never written fails the check
  // below.
  auto position = New<Property<float>>(-1.0f);
  bar->SetScrollPositionTrack(position);
  // Has to cover the half-second jump, or the position would still be on its way.
  game.Run(1);

  float end = list.PositionOf(9, ListScroller::Edge::After);
  EXPECT_NEAR(position->Value() + list.ViewportSize() - list.Padding.Right, end, 0.1);
  auto colorOf = [&](int i) { return list.CellViewAt(i)->Owner().GetComponent<Image>()->GetColor(); };
  EXPECT_NE(colorOf(8), colorOf(9));
  bar->SelectButton("8");
  // Button 8 is already in sight beside 9, so it has to be recoloured without any scrolling.
  EXPECT_EQ(colorOf(8), colorOf(9));
  list.CellViewAt(8)->Owner().GetComponent<FilterCellUiView>()->Handler();
  EXPECT_THAT(tapped, testing::ElementsAre(8));
}

}  // namespace town::shop
