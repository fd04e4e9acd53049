#pragma once

#include "engine/scene/Component.h"
#include "engine/tasks/Task.h"

namespace tools {

// Sends requests of the older town by switches.
class TestWebReq final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

  bool CanApiStart = false, CanApiTovnik = false;

 private:
  template <class Request>
  Task<> Send();

  std::string _result;
};

// Asks for the descriptions of items by their ids.
class MetaParserTester final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

 private:
  std::vector<int64_t> _idsToLoad;
  bool _load = false;
  std::string _found;
};

}  // namespace tools
