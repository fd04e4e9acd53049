/*
 * Loads the sheet from the assets into a test game and taps it at positions on the screen. The
 * fixture puts it on a canvas, gives it a hundred blank errands, opens it and lets half a second
 * pass, so each test begins with a sheet that is already shown.
 */
#include "game/tools/widgets/errands/ErrandsEntity.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/tools/widgets/errands/Errand.h"
#include "game/tools/widgets/errands/ErrandsView.h"

namespace tools::widgets {

namespace {

// The sheet as it is designed, with a hundred errands.
struct ErrandsEntityTest : testing::Test {
  ErrandsEntityTest() {
    auto screen = New<SceneObject>("Screen", New<RectTransform>());
    screen->AddComponent<Canvas>();
    The<World>().ActiveScene().Add(screen);
    auto sheet = Instantiate(The<Assets>().Load<SceneObject>("widgets/ErrandsSheet"), &screen->GetTransform());
    View = sheet->GetComponent<ErrandsView>();

    auto errands = New<ErrandList>();
    errands->Errands.resize(100);
    Errands = New<ErrandsEntity>({.View = View, .Errands = errands, .Left = [this] { HasLeft = true; }});
    Errands->PlayShow();
    Game.Run(0.5f);
  }

  bool IsDone(int index) const { return View->List->CellViewAt(index).As<ErrandCellView>()->Check->IsActive(); }

  TestGame Game;
  Ref<ErrandsView> View;
  Ref<ErrandsEntity> Errands;
  bool HasLeft = false;
};

}  // namespace

TEST_F(ErrandsEntityTest, ATapTicksAnErrandOffAndAnotherOneTakesItBack) {
  Vec2 first = Vec2(View->List->CellViewAt(0)->GetTransform().Position());
  Game.Tap(first);
  EXPECT_TRUE(IsDone(0));
  EXPECT_FALSE(IsDone(1));

  // Goes down to other errands and back. The tick belongs to the index, not to the cell, so it
  // mustn't turn up on those rows and must still be there on return.
  View->List->SetScrollPosition(5000);
  for (int i = View->List->FirstDataIndex(); i <= View->List->LastDataIndex(); ++i) EXPECT_FALSE(IsDone(i)) << i;
  View->List->SetScrollPosition(0);
  EXPECT_TRUE(IsDone(0));

  Game.Tap(first);
  EXPECT_FALSE(IsDone(0));
}

TEST_F(ErrandsEntityTest, TellsWhenThePlayerLeaves) {
  // Hiding by a call doesn't count as leaving; the tap after the second show does.
  Errands->PlayHide();
  EXPECT_FALSE(HasLeft);
  Errands->PlayShow();
  Game.Run(0.5f);
  Game.Tap({187, 780});
  EXPECT_TRUE(HasLeft);
}

}  // namespace tools::widgets
