#pragma once

#include "workshop/run/Workshop.h"

namespace workshop {

// What a designer wants to see; `./look --help` tells it in words.
struct Look {
  std::vector<std::string> Names;
  bool IsAtDusk = false;
  float Turn = 0;
  // Of one model's picture. Without one, they share a sheet of a handy size.
  std::optional<int> Size;
  std::filesystem::path Sheet;

  // Throws `ArgumentError`.
  static Look Parse(std::span<const std::string> arguments);

  // A name is that of a model or of a folder, with as much of its path as one likes; `*` stands for any text.
  bool Wants(const std::string& key) const;

  // False when a model can't be made; the log tells why.
  bool MakeSheet(Workshop& workshop) const;
};

}  // namespace workshop
