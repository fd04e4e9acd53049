#pragma once

namespace core {

// Logs how long it existed, to find out what takes its time.
class Stopwatch {
 public:
  explicit Stopwatch(std::string name) : _name(std::move(name)) {}
  Stopwatch(const Stopwatch&) = delete;
  Stopwatch& operator=(const Stopwatch&) = delete;
  ~Stopwatch();

 private:
  std::string _name;
  std::chrono::steady_clock::time_point _start = std::chrono::steady_clock::now();
};

}  // namespace core
