#pragma once

#include "engine/scene/Component.h"
#include "standins/common/Engine.h"

namespace standins::host {

// One of the host's own texts, in the player's language. They are there before the game has set up its own.
std::string HostText(const std::string& key);

// Puts such a text into the `Text` beside it.
class Caption final : public Component {
 public:
  void Fields(engine::Fields& f) override { f("Key", _key); }
  void OnEnable() override;

 private:
  std::string _key;
};

}  // namespace standins::host
