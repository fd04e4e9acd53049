/*
 * Runs a small game with one star, whose controller lets it show, sway, hide and walk, and
 * compares its arm's place and the events heard with what the clips' keys and lengths demand. Each
 * test on the star gets a new one from the fixture and lets time pass with Run or Frame. Events
 * add their letters to one string, which tells both their order and their count. Two tests need no
 * star: one spoils a controller and reads the message, the other rolls a wheel.
 */
#include "engine/animation/Animator.h"

#include "engine/animation/RollingWheels.h"
#include "engine/assets/ObjectReader.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/test/TestGame.h"

namespace engine {

// Hears the events of clips, and is watched when the test says so.
class AnimatedThing final : public Renderer {
 public:
  AnimatedThing() : Renderer(nullptr) {}

  std::string Heard;
  std::function<void()> OnHeard;
  bool IsSeen = true;

  void Fields(engine::Fields& f) override {
    // The clips' events name this action in "Do" and pass their "With" as the word. The callback
    // comes after the word is noted and while the animator is still raising events, so a test can
    // disturb it there.
    f.Action("Hear", [this](std::string word) {
      Heard += word;
      if (OnHeard) OnHeard();
    });
  }
  Bounds LocalBounds() const override { return {}; }
  bool IsWatched() const override { return IsSeen; }

 private:
  void AddTo(RenderQueue&) override {}
};

COMPONENT(AnimatedThing)

namespace {

// A star that shows itself by rising, then sways, and hides by sinking. Its arm rests at a height of 10.
constexpr std::string_view StarController = R"({
  "Triggers": ["Hide", "Sway"], "Bools": {"IsWalking": false}, "Floats": {"Pace": 1, "Gait": 0},
  "States": [
    {"Name": "Show", "Clip": {"Tracks": [{"On": "Arm", "Set": "Position.Y", "Keys": [[0, 0], [1, 1]]},
                                         {"On": "Arm", "Set": "SpriteRenderer:Color.A", "Keys": [[0, 0], [1, 0.5]]},
                                         {"On": "Tail", "Set": "Angles.X", "Base": 5}],
                              "Events": [{"Time": 0, "Do": "Hear", "With": "<"}, {"Time": 1, "Do": "Hear", "With": ">"}]}},
    {"Name": "Sway", "SpeedBy": "Pace", "Clip": {"Length": 2, "Loops": true,
      "Tracks": [{"On": "Arm", "Set": "Position.Y", "Base": 2, "Wave": [1, 1, 0]}],
      "Events": [{"Time": 0.5, "Do": "Hear", "With": "~"}]}},
    {"Name": "Hide", "Clip": {"Tracks": [{"On": "Arm", "Set": "Position.Y", "Base": -4}, {"On": "Arm", "Set": "Active", "Keys": [[0.6, 1], [0.7, 0]]}],
      "Events": [{"Time": 1, "Do": "Hear", "With": "a"}, {"Time": 1, "Do": "Hear", "With": "b"}]}},
    {"Name": "Walk", "BlendBy": "Gait", "Blend": [
      {"At": 1, "Clip": {"Length": 1, "Loops": true, "Tracks": [{"On": "Arm", "Set": "Scale", "Base": 2}]}},
      {"At": 3, "Clip": {"Length": 0.5, "Loops": true, "Tracks": [{"On": "Arm", "Set": "Scale", "Base": 4}]}}]}],
  "Transitions": [
    {"To": "Hide", "When": ["Hide"], "Duration": 0.5},
    {"To": "Sway", "When": ["Sway"]},
    {"From": "Show", "To": "Sway", "After": 1},
    {"From": "Sway", "To": "Walk", "When": ["IsWalking", "Gait > 0.5"]},
    {"From": "Walk", "To": "Sway", "When": ["!IsWalking"]}]})";

Ref<SceneObject> ReadAnimated(std::string_view text) {
  return Instantiate(ObjectReader("test").ReadOne(Json::parse(text)));
}

class Animators : public testing::Test {
 protected:
  // Tracks move the arm relative to where it rests, at 10, so this gives the clip's own value.
  float Height() const { return _arm.LocalPosition().y - 10; }

  // Members are made in this order: the game comes before the star, and the star before what is
  // looked up in it.
  TestGame _game;
  Ref<SceneObject> _star = ReadAnimated(fmt::format(R"({{"AnimatedThing": {{}}, "Animator": {{"Controller": {}}},
      "children": [{{"name": "Arm", "Transform": {{"Position": [0, 10, 0]}}, "SpriteRenderer": {{}}}}]}})",
                                                    StarController));
  Ref<Animator> _animator = _star->GetComponent<Animator>();
  Ref<AnimatedThing> _thing = _star->GetComponent<AnimatedThing>();
  Transform& _arm = *_star->GetTransform().Find("Arm");
};

TEST_F(Animators, PlayTheirStatesOneAfterTheOtherAndRaiseEachEventOnceARound) {
  _game.Run(0.5f);
  // Halfway through Show, the height is halfway from 0 to 1 and the alpha halfway from 0 to 0.5.
  // The track for "Tail", which the star doesn't have, disturbs nothing.
  EXPECT_NEAR(Height(), 0.5f, 0.01f);
  EXPECT_NEAR(_arm.Owner().GetComponent<SpriteRenderer>()->Color.A, 0.25f, 0.01f);
  EXPECT_EQ(_thing->Heard, "<");

  _game.Run(1);
  EXPECT_TRUE(_animator->IsIn("Sway"));
  // Show ended after 1 second, so Sway is 0.5 seconds into its 2. A quarter of the wave is its
  // crest: 2 + 1.
  EXPECT_NEAR(Height(), 3, 0.01f);
  // Sway has no track for the colour, which therefore returns to what it was before Show changed
  // it.
  EXPECT_EQ(_arm.Owner().GetComponent<SpriteRenderer>()->Color, Color());

  _animator->SetFloat("Pace", 4);
  _game.Run(1.1f);
  // At a pace of 4, 1.1 seconds move Sway on by 4.4, from 0.5 to 4.9. Its event at 0.5 comes
  // around every 2 seconds: at 0.5, 2.5 and 4.5.
  EXPECT_EQ(_thing->Heard, "<>~~~");
}

TEST_F(Animators, ATriggerFadesIntoItsStateAndIsUsedUp) {
  _game.Run(0.5f);
  _animator->SetTrigger("Hide");
  _game.Run(0.25f);
  // After 0.25 of the 0.5 seconds of fading, half is left of the height of 0.5 where Show was
  // interrupted, and half of Hide's -4 is there.
  EXPECT_NEAR(Height(), (0.5f - 4) / 2, 0.05f);

  // Setting the trigger again during Hide must not start it over: only if it counts on do 0.25 and
  // 0.75 seconds reach its end, where both events are.
  _animator->SetTrigger("Hide");
  _game.Run(0.75f);
  EXPECT_EQ(_thing->Heard, "<ab");
  EXPECT_EQ(Height(), -4);
  EXPECT_FALSE(_arm.Owner().IsActive());

  _animator->SetTrigger("Sway");
  _game.Run(1);
  // Nothing in Sway sets "Active", so the arm goes back to being active, as it was found.
  EXPECT_TRUE(_animator->IsIn("Sway") && _arm.Owner().IsActive());
}

TEST_F(Animators, BoolsAndFloatsChooseAndMixClips) {
  _animator->Play("Sway");
  _animator->SetBool("IsWalking", true);
  _game.Frame();
  // "IsWalking" alone isn't enough, as the transition also wants a gait above 0.5 and it is still
  // 0.
  EXPECT_TRUE(_animator->IsIn("Sway"));

  _animator->SetFloat("Gait", 2);
  _game.Run(1);
  // A gait of 2 is midway between the clips at 1 and 3, so their scales of 2 and 4 give 3.
  EXPECT_EQ(_arm.LocalScale(), Vec3(3));
  // The clips take 1 and 0.5 seconds, which is 1 and 2 rounds a second. Mixed evenly, that makes
  // 1.5 rounds in the second that has passed.
  EXPECT_NEAR(_animator->Progress(), 1.5f, 0.01f);

  _animator->SetBool("IsWalking", false);
  _game.Frame();
  EXPECT_EQ(_arm.LocalScale(), Vec3(1));
}

TEST_F(Animators, ShowAnyMomentAtOnceWhileTheyStandStill) {
  _animator->SetEnabled(false);
  _animator->Speed = 0;
  _animator->Play("Show", 0.75f);
  _animator->Update(0.1f);
  EXPECT_FLOAT_EQ(Height(), 0.75f);
  // Show's first event lies at 0, before the moment at which it was entered, so it isn't heard.
  EXPECT_EQ(_thing->Heard, "");
}

TEST_F(Animators, PauseWhenDisabledAndBeginAnewWhenRebindingOrDeactivated) {
  _animator->SetFloat("Pace", 7);
  _game.Run(0.5f);
  _animator->SetEnabled(false);
  _game.Run(1);
  _animator->SetEnabled(true);
  _game.Run(0.25f);
  // The second spent disabled doesn't count: 0.5 + 0.25. The pace of 7 doesn't either, since only
  // Sway goes by it.
  EXPECT_NEAR(Height(), 0.75f, 0.01f);

  _animator->Rebind();
  _game.Run(0.25f);
  EXPECT_NEAR(Height(), 0.25f, 0.01f);
  // Rebinding brings back the value that the controller gives, not the 7 set above.
  EXPECT_EQ(_animator->GetFloat("Pace"), 1);

  _star->SetActive(false);
  _star->SetActive(true);
  _game.Run(0.1f);
  EXPECT_NEAR(Height(), 0.1f, 0.01f);
}

TEST_F(Animators, AnEventThatPlaysAnotherStateOrEndsTheObjectIsTheLast) {
  _thing->OnHeard = [this] { _animator->Play("Walk"); };
  // Starts just short of the end, so that one frame passes both events at 1. Only the first may be
  // heard, because it leaves the state.
  _animator->Play("Hide", 0.99f);
  _game.Frame();
  EXPECT_EQ(_thing->Heard, "a");

  _thing->OnHeard = [this] { _star->SetActive(false); };
  _animator->Play("Hide", 0.99f);
  _game.Frame();
  EXPECT_EQ(_thing->Heard, "aa");
}

TEST_F(Animators, LeaveUndoneWhatNobodyWatches) {
  // The arm's sprite is a renderer below the animator too, so it has to go before the star can
  // count as unwatched.
  _arm.Owner().GetComponent<SpriteRenderer>()->Destroy();
  _game.Run(0.25f);
  _thing->IsSeen = false;
  _animator->CullingMode = AnimatorCulling::CullCompletely;
  _game.Run(2);
  // Culled completely, it hasn't moved on in those 2 seconds.
  EXPECT_NEAR(_animator->Progress(), 0.25f, 0.01f);

  _animator->CullingMode = AnimatorCulling::CullUpdateTransforms;
  _game.Run(0.75f);
  // Now time goes on to the end of Show and its last event is raised, but the arm stays where it
  // was last seen.
  EXPECT_NEAR(Height(), 0.25f, 0.01f);
  EXPECT_EQ(_thing->Heard, "<>");
}

TEST(AnimatorController, TellsWhatIsWrongWithIt) {
  // Begins with a controller that has nothing wrong, lets the caller spoil one thing, and returns
  // the message, or nothing if Prepare didn't throw.
  auto faultOf = [](std::function<void(AnimatorController&)> spoil) -> std::string {
    auto controller = New<AnimatorController>();
    controller->Floats["Speed"] = 0;
    controller->States = {{.Name = "Idle", .Clip = New<AnimationClip>()}};
    spoil(*controller);
    try {
      controller->Prepare();
      return "";
    } catch (const BadData& fault) {
      return fault.what();
    }
  };
  EXPECT_EQ(faultOf([](auto& c) { c.Transitions = {{.To = "Run"}}; }), "there is no state 'Run'");
  EXPECT_EQ(faultOf([](auto& c) { c.Transitions = {{.To = "Idle", .When = {"!Go"}}}; }), "there is no parameter 'Go'");
  EXPECT_EQ(faultOf([](auto& c) { c.Transitions = {{.To = "Idle", .When = {"Speed = 1"}}}; }),
            "'Speed = 1' is no condition");
  // Angles can only be set by axis, as in "Angles.X".
  EXPECT_EQ(faultOf([](auto& c) { c.States[0].Clip->Tracks = {{.Set = "Angles"}}; }), "a track can't set 'Angles'");
  EXPECT_EQ(faultOf([](auto& c) { c.States[0].Clip->Length = 0; }), "'Idle' has a clip of no length");
}

TEST(RollingWheels, TheTopOfAWheelGoesForwardAsFarAsTheVehicleHasCome) {
  TestGame game;
  auto car = ReadAnimated(R"({"RollingWheels": {}, "Transform": {"Angles": [0, 90, 0], "Scale": [2, 2, 2]},
      "children": [{"name": "Axle", "Transform": {"Position": [0, 0.5, 1]}, "children": [{"name": "WheelMesh"}]}]})");
  game.Frame();

  // Turned by 90 degrees, the car faces along X, so the 3 along Z are sideways and don't roll the
  // wheel. The axle's height of 0.5 doubles to 1 with the scale. A way of half pi on a radius of 1
  // is a quarter turn, which brings the top to the front.
  car->GetTransform().SetPosition({glm::half_pi<float>(), 0, 3});
  game.Frame();

  EXPECT_LT(glm::distance(car->GetTransform().Find("Axle/WheelMesh")->Up(), Vec3(1, 0, 0)), 0.01f);
}

}  // namespace

}  // namespace engine
