#pragma once

namespace engine {

// The names of the layers in which things are sorted, from the back to the front. Not to be taken for the layers of
// scene objects, which tell who sees what.
class SortingLayers {
 public:
  // An unknown name is logged, and means the default layer.
  static int Find(std::string_view name);
};

}  // namespace engine
