/*
 * Runs the bubble manager on a pool with one loaded template, to check ids, following and the way
 * of views back into the pool. The fixture's members depend on their order: the pool needs the
 * parent, and the manager needs the pool.
 */
#include "game/ui/bubbles/Bubbles.h"

#include "engine/assets/Assets.h"
#include "engine/test/TestGame.h"
#include "game/content/TransformContent.h"

namespace ui::bubbles {

namespace {

struct BubbleLibrary : testing::Test {
  static float SizeOf(const Ref<BubbleView>& view) { return view->GetTransform().Find("Near/Swell")->LocalScale().x; }

  TestGame Game;
  Ref<Transform> Parent = AddTo(Game, New<content::TransformContent>("Parent"))->Get();
  Ref<Transform> Walker = AddTo(Game, New<content::TransformContent>("Walker"))->Get();
  Ref<Bubbles::Pool> Pool = AddTo(
      Game, New<Bubbles::Pool>(std::vector{The<Assets>().Load<BubbleView>("town/bubbles/Bubble")}, Parent.Get(), true));
  Ref<Bubbles> Manager = AddTo(Game, New<Bubbles>(Pool));
};

}  // namespace

TEST_F(BubbleLibrary, ABubbleFollowsItsTargetAndKeepsItsIdFromOthers) {
  auto view = Manager->Show({"a", "Bubble", Walker, true});
  Walker->SetPosition({4, 0, 2});
  Game.Run(1);
  EXPECT_EQ(view->GetTransform().Position(), Vec3(4, 1.5f, 2));

  EXPECT_FALSE(Manager->Show({"a", "Bubble"}));
  Game.ExpectError("Bubble with id a already exists");
  EXPECT_FALSE(Manager->Show({"b", "Cloud"}));
  Game.ExpectError("Pool has no key Cloud");
  // An id that isn't active ends in a warning before the callback is reached.
  Manager->Hide({"b"}, [](auto&) { FAIL(); });
  EXPECT_EQ(view->SceneConstraint->Target(), Walker);

  // Disposing hides what is left without animation, so the view is put away at once.
  Manager->Dispose();
  EXPECT_FALSE(view->Owner().IsActive());
}

TEST_F(BubbleLibrary, AnIdIsFreeWhileItsViewIsStillLeavingAndTheViewComesBackWhole) {
  auto first = Manager->Show({"a", "Bubble", Walker, true});
  Game.Run(1);
  std::string hidden;
  Manager->Hide({"a", true}, [&](auto& id) { hidden = id; });
  EXPECT_EQ(hidden, "a");
  auto second = Manager->Show({"a", "Bubble", Walker, true});
  // The first view goes back to the pool only when its animation has ended, so the pool must give
  // another.
  EXPECT_NE(second, first);

  // Both are put away in mid-move.
  Game.Frame();
  Parent->Owner().SetActive(false);
  Game.Run(1);
  Parent->Owner().SetActive(true);
  Game.Run(1);
  EXPECT_FALSE(first->Owner().IsActive());
  EXPECT_EQ(SizeOf(second), 1);

  // The first view has left by now and is handed out again. No animation plays here that could
  // bring back its size.
  EXPECT_EQ(Manager->Show({"b", "Bubble", Walker, false}), first);
  EXPECT_EQ(SizeOf(first), 1);
}

}  // namespace ui::bubbles
