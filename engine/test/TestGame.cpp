#include "engine/test/TestGame.h"

#include <unistd.h>

#include "engine/base/MainThread.h"
#include "engine/base/OutsideWork.h"
#include "engine/files/PersistentData.h"
#include "engine/frame/Calendar.h"
#include "engine/frame/FrameLoop.h"
#include "engine/input/Input.h"
#include "engine/random/Random.h"

namespace engine {

namespace {

using namespace std::chrono_literals;

// A Wednesday, two in the afternoon where the player is. The zone isn't UTC, so that mixing up the two shows.
constexpr DateTime FirstMoment = std::chrono::sys_days(2025y / 6 / 11) + 9h;
constexpr TimeSpan PlayersZone = 5h;

// Tests may run in several processes at once, but each of them plays one game after the other.
std::filesystem::path DataFolder() {
  return std::filesystem::temp_directory_path() / fmt::format("town-test-{}", getpid());
}

}  // namespace

TestGame::TestGame() {
  // A process that had the same number may have died in the middle of a test.
  std::filesystem::remove_all(DataFolder());
  // Not again when the game restarts: an id that it has given must not come twice.
  Random::RepeatUnseeded(1);
  Start(FirstMoment, PlayersZone);
}

TestGame::~TestGame() {
  // What the test's own callbacks use is gone already.
  End();
  _runtime.reset();
  std::error_code ignored;
  std::filesystem::remove_all(DataFolder(), ignored);
}

void TestGame::Restart() {
  auto now = The<Calendar>().UtcNow();
  auto zone = The<Calendar>().UtcOffset(now);
  _runtime.reset();
  Start(now, zone);
}

void TestGame::Start(DateTime now, TimeSpan zone) {
  _runtime.emplace();
  The<PersistentData>().SetFolder(DataFolder());
  The<Random>().SetSeed(1);
  The<Calendar>().FollowFrames(now);
  The<Calendar>().SetUtcOffset(zone);
}

void TestGame::Frame(float seconds) {
  if (_waitsForOutsideWork && !MainThread::IsHeld()) OutsideWork::WaitForAll();
  The<FrameLoop>().Step(seconds);
}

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

void TestGame::HoldOutsideWork() { MainThread::SetHeld(true); }

void TestGame::ReleaseOutsideWork() { MainThread::SetHeld(false); }

std::vector<std::string> TestGame::Survivors() {
  // An ended owner's waits are cancelled a frame after its own; what ends with them takes as long again.
  for (int i = 0; i < 4; ++i) Frame(0);
  return _census.Survivors();
}

}  // namespace engine
