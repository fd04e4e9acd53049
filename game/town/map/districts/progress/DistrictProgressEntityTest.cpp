/*
 * Plays the real badge template through the router and looks at its parts twice: once after it has
 * come but before it fills, and once when all has settled. The task must still be open at the
 * first look and done at the second.
 */
#include "game/town/map/districts/progress/DistrictProgressEntity.h"

#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/draw/Camera.h"
#include "game/town/map/districts/progress/DistrictProgressUiView.h"
#include "game/town/map/districts/progress/DistrictProgressWidget.h"
#include "game/town/ui/test/TestUi.h"

namespace town::map {

namespace {

struct DistrictBadge : testing::Test {
  Transform& BarPart(const std::string& name) {
    return *Ui.Root->WidgetMountPoint()->Find("DistrictProgress/Root/Badge/DistrictBar/" + name);
  }
  Image& ImageOf(const std::string& name) { return *BarPart(name).Owner().GetComponent<Image>(); }
  bool IsAt(const std::string& marker, const std::string& boundary) {
    return glm::distance(BarPart(marker).LocalPosition(), BarPart(boundary).LocalPosition()) < 0.01f;
  }

  TestGame Game;
  TestUi Ui{Game};
  Ref<DistrictProgressEntity> Entity =
      AddTo(Game, New<DistrictProgressEntity>({
                      .ViewTemplate = The<Assets>().Load<DistrictProgressUiView>("town/editing/DistrictBadge"),
                      .UiCommon = Ui.Root,
                      .Camera = Ui.Camera,
                      .CameraDistance = New<Property<float>>(150.0f),
                  }));
};

}  // namespace

TEST_F(DistrictBadge, ItFillsMovesItsStarOnAndIsGoneWhenTheWaitEnds) {
  // The boundaries fit a bar of four segments: 0.2 * 4 = 0.8 gives 0, the beginning, and 0.6 * 4 =
  // 2.4 gives 2, the half. In the first case both ends give 0, so the star stays.
  const struct {
    float From, To;
    const char *StarBefore, *StarAfter;
  } cases[] = {{0, 0.1f, "Begin", "Begin"}, {0.2f, 0.6f, "Begin", "Half"}, {0.9f, 1, "ThreeQuarters", "End"}};

  for (auto [from, to, before, after] : cases) {
    SCOPED_TRACE(to);
    Ui.ShowHud();
    auto shown = Entity->ShowDistrictProgress({.From = from, .To = to, .UnitPositionWorld = {0, 0, 50}});
    Game.Run(0.4f);
    // The fill is compared with the progress itself, so the template's display ranges must map
    // these values to themselves.
    EXPECT_FLOAT_EQ(ImageOf("Fill").FillAmount(), from);
    EXPECT_TRUE(IsAt("OldStar", before));
    EXPECT_FALSE(shown.IsDone());

    Ui.Settle();
    EXPECT_TRUE(shown.IsDone());
    EXPECT_FLOAT_EQ(ImageOf("Fill").FillAmount(), to);
    EXPECT_TRUE(IsAt("Star", after));
    EXPECT_EQ(ImageOf("Star").Alpha(), 1);
    EXPECT_EQ(ImageOf("Flash").Alpha(), 0);
    // The badge is appended to the route, so the HUD below must outlast it.
    EXPECT_THAT(Ui.Shown(), testing::Contains(UiWidgetIds::HudMain));
  }
}

TEST_F(DistrictBadge, ABarWithoutSegmentsJustFills) {
  auto bar = Game.Blank<DistrictProgressWidget>();
  // Without segments the progress goes to the image unchanged, and every progress has index 0, so
  // there is no boundary to cross.
  EXPECT_NO_THROW(bar->SetFillAmount(0.5f));
  EXPECT_FALSE(bar->GetSegmentFillAmountSequence(0, 1));
}

}  // namespace town::map
