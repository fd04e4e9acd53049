#pragma once

#include "engine/base/Runtime.h"
#include "engine/streams/Subject.h"

namespace engine {

// The phone or computer that the game runs on.
class Machine final : public Module {
 public:
  Machine();

  // Made up at the first start and the same ever after; it tells nothing about the machine or its owner.
  std::string Id() const;

  int MemoryInMegabytes() const { return _memory; }
  // To try out a smaller or larger machine.
  void SetMemoryInMegabytes(int memory) { _memory = memory; }

  // Tells that the system is short of memory and may soon end the game.
  Observable<> LowMemory() const { return _lowMemory; }
  // For the program, which learns of it.
  void TellLowMemory() { _lowMemory.OnNext(); }

  // The system's; without a window, one of the game's own.
  std::string Clipboard() const;
  void SetClipboard(std::string text);

 private:
  int _memory;
  Subject<> _lowMemory;
  std::string _ownClipboard;
};

}  // namespace engine
