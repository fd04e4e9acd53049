#pragma once

#include "engine/data/Fields.h"
#include "engine/math/Color.h"

namespace engine {
class Sprite;
}

namespace legacy {

// How a type of decor is marked on the interface.
struct DecorConfig {
  // White, to be tinted. A type that nobody knows has none.
  Ref<Sprite> SimpleIcon;
  engine::Color Color{0, 0, 0, 0};

  void Fields(engine::Fields& f) {
    f("SimpleIcon", SimpleIcon);
    f("Color", Color);
  }
};

// The looks of all types, such as "TOVNIK".
class DecorConfigPack final : public Object {
 public:
  void Fields(engine::Fields& f) { f("Configs", _configs); }

  DecorConfig DecorTypeToConfig(const std::string& decorType) const {
    auto found = _configs.find(decorType);
    return found == _configs.end() ? DecorConfig() : found->second;
  }

 private:
  std::map<std::string, DecorConfig> _configs;
};

}  // namespace legacy
