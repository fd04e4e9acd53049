/*
 * Sets up a scene for tests of menus: a camera, the canvases and a state machine whose graph is
 * written to a file from a short text. The constructor builds them in that order, because the
 * canvases need the blur source on the camera. Tests then add states with Begin and move with
 * GoTo, which waits in Settle until the input is open.
 */
#include "game/ui/zorvik/screens/test/TestMenus.h"

#include "engine/assets/DataFile.h"
#include "engine/assets/ObjectReader.h"
#include "engine/draw/BlurSource.h"
#include "engine/draw/Camera.h"
#include "engine/files/File.h"
#include "engine/files/PersistentData.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "game/core/ext/StringExtensions.h"
#include "game/core/graph/State.h"
#include "game/ui/zorvik/screens/base/InputLock.h"

namespace ui::zorvik {

namespace {

// Keeps empty parts and returns at least one, so even an empty text gives GraphOf a first node.
std::vector<std::string> Split(std::string_view text, std::string_view by) {
  std::vector<std::string> parts;
  while (true) {
    size_t end = text.find(by);
    parts.emplace_back(text.substr(0, end));
    if (end == text.npos) return parts;
    text.remove_prefix(end + by.size());
  }
}

// "a - b - c, b - d" as a graph.
Json GraphOf(std::string_view lines) {
  Json nodes = Json::array();
  // Finds a node or appends it. The reference holds only until the next append, which may move the
  // array's items, so the loop below looks nodes up again.
  auto nodeOf = [&](const std::string& id) -> Json& {
    for (auto& node : nodes) {
      if (node["Id"] == id) return node;
    }
    return nodes.emplace_back(Json{{"Type", "StateNode"}, {"Id", id}, {"Links", {{">", Json::array()}}}});
  };
  for (auto& line : Split(lines, ", ")) {
    std::string last;
    for (auto& id : Split(line, " - ")) {
      nodeOf(id);
      // "a - b - c, b - d" gives a the link b, and b the links c and d. The second b finds the
      // node of the first line.
      if (!last.empty()) nodeOf(last)["Links"][">"].push_back(id);
      last = id;
    }
  }
  // Appended last, so that nodes[0] is still the first state named in the text.
  nodes.push_back({{"Type", "EnterNode"}, {"Id", "enter"}, {"Links", {{">", {nodes[0]["Id"]}}}}});
  return {{"Nodes", nodes}};
}

Ref<engine::Camera> MakeCamera() {
  auto eye = New<SceneObject>("Eye");
  eye->SetTag("MainCamera");
  The<World>().ActiveScene().Add(eye);
  return eye->AddComponent<engine::Camera>();
}

}  // namespace

TestMenus::TestMenus(TestGame& game, std::string_view lines) : _game(game) {
  Camera = engine::Camera::Main() ? engine::Camera::Main() : MakeCamera();
  Canvases = AddTo(_life, CanvasEntity::InScene(Camera->Owner().GetOrAddComponent<BlurSource>()));
  MakeMachine(lines);
}

void TestMenus::MakeMachine(std::string_view lines) {
  auto& files = The<PersistentData>();
  The<Assets>().AddFolder(files.Folder());
  WriteFile(files.PathOf("graphs/TestedMenus.json"), GraphOf(lines).dump());
  auto machine = ObjectReader("machine").ReadOne({{"core.graph.StateMachine", {{"MainGraph", "graphs/TestedMenus"}}}});
  The<World>().ActiveScene().Add(machine);
  auto changes = machine->GetComponent<core::graph::StateMachine>()->OnStateChanged();
  // Subscribed before the first frame runs, so that changes made in it are in Visited, too.
  AddTo(_life, changes.Subscribe([this](const std::string&, const std::string& to) { Visited.push_back(to); }));
  _game.Frame();
}

void TestMenus::Begin(core::graph::State& state, const Json& fields) {
  // The fields are read before the object enters the scene, so the state already has its ScriptId
  // there.
  DataFileReader("state").Read(&state, TellFields<core::graph::State>, fields);
  The<World>().ActiveScene().Add(&state.Owner());
}

void TestMenus::GoTo(const std::string& id) {
  EXPECT_TRUE(core::graph::StateMachine::ChangeState(id)) << "No way leads from " << State() << " to " << id;
  Settle();
}

std::string TestMenus::State() { return core::graph::StateMachine::GetActiveNode()->StateId; }

void TestMenus::Settle() {
  _game.Frame();
  // One frame has run by now, so a lock taken in it is seen. The bound of 300 frames makes a lock
  // that never opens fail the test instead of hanging it.
  for (int frame = 0; frame < 5 * 60 && IsLocked(); ++frame) _game.Frame();
  EXPECT_FALSE(IsLocked()) << "Nobody unlocks the input";
  // What follows, such as a tint on its way, comes to rest, too.
  _game.Run(0.5f);
}

bool TestMenus::IsLocked() const { return InputLock::OfScreens()->IsLocked(); }

void TestMenus::Tap(const Component& part) {
  auto& rect = RectOf(part);
  _game.Tap(Vec2(rect.ToWorld(Vec3(rect.GetRect().Center(), 0))));
}

}  // namespace ui::zorvik
