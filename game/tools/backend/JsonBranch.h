#pragma once

#include "engine/data/Json.h"

namespace tools {

// The place in a JSON document that a fragment means: one branch that leads there, such as {"users": [{"level": 7}]}.
// What the branch ends in is the value. Throws `BadData` when the document has no such place.
class JsonBranch final {
 public:
  JsonBranch(Json& document, Json fragment);

  // Puts the value there. The last key of an object may be new.
  void Inject();
  // Takes the element out of its list that has the place in it.
  void Eject();

 private:
  // Answers false when there is nothing more to follow.
  bool Step();
  static Json& At(Json& parent, const std::string& key);

  // From the document to the place; without the latter when it is new.
  std::vector<Json*> _nodes;
  std::vector<std::string> _path;
  Json _value;
};

}  // namespace tools
