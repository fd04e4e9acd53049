/*
 * Checks the snapshot by what ends up on the screen: frames are drawn without a window, and one
 * pixel from each half is turned into a letter. The town is just the camera's background colour,
 * so changing that colour tells a live view from a kept picture, and switching the menu off
 * uncovers what the picture holds in its place.
 */
#include "game/ui/zorvik/screens/snapshot/ZorvikSnapshot.h"

#include "engine/canvas/Image.h"
#include "engine/draw/Camera.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/draw/Screen.h"
#include "game/ui/zorvik/screens/test/TestMenus.h"

namespace ui::zorvik {

namespace {

// A red town with a green menu across the left half of the screen.
struct ZorvikSnapshotTest : testing::Test {
  ZorvikSnapshotTest() {
    Menus.Camera->Background = {1, 0, 0, 1};
    Menu = New<SceneObject>("Menu", New<RectTransform>());
    Menu->AddComponent<Image>()->SetColor({0, 1, 0, 1});
    PutIntoScene(Menu, &Menus.Canvases->UiCanvas()->GetTransform());
    RectOf(*Menu).SetAnchors({0, 0}, {0.5f, 1});
    RectOf(*Menu).SetOffsets({0, 0}, {0, 0});
    Snapshot = ZorvikScreen::Snapshot();
  }

  // The letters of what there is in the left and in the right half.
  std::string Seen() {
    // The frame has to run first, since changes to the scene reach the picture only by being
    // drawn. At 40x80 the pixels read are (10, 40) and (30, 40).
    Game.Frame();
    auto picture = Graphics->ReadPicture();
    std::string seen;
    for (int x : {picture.Size.x / 4, picture.Size.x * 3 / 4}) {
      auto color = picture.At(x, picture.Size.y / 2);
      seen += color.x > 200 ? 'r' : color.y > 200 ? 'g' : color.z > 200 ? 'b' : '.';
    }
    return seen;
  }

  // Members are built in this order: Menus takes a reference to Game, so Game must stand before
  // it.
  TestGame Game;
  std::unique_ptr<GraphicsContext> Graphics = GraphicsContext::Headless({40, 80});
  TestMenus Menus{Game};
  Ref<SceneObject> Menu;
  Ref<ZorvikSnapshot> Snapshot;
};

}  // namespace

TEST_F(ZorvikSnapshotTest, StandsInForTheTownUntilItIsTakenAway) {
  using Preset = ZorvikSnapshot::MaskPreset;
  EXPECT_EQ(Seen(), "gr");
  Snapshot->TakeSnapshot(Preset::OverScene, 0);
  Snapshot->SetSnapshot(0);
  Snapshot->Enable();
  // Blue from here on, so any red that is still seen comes from a picture.
  Menus.Camera->Background = {0, 0, 1, 1};
  EXPECT_EQ(Seen(), "gr") << "the town isn't drawn any more";
  Menu->SetActive(false);
  EXPECT_EQ(Seen(), "rr") << "the menu isn't on the picture";
  // Moves the near plane past the distance the image had, so the image stays in sight only if it
  // follows in each frame.
  auto fly = [this] { Menus.Camera->NearClip += 10; };
  fly();
  EXPECT_EQ(Seen(), "rr") << "a flight goes on behind it";
  Menu->SetActive(true);

  Snapshot->TakeSnapshot(Preset::OverUI, 1);
  Snapshot->SetSnapshot(1);
  Menu->SetActive(false);
  EXPECT_EQ(Seen(), "gr") << "it is on the second one";
  Menu->SetActive(true);
  Snapshot->SetSnapshot(0);
  fly();
  // ShotAt clamps 7 to 1, so this replaces the second picture, which SetSnapshot(1) then shows.
  Snapshot->TakeSnapshot(Preset::OverAll, 7, Menu);
  Snapshot->SetSnapshot(1);
  Menu->SetActive(false);
  EXPECT_EQ(Seen(), "rr") << "it was left out";

  Snapshot->ResetMask();
  Snapshot->Disable();
  EXPECT_EQ(Seen(), "bb");
}

TEST_F(ZorvikSnapshotTest, IsTakenAnewWhenTheWindowChanges) {
  Snapshot->TakeSnapshot(ZorvikSnapshot::MaskPreset::OverScene, 0);
  Snapshot->SetSnapshot(0);
  Snapshot->Enable();
  The<Screen>().SetSize({120, 60});
  Game.Frame();
  EXPECT_EQ(Snapshot->GetSnapshot(0)->Size(), IntVec2(120, 60));
  // Rendering anew borrows the camera's mask, which must be back at the interface alone
  // afterwards.
  EXPECT_EQ(Menus.Camera->CullingMask, LayerMask::Of({"UI"}));

  Snapshot->TakeSnapshot(ZorvikSnapshot::MaskPreset::OverAll, 1);
  Snapshot->SetSnapshot(1);
  Menu->SetActive(false);
  EXPECT_EQ(Seen(), "gr");
  The<Screen>().SetSize({40, 80});
  Game.Frame();
  EXPECT_EQ(Snapshot->GetSnapshot(1)->Size(), IntVec2(40, 80));
  EXPECT_EQ(Seen(), "rr") << "the menu may be gone for good";
}

}  // namespace ui::zorvik
