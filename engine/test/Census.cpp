/*
 * Keeps a lifeline to what Trace::Witness reports as ended, and names the types of those whose
 * lifeline still finds its object.
 */
#include "engine/test/Census.h"

#include "engine/base/Failure.h"

namespace engine {

Census::Census() {
  Trace::Witness = [this](const Object& ended) { Note(ended); };
}

Census::~Census() { Trace::Witness = nullptr; }

std::vector<std::string> Census::Survivors() const {
  std::vector<std::string> types;
  for (auto& ended : _ended) {
    if (const Object* object = ended.Owner()) types.push_back(ShortTypeName(typeid(*object)));
  }
  std::ranges::sort(types);
  return types;
}

void Census::Note(const Object& ended) {
  // Sweeps when the list is full: if 90 of 100 remain, room is made for 180, so the next sweep is
  // far off.
  if (_ended.size() == _ended.capacity()) {
    std::erase_if(_ended, [](auto& earlier) { return !earlier.Owner(); });
    _ended.reserve(2 * _ended.size());
  }
  _ended.emplace_back(&ended);
}

}  // namespace engine
