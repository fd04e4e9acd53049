/*
 * Plays the rhythm game through the real input, for tests and the level bot. Play loads a level,
 * waits for its music and then moves one finger each frame to where Steer wants it, until the
 * notes are done, the game pauses or time runs out. Steer follows the next note at limited speed
 * and, if asked, with a delay.
 */
#include "game/minigames/rhythm/bot/Thumb.h"

#include "engine/assets/SceneLoader.h"
#include "engine/draw/Camera.h"
#include "engine/files/Preferences.h"
#include "engine/frame/Clock.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "game/minigames/rhythm/notes/Note.h"
#include "game/minigames/rhythm/notes/NoteLisener.h"
#include "game/minigames/rhythm/pause/PauseMediator.h"
#include "game/minigames/rhythm/song/AudioData.h"

namespace minigames::rhythm {

Thumb::Thumb(float late) : _late(late), _notes(The<World>().Find<NoteLisener>()) {}

Vec2 Thumb::Steer() {
  // From the leftmost lane to the rightmost one in a third of a second.
  constexpr float Speed = 14;
  double now = The<Clock>().Time();
  // The front plan becomes the newest one that is at least _late old: with 0.25, time 2 is steered
  // by the plan of 1.75 or just before. Until one is that old, the first plan holds.
  _plans.emplace_back(now, LaneOfNextNote());
  while (_plans.size() > 1 && _plans[1].first <= now - _late) _plans.pop_front();
  float way = _plans.front().second - _place, step = Speed * The<Clock>().DeltaTime();
  _place += std::clamp(way, -step, step);
  return Vec2(Camera::Main()->WorldToScreen({_place, 0.5f, 1.4f}));
}

float Thumb::LaneOfNextNote() const {
  // Lower notes are given up for the next one. With none left, the last target stays.
  constexpr float TooLow = 3.1f;
  for (auto& note : _notes->GetNotes()) {
    Vec3 place = note->GetTransform().Position();
    if (place.y > TooLow) return place.x;
  }
  return _plans.empty() ? 0 : _plans.back().second;
}

Thumb::Outcome Thumb::Play(int level, const std::function<void()>& frame, float late) {
  The<Preferences>().Set("QTunarioOnboarding", 1);
  setenv("TOWN_LEVEL", std::to_string(level).c_str(), 1);
  The<SceneLoader>().Load("Minigames/QTunario/Scenes/Tovnik2/InitialScene");
  for (int i = 0; i < 5; ++i) frame();
  unsetenv("TOWN_LEVEL");

  Outcome outcome;
  constexpr float Longest = 150;
  bool hasBegun = false, isOver = false;
  Thumb thumb(late);
  auto& notes = *thumb._notes;
  // Declared after the locals its handlers capture, so it ends before them.
  Lifetime life;
  AddTo(life, notes.Collected().Subscribe([&] { ++outcome.Caught; }));
  AddTo(life, notes.Failed().Subscribe([&] { ++outcome.Missed; }));
  AddTo(life, notes.AllNoteDone().Subscribe([&] { isOver = outcome.IsWon = true; }));
  // GameEntity pauses the mediator on a loss, so a pause ends the run with IsWon still false.
  AddTo(life, The<PauseMediator>().Paused().Subscribe([&] { isOver = true; }));
  AddTo(life, The<World>().Find<AudioData>()->SongStarted().Subscribe([&] { hasBegun = true; }));
  // However long it takes to load the song, while frames come as fast as they can.
  while (!hasBegun) frame();
  The<Input>().Press(0, thumb.Steer());
  for (double end = The<Clock>().Time() + Longest; !isOver && The<Clock>().Time() < end;) {
    frame();
    The<Input>().Move(0, thumb.Steer());
  }
  The<Input>().Release(0);
  frame();
  return outcome;
}

}  // namespace minigames::rhythm
