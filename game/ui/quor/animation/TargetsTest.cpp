/*
 * Checks that targets turn a time into a value between keys and write it to the right property.
 * Most cases build their object in code with a small helper. The last one reads it from JSON, with
 * the keys on a parent of the targets.
 */
#include "game/ui/quor/animation/Targets.h"

#include "engine/assets/ObjectReader.h"
#include "engine/canvas/Image.h"
#include "engine/test/TestGame.h"

namespace ui::quor {

namespace {

// An object on a canvas with keys and the targets that show them.
template <class Targets, class Keys>
struct Posed {
  template <class... Values>
  explicit Posed(Values... values) {
    auto keys = Object->AddComponent<Keys>();
    // Each value takes the next index, so the order of the arguments is the order of the poses.
    int key = 0;
    (keys->Set(key++, values), ...);
    Shown = Object->AddComponent<Targets>();
  }

  Ref<SceneObject> Object = New<SceneObject>("posed", New<RectTransform>());
  Ref<Targets> Shown;
};

}  // namespace

struct TargetsTest : testing::Test {
  TestGame Game;
};

TEST_F(TargetsTest, ShowWhatLiesBetweenTheKeysAndBeyondThem) {
  Posed<CanvasGroupAlphaTargets, FloatKeys> posed(0.0f, 10.0f);
  // There is no canvas group yet. This must pass without one, and the targets must look again next
  // time.
  posed.Shown->ApplyTime(0.5f);
  auto group = posed.Object->AddComponent<CanvasGroup>();
  auto keys = posed.Object->GetComponent<FloatKeys>();
  // Without the curve the values run on in a straight line: between 0 and 10, a time of 1.2 gives
  // 12.
  keys->UseCurve = false;

  for (auto [time, alpha] : {std::pair(0.25f, 2.5f), {1.2f, 12.0f}, {-0.5f, -5.0f}}) {
    posed.Shown->ApplyTime(time);
    EXPECT_FLOAT_EQ(group->Alpha, alpha);
  }
}

TEST_F(TargetsTest, WriteThePropertyThatTheyAreNamedAfter) {
  Posed<TransformLocalScaleTargets, Vector3Keys> scaled(Vec3(1), Vec3(2));
  scaled.Shown->ApplyTime(1);
  EXPECT_EQ(scaled.Object->GetTransform().LocalScale(), Vec3(2));

  Posed<TransformLocalEulerAnglesTargets, Vector3Keys> turned(Vec3(0), Vec3(0, 0, 90));
  turned.Shown->ApplyTime(0.5f);
  EXPECT_NEAR(turned.Object->GetTransform().LocalAngles().z, 45, 0.001);

  Posed<RectTransformAnchoredPositionTargets, Vector3Keys> moved(Vec3(0), Vec3(10, 20, 30));
  moved.Shown->ApplyTime(1);
  EXPECT_EQ(RectOf(*moved.Object).AnchoredPosition(), Vec2(10, 20));
  // The key's third number goes to the depth, for which an anchored position has no room.
  EXPECT_EQ(moved.Object->GetTransform().LocalPosition().z, 30);

  Posed<GraphicAlphaTargets, FloatKeys> faded(0.0f, 0.5f);
  auto image = faded.Object->AddComponent<Image>();
  image->SetColor({1, 0, 0, 1});
  faded.Shown->ApplyTime(1);
  // Only the alpha may change; the red stays.
  EXPECT_EQ(image->GetColor(), (Color{1, 0, 0, 0.5f}));
}

TEST_F(TargetsTest, ADesignerPutsThemTogether) {
  auto object = ObjectReader("popup.json").ReadOne(ParseJson(R"({
    "name": "Popup",
    "core.Vector3Keys": {"Keys": [[0, -800, 0], [0, -100, 0], [0, 0, 0]], "Curve": [[0, 0], [1, 1]]},
    "children": [{
      "name": "Sheet",
      "RectTransform": {},
      "ui.quor.RectTransformAnchoredPositionTargets": {"Keys": "Popup", "Part": "."}
    }]
  })"));
  auto& sheet = object->GetTransform().Child(0).Owner();

  // Three keys make two steps of 0.5 each, so 0.75 is halfway from -100 to 0.
  sheet.GetComponent<BaseTargets>()->ApplyTime(0.75f);

  EXPECT_EQ(RectOf(sheet).AnchoredPosition(), Vec2(0, -50));
}

}  // namespace ui::quor
