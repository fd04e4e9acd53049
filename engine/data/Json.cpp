#include "engine/data/Json.h"

#include "engine/data/FieldType.h"

namespace engine {

namespace {

constexpr int MostLevels = 64;

// Where the first value of a text ends.
size_t EndOfFirstValue(std::string_view text) {
  int level = 0;
  bool isInText = false;
  for (size_t i = 0; i < text.size(); ++i) {
    char c = text[i];
    if (isInText) {
      if (c == '\\') ++i;
      if (c == '"') isInText = false;
      if (isInText || level > 0) continue;
      return i + 1;
    }
    if (c == '"') isInText = true;
    if ((c == '{' || c == '[') && ++level > MostLevels) {
      throw BadData(fmt::format("more than {} levels", MostLevels));
    }
    if ((c == '}' || c == ']') && --level <= 0) return i + 1;
  }
  return text.size();
}

Json Parse(std::string_view text) {
  try {
    return Json::parse(text, nullptr, true, true);
  } catch (const Json::exception& error) {
    // The parser's own text begins with its name and number in brackets.
    std::string_view what = error.what();
    throw BadData(std::string(what.substr(std::min(what.find("] ") + 2, what.size()))));
  }
}

}  // namespace

Json ParseJson(std::string_view text) { return Parse(text); }

Json ParseWireJson(std::string_view text) {
  text = text.substr(0, EndOfFirstValue(text));
  bool isEmpty = text.find_first_not_of(" \t\r\n\xEF\xBB\xBF") == text.npos;
  return isEmpty ? Json() : Parse(text);
}

std::string ToText(const Json& json) { return json.dump(-1, ' ', false, Json::error_handler_t::replace); }

}  // namespace engine
