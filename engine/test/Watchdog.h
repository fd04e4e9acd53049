#pragma once

#include <gtest/gtest.h>

namespace engine {

// Ends the test program when one test takes too long, and tells which it was and where it hung.
class Watchdog final : public testing::EmptyTestEventListener {
 public:
  explicit Watchdog(std::chrono::seconds patience) : _patience(patience) {}

  void OnTestStart(const testing::TestInfo& test) override;
  void OnTestEnd(const testing::TestInfo&) override;

 private:
  std::chrono::seconds _patience;
};

}  // namespace engine
