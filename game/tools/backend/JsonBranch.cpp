/*
 * Follows a fragment down into a document and remembers the keys and the nodes on the way, for a
 * later change at its end. The nodes are pointers into the document, which must outlive the branch
 * and not be changed otherwise in between.
 */
#include "game/tools/backend/JsonBranch.h"

#include "engine/base/ParseNumber.h"
#include "engine/data/FieldType.h"

namespace tools {
namespace {

size_t IndexOf(const Json& list, const std::string& key) {
  auto index = ParseNumber<size_t>(key);
  if (!index || *index >= list.size()) throw BadData(fmt::format("A list has no element '{}'", key));
  return *index;
}

}  // namespace

JsonBranch::JsonBranch(Json& document, Json fragment) : _nodes{&document}, _value(std::move(fragment)) {
  // Goes on while there is just one way down. {"x":1,"y":2} has two, so it is the value as a
  // whole.
  while (_value.is_structured() && _value.size() == 1 && Step()) {
  }
  if (_path.empty()) throw BadData("The fragment stands for the whole document, or for what it doesn't have");
}

bool JsonBranch::Step() {
  // A list in the fragment means the first element. An object with the key "1" leads to the second
  // one of a list.
  std::string key = _value.is_array() ? "0" : _value.begin().key();
  if (key.empty()) return false;
  Json& node = *_nodes.back();
  bool isNew = node.is_object() && !node.contains(key);
  // A new key at the very top is taken for a mistake.
  if (isNew && _path.empty()) return false;
  // A new key gets no node, so `_nodes` is then as long as `_path`, and otherwise longer by one.
  if (!isNew) _nodes.push_back(&At(node, key));
  _path.push_back(key);
  _value = Json(*_value.begin());
  return !isNew;
}

Json& JsonBranch::At(Json& parent, const std::string& key) {
  if (parent.is_array()) return parent[IndexOf(parent, key)];
  if (!parent.is_object()) throw BadData(fmt::format("There is nothing below which '{}' could be", key));
  return parent[key];
}

void JsonBranch::Inject() {
  Json& container = *_nodes[_path.size() - 1];
  if (container.is_array()) {
    At(container, _path.back()) = _value;
  } else {
    container[_path.back()] = _value;
  }
}

void JsonBranch::Eject() {
  bool isThere = _nodes.size() > _path.size();
  // For the path a, 0, x this is the node of "a", and element 0 is erased from it.
  Json* list = isThere && _path.size() > 1 ? _nodes[_path.size() - 2] : nullptr;
  if (!list || !list->is_array()) throw BadData("The fragment is in no element of a list");
  list->erase(IndexOf(*list, _path[_path.size() - 2]));
}

}  // namespace tools
