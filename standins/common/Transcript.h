#pragma once

#include "standins/common/Engine.h"

namespace standins {

// A file that tells what was said, a line for each message, for people and tests to read while it grows.
class Transcript {
 public:
  // Goes on at the file's end. Without a file nothing is written.
  explicit Transcript(const std::filesystem::path& file = {});

  bool IsOn() const { return _file.is_open(); }
  void Write(std::string_view line);

  // JSON in one line, without its tokens, passwords and e-mail addresses. Of anything else only the size is told.
  static std::string Masked(std::string_view text);

 private:
  std::ofstream _file;
};

}  // namespace standins
