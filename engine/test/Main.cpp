#include <gmock/gmock.h>

#include "engine/test/HeldLog.h"
#include "engine/test/Watchdog.h"

int main(int argumentCount, char** arguments) {
  testing::InitGoogleMock(&argumentCount, arguments);
  auto& listeners = testing::UnitTest::GetInstance()->listeners();
  listeners.Append(new engine::HeldLog());
  // Far more than any test takes, also on a machine that is busy with other things.
  listeners.Append(new engine::Watchdog(std::chrono::minutes(15)));
  return RUN_ALL_TESTS();
}
