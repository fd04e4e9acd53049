#include "engine/test/TestGame.h"

#include "engine/frame/FrameLoop.h"
#include "engine/input/Input.h"
#include "engine/random/Random.h"

namespace engine {

TestGame::TestGame() { The<Random>().SetSeed(1); }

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
