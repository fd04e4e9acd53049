#pragma once

#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/minigames/rhythm/notes/NoteLisener.h"
#include "game/minigames/rhythm/song/AudioData.h"
#include "game/minigames/rhythm/song/NoteInfo.h"

namespace minigames::rhythm {

// The whole game, with songs of the test's own. They have 120 beats a minute. The dancer stands in the middle, so she
// catches what falls there and misses all else. She has three lives, of which she loses one a second at most.
class RhythmFixture : public testing::Test {
 protected:
  static NoteInfo Caught(float beat) { return {.BeatTime = beat, .Line = LineType::Center}; }
  // For two beats.
  static NoteInfo Long(float beat) { return {.BeatTime = beat, .Duration = 2, .Line = LineType::Center}; }
  static NoteInfo Missed(float beat) { return {.BeatTime = beat, .Line = LineType::Right}; }

  // At a level that is counted from 1, as its song is announced.
  void Open(std::vector<std::vector<NoteInfo>> songs, int level = 1, bool knowsHelp = true);
  // Until the announced song has begun.
  void WaitForTheSong();

  static const NoteLisener& Notes() { return *The<World>().Find<NoteLisener>(); }
  static const AudioData& Audio() { return *The<World>().Find<AudioData>(); }
  // By the path of its name and those above it; nothing while it isn't on the screen.
  static Transform* Find(std::string_view path);
  static std::string Read(std::string_view path);
  void Tap(std::string_view path);

  TestGame Game;
};

}  // namespace minigames::rhythm
