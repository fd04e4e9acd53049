/*
 * Plays whichever arcade game is running, one step for each call of Move, with a single finger.
 * Move knows the game by an object that it finds in the world, and then lets that game's helper
 * play or tells Hold where the finger belongs. Hold and LetGo keep _isHolding in step with the
 * finger, and LetGo also drops the helpers, so a pause or the end of a game leaves nothing behind
 * for the next one.
 */
#include "journeys/hand/ArcadeBot.h"

#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "game/minigames/frame/shell/GameShell.h"
#include "game/minigames/racer/bot/RacerFinger.h"
#include "game/minigames/rhythm/bot/Thumb.h"
#include "game/minigames/rhythm/notes/NoteLisener.h"
#include "game/minigames/runner/bot/Pilot.h"
#include "game/minigames/runner/levels/LevelDescription.h"
#include "game/minigames/stack/bot/StackHand.h"

namespace journeys {

using minigames::frame::GameShell;
using minigames::frame::GameState;

ArcadeBot::ArcadeBot() = default;
ArcadeBot::~ArcadeBot() { LetGo(); }

void ArcadeBot::Move() {
  auto shell = GameShell::Current();
  if (!shell || shell->State()->Value() == GameState::GameOver || shell->Actions()->Pause->Value()) return LetGo();
  auto& world = The<World>();
  if (auto race = world.Find<minigames::racer::LevelDescription>()) {
    if (!_racer) _racer = New<minigames::racer::RacerFinger>(race);
    _racer->Move();
  } else if (auto run = world.Find<minigames::runner::LevelDescription>()) {
    // The pilot is made anew at each call and keeps nothing. A Steer of 0.5 on a screen 400 wide
    // holds the finger at 200, at a fifth of the height.
    Hold(Vec2(The<Screen>().Size()) * Vec2(minigames::runner::Pilot(run).Steer(), 0.2f));
  } else if (world.Find<minigames::rhythm::NoteLisener>()) {
    if (!_thumb) _thumb = std::make_unique<minigames::rhythm::Thumb>();
    Hold(_thumb->Steer());
  } else if (world.Find<minigames::stack::BlockView>()) {
    BuildTheTower();
  }
}

void ArcadeBot::BuildTheTower() {
  // A tap takes two calls: one presses, and the next lets go without looking at the tower.
  if (_isHolding) return LetGo();
  Vec2 middle = Vec2(The<Screen>().Size()) / 2.0f;
  if (GameShell::Current()->State()->Value() == GameState::Idle) return Hold(middle);
  // Serves only to look at the tower here, so it gets no function for passing the time.
  minigames::stack::StackHand eye({});
  if (!eye.Block() || !eye.Top() || eye.Block()->Type == minigames::stack::BlockType::Stinky) return;
  float distance = eye.Distance(), step = distance - std::exchange(_distance, distance);
  // A new block is far from where the last one was.
  constexpr float Leap = 0.3f;
  // Taps when the block nears the middle and is less than one and a half steps away. Going from
  // -0.2 to -0.1, the step is 0.1 and 0.1 is below 0.15, so it taps. From -0.3 to -0.2 it waits,
  // and past the middle the product is positive.
  if (distance * step < 0 && std::abs(distance) < 1.5f * std::abs(step) && std::abs(step) < Leap) Hold(middle);
}

void ArcadeBot::Hold(Vec2 place) {
  _isHolding ? The<Input>().Move(0, place) : The<Input>().Press(0, place);
  _isHolding = true;
}

void ArcadeBot::LetGo() {
  // Its pencil may be in the midst of a line.
  bool isDrawing = bool(_racer);
  if (isDrawing) std::exchange(_racer, nullptr)->Dispose();
  _thumb.reset();
  // The exchange stands first so that the flag is cleared in any case. With nothing held or drawn,
  // no release is sent, and LetGo may be called again and again.
  if (std::exchange(_isHolding, false) || isDrawing) The<Input>().Release(0);
}

}  // namespace journeys
