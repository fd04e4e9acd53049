#include "engine/test/TestGame.h"

#include <unistd.h>

#include "engine/files/PersistentData.h"
#include "engine/frame/FrameLoop.h"
#include "engine/input/Input.h"
#include "engine/random/Random.h"

namespace engine {

namespace {

// Tests may run in several processes at once, but each of them plays one game after the other.
std::filesystem::path DataFolder() {
  return std::filesystem::temp_directory_path() / fmt::format("town-test-{}", getpid());
}

}  // namespace

TestGame::TestGame() {
  // A process that had the same number may have died in the middle of a test.
  std::filesystem::remove_all(DataFolder());
  Start();
}

TestGame::~TestGame() {
  _runtime.reset();
  std::error_code ignored;
  std::filesystem::remove_all(DataFolder(), ignored);
}

void TestGame::Restart() {
  _runtime.reset();
  Start();
}

void TestGame::Start() {
  _runtime.emplace();
  The<PersistentData>().SetFolder(DataFolder());
  The<Random>().SetSeed(1);
}

void TestGame::Frame(float seconds) { The<FrameLoop>().Step(seconds); }

void TestGame::Run(float seconds) {
  int frames = std::max(1, int(std::lround(seconds * 60)));
  for (int i = 0; i < frames; ++i) Frame(seconds / float(frames));
}

void TestGame::Press(Vec2 position, int finger) {
  The<Input>().Press(finger, position);
  Frame();
}

void TestGame::Move(Vec2 position, int finger) {
  The<Input>().Move(finger, position);
  Frame();
}

void TestGame::Release(int finger) {
  The<Input>().Release(finger);
  Frame();
}

void TestGame::Tap(Vec2 position) {
  Press(position);
  Release();
}

}  // namespace engine
