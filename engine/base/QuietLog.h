#pragma once

namespace engine {

// While there is one, the log goes to its listeners alone, and not to the standard error stream.
class QuietLog {
 public:
  QuietLog() { ++_count; }
  QuietLog(const QuietLog&) = delete;
  ~QuietLog() { --_count; }

  static bool IsAny() { return _count > 0; }
  static int Count() { return _count; }

 private:
  static inline std::atomic<int> _count = 0;
};

}  // namespace engine
