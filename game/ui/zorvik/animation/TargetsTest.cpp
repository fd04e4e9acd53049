/*
 * Tests how targets turn a time into a value and write it to their object. Each object is read
 * from JSON with its poses and, where it matters, a curve. `ApplyTime` is then called directly, so
 * no frame has to pass, and the property is read back from the component that holds it. The last
 * test goes on to the second generation's targets, which must show the same poses.
 */
#include "game/ui/zorvik/animation/Targets.h"

#include "engine/assets/ObjectReader.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/SoftMask.h"
#include "engine/scene/SceneAction.h"
#include "engine/test/TestGame.h"

namespace ui::zorvik {

namespace {

struct AnimationTargetsTest : testing::Test {
  // An object with these components besides its rectangle.
  Ref<SceneObject> Read(std::string_view components) {
    // `fmt` takes doubled braces for single ones, so only the lone pair is filled in.
    return ObjectReader("poses.json").ReadOne(ParseJson(fmt::format(R"({{"RectTransform": {{}}, {}}})", components)));
  }

  TestGame Game;
};

}  // namespace

TEST_F(AnimationTargetsTest, ShowWhatLiesBetweenThePosesAndBeyondThem) {
  auto widthAt = [&](std::string_view values, float time, bool useCurve = false) {
    auto part = Read(fmt::format(
        R"("ui.zorvik.ScaleAnimationTargets": {{"Values": {}, "Curve": [[0, 0], [0.5, 1], [1, 1]]}})", values));
    part->GetComponent<AnimationTargetsBase>()->ApplyTime(time, useCurve);
    return part->GetTransform().LocalScale().x;
  };
  std::string_view two = "[[0, 0, 0], [100, 0, 0]]", three = "[[0, 0, 0], [100, 0, 0], [300, 0, 0]]";
  // Three poses share the time: 0.75 is halfway through the second pair, 100 + 0.5 * 200 = 200.
  // Past the end the last pair runs on with the time as it is, 100 + 1.5 * 200 = 400. A single
  // pose holds, and without one the scale stays at 1.
  for (auto [values, time, width] : std::initializer_list<std::tuple<std::string_view, float, float>>{
           {two, 0.25f, 25},
           {two, 1.2f, 120},
           {two, -0.5f, -50},
           {three, 0.5f, 100},
           {three, 0.75f, 200},
           {three, 1.5f, 400},
           {"[[7, 1, 1]]", 0.3f, 7},
           {"[]", 0.3f, 1},
       }) {
    EXPECT_FLOAT_EQ(widthAt(values, time), width) << values << " at " << time;
  }
  // Halfway through the second pair the curve has reached 1 already, which is the last pose;
  // without it the width was 200.
  EXPECT_FLOAT_EQ(widthAt(three, 0.75f, true), 300) << "the curve runs once between each two poses";
}

TEST_F(AnimationTargetsTest, WriteThePropertyThatTheyAreNamedAfter) {
  auto part = Read(R"(
    "Image": {"Color": "#FF000080"}, "CanvasGroup": {}, "SoftMask": {},
    "ui.zorvik.AnchorPositionTargets": {"Values": [[0, 0, 0], [10, 20, 30]]},
    "ui.zorvik.EulerRotationTargets": {"Values": [[0, 0, 0], [0, 0, 90]]},
    "ui.zorvik.FadeAnimationTargets": {"Values": [0, 1]},
    "ui.zorvik.MaskColorAnimationTargets": {"Values": ["#00000000", "#FFFFFFFF"]}
  )");
  part->GetComponent<AnchorPositionTargets>()->ApplyTime(1, true);
  // One pose feeds two properties: x and y go to the anchored position, z to the local one.
  EXPECT_EQ(RectOf(*part).AnchoredPosition(), Vec2(10, 20));
  EXPECT_EQ(part->GetTransform().LocalPosition().z, 30);

  part->GetComponent<EulerRotationTargets>()->ApplyTime(0.5f, false);
  EXPECT_NEAR(part->GetTransform().LocalAngles().z, 45, 0.001);

  part->GetComponent<FadeAnimationTargets>()->ApplyTime(0.5f, true);
  // The image began with an alpha of 128 / 255, about 0.502, so exactly 0.5 must have been
  // written. The red is kept.
  EXPECT_EQ(part->GetComponent<Image>()->GetColor(), (Color{1, 0, 0, 0.5f}));
  EXPECT_EQ(part->GetComponent<CanvasGroup>()->Alpha, 0.5f);

  part->GetComponent<MaskColorAnimationTargets>()->ApplyTime(1.5f, false);
  // Nothing clamps the weights: 0 + 1.5 * 1 in each channel.
  EXPECT_EQ(part->GetComponent<SoftMask>()->ChannelWeights, (Color{1.5f, 1.5f, 1.5f, 1.5f}));
}

TEST_F(AnimationTargetsTest, ASinglePoseCanBeRead) {
  auto part = Read(R"("ui.zorvik.FadeAnimationTargets": {"Values": [0, 0.5], "Curve": [[0, 0], [1, 0.8]]})");
  auto fade = part->GetComponent<FadeAnimationTargets>();
  EXPECT_EQ(fade->GetValue(1), 0.5f);
  EXPECT_THROW(fade->GetValue(2), std::out_of_range);
  // Neither pose exists, so the curve's value at 1 counts although `useCurve` is false.
  EXPECT_EQ(fade->GetValue(2, 3, 1, false), 0.8f) << "the curve alone";
}

TEST_F(AnimationTargetsTest, CanBeTurnedIntoThoseOfTheSecondGeneration) {
  auto part =
      Read(R"("ui.zorvik.EulerRotationTargets": {"Values": [[0, 0, 10], [0, 0, 90]], "Curve": [[0, 0], [1, 2]]})");
  ASSERT_TRUE(DoAction(*part, "Validate"));
  part->GetComponent<quor::BaseTargets>()->ApplyTime(0.25f);
  // The curve was handed over with the keys: at 0.25 it gives 0.5, and 10 + 0.5 * 80 = 50. A
  // straight way would give 30.
  EXPECT_NEAR(part->GetTransform().LocalAngles().z, 50, 0.001);
}

}  // namespace ui::zorvik
