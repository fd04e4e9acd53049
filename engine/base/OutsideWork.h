#pragma once

namespace engine {

// Stands for work that is in flight on another thread or on a socket. Where frames don't take their real time, as in
// tests and hurried runs, the next one waits for it; otherwise a time-out of ten seconds would beat 20 ms of work.
//
//     thread.Run([work = OutsideWork("saving the town")] {
//       ...
//       MainThread::Post(...);
//     });
//
// The work is over when the last copy is gone or has ended, which must come after its result was posted. Announce only
// what ends without further frames: a request, but no socket that merely stays open. Usable from any thread.
class OutsideWork {
 public:
  // No work.
  OutsideWork() = default;
  // The name is for the log, should it never end.
  explicit OutsideWork(std::string name);

  void End() { _entry.reset(); }

  // Returns when nothing is in flight. What takes longer than that is logged as an error and waited for no more.
  static void WaitForAll(std::chrono::milliseconds patience = std::chrono::seconds(30));

 private:
  friend class Runtime;
  class Entry;

  static void ForgetAll();

  std::shared_ptr<Entry> _entry;
};

}  // namespace engine
