#pragma once

#include "engine/base/Runtime.h"
#include "engine/streams/Subject.h"

namespace engine {

// The links that players open the game with, from a letter or another application. One may also come while it runs.
class LaunchLinks final : public Module {
 public:
  // Empty when there was none.
  const std::string& Latest() const { return _latest; }
  Observable<std::string> Opened() const { return _opened; }

  // For the program, which learns of these things.
  void Open(std::string link) {
    _latest = std::move(link);
    _opened.OnNextEach(_latest);
  }

 private:
  std::string _latest;
  Subject<std::string> _opened;
};

}  // namespace engine
