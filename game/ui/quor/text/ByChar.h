#pragma once

#include "engine/base/Failure.h"
#include "engine/base/Utf8.h"

namespace ui::quor {

// What designers set for single characters.
template <class Value>
using ByChar = std::unordered_map<char32_t, Value>;

// Makes it from a list of records that each tell a `Char` and a value. One that is listed twice fails.
template <class Value, class Record>
ByChar<Value> CollectByChar(const std::vector<Record>& records, Value Record::* value) {
  ByChar<Value> byChar;
  for (auto& record : records) {
    if (byChar.emplace(record.Char, record.*value).second) continue;
    throw ArgumentError(fmt::format("'{}' is listed twice", ToUtf8({&record.Char, 1})));
  }
  return byChar;
}

}  // namespace ui::quor
