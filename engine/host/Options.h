#pragma once

#include "engine/math/Vector.h"

namespace engine {

// What the command line asks for. The script `play` explains the options to the player.
struct Options {
  std::string Scene;
  // A part of the names of components and records, whose fields are printed in place of a game.
  std::optional<std::string> Fields;
  bool IsHeadless = false;
  std::optional<float> Seconds;
  std::filesystem::path Picture;
  std::optional<IntVec2> Size;
  // How high the notch of the screen is, in points.
  float Notch = 0;

  // Throws an `ArgumentError` that tells the player in one line what is wrong.
  static Options Parse(std::span<const std::string_view> arguments);
};

// A screen's, such as "375x812". Throws an `ArgumentError` for what is none.
IntVec2 ParseSize(std::string_view text);

}  // namespace engine
