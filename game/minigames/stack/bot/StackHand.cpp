/*
 * Steers the game by touches and frames alone, and reads the tower from the blocks in the world.
 * Each wait moves the game on through the step function it was given.
 */
#include "game/minigames/stack/bot/StackHand.h"

#include "engine/base/Failure.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"

namespace minigames::stack {

namespace {

constexpr float Frame = 1.0f / 60, Moment = 0.001f;

}  // namespace

void StackHand::Tap() {
  The<Input>().Press(0, Vec2(The<Screen>().Size()) / 2.0f);
  _step(Frame);
  The<Input>().Release(0);
  _step(Frame);
}

void StackHand::Wait(float seconds) {
  do _step(Frame);
  while ((seconds -= Frame) > 0);
}

Ref<BlockView> StackHand::Highest(const Ref<BlockView>& butFor) const {
  Ref<BlockView> highest;
  for (auto& view : The<World>().FindAll<BlockView>()) {
    // Pieces that fall aren't kinematic and don't count, nor do blocks that aren't running.
    if (view == butFor || !view->IsRunning() || !view->Body->IsKinematic) continue;
    if (!highest || view->Position().y > highest->Position().y) highest = view;
  }
  return highest;
}

float StackHand::Distance() const {
  Vec2 way = Block()->GetRect().Center() - Top()->GetRect().Center();
  // The block travels along one axis at a time, so the larger offset is its way, with its sign.
  return std::abs(way.x) > std::abs(way.y) ? way.x : way.y;
}

float StackHand::Speed() {
  float before = Distance();
  _step(Moment);
  return (Distance() - before) / Moment;
}

void StackHand::DropAt(float distance) {
  constexpr int Patience = 600;
  for (int i = 0; i < Patience; ++i) {
    // At 0.18 with speed 2, a drop at 0.2 is 0.01 seconds away, less than a frame, so just that
    // much passes before the tap. A block that moves away gives a negative time and is awaited on
    // its way back.
    float speed = Speed(), left = (distance - Distance()) / speed;
    if (left >= 0 && left < Frame) {
      _step(left);
      return Tap();
    }
    _step(Frame);
  }
  throw Failure("No block came by");
}

void StackHand::BuildUntil(BlockType type) {
  constexpr int Patience = 600;
  for (int i = 0; i < Patience && Block()->Type != type; ++i) {
    // All others are let go.
    Block()->Type == BlockType::Normal ? DropAt(0) : _step(Frame);
  }
  if (Block()->Type != type) throw Failure(fmt::format("No {} block came", NameOf(type)));
}

}  // namespace minigames::stack
