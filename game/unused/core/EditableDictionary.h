#pragma once

namespace core {

// A map that is stored as a list of keys and a list of values.
template <class Key, class Value>
class EditableDictionary : public tsl::ordered_map<Key, Value> {
 public:
  struct Lists {
    std::vector<Key> _keyData;
    std::vector<Value> _valueData;
  };

  Lists Store() const {
    Lists lists;
    for (auto& [key, value] : *this) {
      lists._keyData.push_back(key);
      lists._valueData.push_back(value);
    }
    return lists;
  }

  // Where one list is longer than the other, its rest is left alone. Of a key that comes twice, the last value counts.
  void Load(const Lists& lists) {
    this->clear();
    size_t count = std::min(lists._keyData.size(), lists._valueData.size());
    for (size_t i = 0; i < count; ++i) (*this)[lists._keyData[i]] = lists._valueData[i];
  }
};

}  // namespace core
