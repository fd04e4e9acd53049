#pragma once

#include "engine/data/Records.h"

// How the first generation reads what its backend has answered.
namespace api {

// Lets a function read an answer, and tells whether it could. If not, because the bytes are no JSON or the function
// throws, the log says why; `source` names the endpoint in it.
bool ReadJson(const std::string& bytes, std::string_view source, const std::function<void(const Json&)>& read);

// Null for what is no JSON.
Json ParseBytesToJson(const std::string& bytes);

// A `T` as it is by default for what can't be read as one.
template <class T>
T ParseBytesToObject(const std::string& bytes) {
  T value{};
  bool isRead = ReadJson(bytes, ShortTypeName(typeid(T)), [&](const Json& data) { value = FromJson<T>(data); });
  return isRead ? value : T{};
}

// What an object has under a key; nothing where that is missing or null, or where there is no object at all. Throws
// `BadData` for data of another kind.
const Json* HasNotNullChild(const Json& token, std::string_view key);

}  // namespace api
