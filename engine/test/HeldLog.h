#pragma once

#include <gtest/gtest.h>

#include "engine/base/Disposable.h"
#include "engine/base/QuietLog.h"

namespace engine {

// Keeps to itself what is logged during a test, and prints that only when the test fails or takes the program with it.
class HeldLog final : public testing::EmptyTestEventListener {
 public:
  HeldLog();

  void OnTestStart(const testing::TestInfo& test) override;
  void OnTestEnd(const testing::TestInfo& test) override;

  // What there is of the running test; for the last moments of a program.
  static void PrintNow();

 private:
  std::optional<QuietLog> _quiet;
  Ref<IDisposable> _listening;
};

}  // namespace engine
