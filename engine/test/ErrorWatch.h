#pragma once

#include "engine/base/Disposable.h"

namespace engine {

// Fails the running test, when it goes, for each error that was logged and not expected, or expected and not logged.
class ErrorWatch {
 public:
  ErrorWatch();
  ~ErrorWatch();

  void Expect(std::string part) { _expected.push_back(std::move(part)); }
  std::vector<std::string> Take();

 private:
  std::vector<std::string> _expected;
  // Any thread may log.
  std::mutex _lock;
  std::vector<std::string> _logged;
  Ref<IDisposable> _listening;
};

}  // namespace engine
