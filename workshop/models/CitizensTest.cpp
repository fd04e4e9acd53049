/*
 * Checks the finished templates of the citizens' catalog, which must have been made before the
 * tests run. Each one is copied into the test game, given triggers or moved, and judged by how far
 * its named pieces turn. Measuring a swing runs the game on, so the checks of one figure follow
 * each other in time and their order matters.
 */
#include "engine/animation/Animator.h"
#include "engine/assets/Assets.h"
#include "engine/files/GameFolder.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"

// The people, animals and vehicles as they were made, and what the town counts on in them.
namespace workshop {

using namespace engine;

namespace {

class Citizens : public testing::Test {
 protected:
  // The members declared below are built before this body runs, so the game and the path are
  // ready.
  Citizens() { The<Assets>().AddFolder(_catalog); }

  void ForEach(const std::string& folder, const std::function<void(SceneObject&)>& check) {
    for (auto& file : std::filesystem::directory_iterator(_catalog / "templates" / folder)) {
      std::string key = folder + "/" + file.path().stem().string();
      SCOPED_TRACE(key);
      EXPECT_TRUE(The<Assets>().FindFile("previews/" + key + ".png"));
      auto copy = Instantiate(The<Assets>().Load<SceneObject>(key));
      check(*copy);
      copy->Destroy();
    }
  }

  // The most that a piece turns away from its rest in so many seconds, in degrees.
  float SwingOf(const SceneObject& figure, std::string_view path, float seconds) {
    Ref<Transform> piece = figure.GetTransform().Find(path);
    float most = 0;
    for (float time = 0; time < seconds; time += 0.04f) {
      _game.Frame(0.04f);
      // The w of a rotation is the cosine of half its angle: 0.966 gives 30 degrees. The sign is
      // dropped because a rotation and its negative are the same turn, and the limit of 1 keeps
      // rounding from making acos return NaN.
      most = std::max(most, glm::degrees(2 * std::acos(std::min(std::abs(piece->LocalRotation().w), 1.0f))));
    }
    return most;
  }

  TestGame _game;
  std::filesystem::path _catalog = MadeFolder() / "catalogs/tovnik2_citizens";
};

TEST_F(Citizens, EachFigureWalksRunsStandsAndLooksAround) {
  ForEach("characters", [this](SceneObject& figure) {
    auto animator = figure.GetComponent<Animator>();
    animator->SetTrigger("Walk");
    animator->SetFloat("WalkSpeed", 1);
    float walking = SwingOf(figure, "LegLeft", 1);
    EXPECT_GT(walking, 25);
    animator->SetFloat("WalkSpeed", 3);
    // At three times the speed the legs must swing wider, not just faster.
    EXPECT_GT(SwingOf(figure, "LegLeft", 1), walking + 10);

    animator->SetTrigger("Idle");
    // Gives the legs time to come to rest before they are measured.
    _game.Run(0.3f);
    EXPECT_LT(SwingOf(figure, "LegLeft", 0.5f), 1);
    animator->SetTrigger("LookAround");
    EXPECT_GT(SwingOf(figure, "Body/Head", 1), 40);
  });
}

TEST_F(Citizens, EachVehicleHasFrontWheelsThatCanBeSteeredWhileTheyRoll) {
  ForEach("vehicles", [this](SceneObject& vehicle) {
    // One frame at the old place comes first, so that the step of 0.2 after it counts as driving.
    _game.Frame();
    vehicle.GetTransform().SetLocalPosition({0, 0, 0.2f});
    for (std::string wheel : {"WheelFrontLeft", "WheelFrontRight"}) {
      // So short a time is a single frame. The vehicle moves only once, but the swing is measured
      // from rest, so the second wheel still shows the turn it made during the first one's frame.
      EXPECT_GT(SwingOf(vehicle, wheel + "/WheelMesh", 0.04f), 30);
      // Rolling must turn only the inner piece; the outer one stays free for steering.
      EXPECT_EQ(SwingOf(vehicle, wheel, 0.04f), 0);
      EXPECT_GT(vehicle.GetTransform().Find(wheel)->LocalPosition().z, 0);
    }
  });
}

TEST_F(Citizens, TheArchitectWavesAsLongAsHeIsAskedTo) {
  auto architect = Instantiate(The<Assets>().Load<SceneObject>("town/Architect"));
  EXPECT_EQ(architect->Tag(), "Architector");

  architect->GetComponent<Animator>()->SetBool("archi_bool", true);
  EXPECT_GT(SwingOf(*architect, "Body/ArmRight", 1), 100);
  architect->GetComponent<Animator>()->SetBool("archi_bool", false);
  // The arm needs a moment to come down before the swing is measured again.
  _game.Run(0.5f);
  EXPECT_LT(SwingOf(*architect, "Body/ArmRight", 1), 10);
}

}  // namespace

}  // namespace workshop
