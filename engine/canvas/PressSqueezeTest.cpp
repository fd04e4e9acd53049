/*
 * Presses, taps and switches off a card of scale 2, to check that the squeeze multiplies the scale
 * it finds and gives back exactly that.
 */
#include "engine/canvas/PressSqueeze.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace engine {

TEST(PressSqueeze, AlwaysComesBackToItsSize) {
  TestGame game;
  auto screen = New<SceneObject>("Screen", New<RectTransform>());
  screen->AddComponent<Canvas>();
  auto card = New<SceneObject>("Card", New<RectTransform>());
  card->GetTransform().SetParent(&screen->GetTransform(), Transform::Keep::LocalPlace);
  card->GetTransform().SetLocalScale({2, 2, 1});
  card->AddComponent<Image>();
  RectOf(*card).SetSize({100, 100});
  auto squeeze = card->AddComponent<PressSqueeze>();
  The<World>().ActiveScene().Add(screen);
  auto scale = [&] { return card->GetTransform().LocalScale().x; };

  game.Press({187, 406});
  game.Run(0.2);
  EXPECT_NEAR(scale(), 2 * squeeze->Scale, 1e-4);

  game.Release();
  // Pressed again while it springs back: the scale at rest must stay 2, not become the squeezed
  // one.
  game.Tap({187, 406});
  game.Run(0.5);
  EXPECT_EQ(scale(), 2);

  game.Press({187, 406});
  game.Run(0.2);
  // Disabling sets the share to 1 at once, so no frame has to run.
  card->SetActive(false);
  EXPECT_EQ(scale(), 2);
}

}  // namespace engine
