/*
 * Runs parsing and reading inside one `try`, so that broken bytes and a reader that throws end
 * alike, with a log entry and false.
 */
#include "game/api/responses/ResponseJson.h"

#include "engine/data/PlainField.h"
#include "game/network/json/ParseErrors.h"

namespace api {

bool ReadJson(const std::string& bytes, std::string_view source, const std::function<void(const Json&)>& read) {
  try {
    read(ParseWireJson(bytes));
    return true;
  } catch (const std::exception& failure) {
    network::LogParseError(bytes, source, failure);
    return false;
  }
}

Json ParseBytesToJson(const std::string& bytes) {
  Json json;
  // Runs only once parsing has succeeded; otherwise `json` keeps its initial null.
  ReadJson(bytes, "JSON", [&](const Json& data) { json = data; });
  return json;
}

// The pointer leads into `token` and must not outlive it.
const Json* HasNotNullChild(const Json& token, std::string_view key) {
  if (token.is_null()) return nullptr;
  if (!token.is_object()) ThrowExpected("an object", token);
  auto child = token.find(key);
  return child == token.end() || child->is_null() ? nullptr : &*child;
}

}  // namespace api
