#pragma once

#include "game/minigames/strap/rope/Strip.h"

namespace minigames::strap {

// A level as a designer writes it.
struct LevelText {
  // What the van carries, from the bottom up: "gift -0.5" stands so far to the right of the middle, on what is there
  // already. "ball 0 0.1" is so high above the floor instead.
  std::vector<std::string> Load;
  // Where the frame is icy: "left 1.2" or "top 0", a side and a place along it as the van counts.
  std::vector<std::string> Ice;
  // How far from the start the road has humps.
  std::vector<float> Humps;
  // What is fixed in the van, such as a shelf, by its template.
  std::string Fitting;
  // Something new, of which neither ice nor humps tell.
  std::string Hint;

  void Fields(engine::Fields& f);

  // What the player is told before the first strip.
  std::string Advice() const;
};

// All of them, in the order in which they are played.
struct LevelsList final : Object {
  std::vector<LevelText> Levels;

  void Fields(engine::Fields& f);

  // Levels count from 1.
  static const LevelText& Find(int number);
  static int Count();
};

// How a level can be taped up, and so how much tape there is for it. It lies beside the other levels' as
// `assets/levels/strap/NUMBER.json`, and the bot finds and writes it.
struct Taping final : Object {
  std::vector<Strip> Strips;

  void Fields(engine::Fields& f);

  // More than these strips need: a third at first, which is often good for one more, and a fifth from level 20 on.
  float OnTheRoll(int level) const {
    return LengthOf(Strips) * std::lerp(1.34f, 1.2f, std::min(1.0f, float(level) / 20));
  }

  static std::string KeyOf(int level) { return fmt::format("levels/strap/{}", level); }
};

}  // namespace minigames::strap
