#pragma once

#include "engine/base/Runtime.h"
#include "engine/draw/Shader.h"

namespace engine {

// The shaders that are found by their names.
class Shaders final : public Module {
 public:
  Shaders();

  // Takes the place of one with the same name.
  void Add(Ref<Shader> shader);
  // Empty when there is none.
  Ref<Shader> Find(std::string_view name) const;

 private:
  std::vector<Ref<Shader>> _shaders;
};

}  // namespace engine
