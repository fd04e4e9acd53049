#pragma once

#include "engine/scene/Component.h"

namespace tools {

// Tells whether the same JSON text always has the same hash, as text and as data.
class TestAny final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

 private:
  static std::string GetTestJSON();
  void HashTest();

  bool _execute = false;
  std::string _hashes;
};

}  // namespace tools
