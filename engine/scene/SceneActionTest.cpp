/*
 * Reads a component from JSON whose actions lead back to its own object, runs them, and checks
 * that bad entries don't stop the good ones after them.
 */
#include "engine/scene/SceneAction.h"

#include "engine/assets/ObjectReader.h"
#include "engine/scene/Register.h"
#include "engine/scene/Transform.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

class Jukebox : public Component {
 public:
  void Fields(engine::Fields& f) override {
    f("Finished", Finished);
    f.Action("Pause", [this] { Happened += "paused "; });
    f.Action("Play", [this](const std::string& song) { Happened += song + " "; });
    f.Action("Break", [] { throw InvalidOperation("broken"); });
  }

  std::vector<SceneAction> Finished;
  std::string Happened;
};
COMPONENT(Jukebox)

}  // namespace

TEST(SceneAction, HappensAsTheSceneSays) {
  TestGame game;
  // The first comes from "Break", the second from "Play" with `true` in place of a song.
  game.ExpectError("InvalidOperation: broken");
  game.ExpectError("a text was expected");
  auto object = ObjectReader("bar.json").ReadOne(ParseJson(R"({"name": "Box", "Jukebox": {"Finished": [
    {"On": "Box", "Do": "Pause"}, {"On": "Box", "Do": "Break"}, {"On": "Box", "Do": "Dance"}, {"Do": "Pause"},
    {"On": "Box", "Do": "Play", "With": true}, {"On": "Box", "Do": "Play", "With": "Waltz"}]}})"));
  auto box = object->GetComponent<Jukebox>();

  DoAll(box->Finished);

  // Of six entries only the first and the last leave a word. "Break" throws, "Dance" is unknown
  // and gives a warning, the fourth has no `On` and is passed over, and `true` is refused before
  // the song is added.
  EXPECT_EQ(box->Happened, "paused Waltz ");
  object->DestroyNow();
}

}  // namespace engine
