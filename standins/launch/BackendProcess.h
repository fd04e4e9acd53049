#pragma once

#include <sys/types.h>

#include "standins/common/Engine.h"

namespace standins {

// The program `town-backend`, which lies beside this one, running as its child. It ends with this object, and by itself
// when this program dies.
class BackendProcess {
 public:
  BackendProcess(std::vector<std::string> arguments, const std::string& controlToken);
  BackendProcess(const BackendProcess&) = delete;
  ~BackendProcess() { End(); }

  // Waits until it listens, and throws when it doesn't come that far.
  const std::string& Address();

  // Gives it no time to finish anything.
  void Kill();

 private:
  void End();

  pid_t _process = 0;
  // Our end of its standard input. The system closes it however we end.
  int _lifeline = -1;
  // Where it says its address, until that has been read.
  int _firstWords = -1;
  std::string _address;
};

// One that nobody can guess.
std::string NewControlToken();

}  // namespace standins
