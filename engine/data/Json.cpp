#include "engine/data/Json.h"

#include "engine/base/Utf8.h"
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

// Text whose first bytes say that its characters take two or four bytes each, as UTF-8.
std::string FromWide(std::string_view bytes, size_t width, bool isLowFirst) {
  std::u32string codes;
  for (size_t i = width; i + width <= bytes.size(); i += width) {
    char32_t code = 0;
    for (size_t k = 0; k < width; ++k) {
      code |= char32_t(uint8_t(bytes[i + k])) << 8 * (isLowFirst ? k : width - 1 - k);
    }
    // The rarer characters take a pair of units.
    bool isSecondOfPair =
        width == 2 && code >> 10 == 0xDC00 >> 10 && !codes.empty() && codes.back() >> 10 == 0xD800 >> 10;
    if (isSecondOfPair) {
      codes.back() = 0x10000 + ((codes.back() & 0x3FF) << 10) + (code & 0x3FF);
    } else {
      codes.push_back(code);
    }
  }
  return ToUtf8(codes);
}

std::optional<std::string> DecodeWide(std::string_view bytes) {
  using namespace std::string_view_literals;
  if (bytes.starts_with("\xFF\xFE\0\0"sv)) return FromWide(bytes, 4, true);
  if (bytes.starts_with("\0\0\xFE\xFF"sv)) return FromWide(bytes, 4, false);
  if (bytes.starts_with("\xFF\xFE"sv)) return FromWide(bytes, 2, true);
  if (bytes.starts_with("\xFE\xFF"sv)) return FromWide(bytes, 2, false);
  return {};
}

Json Parse(std::string_view text, const Json::parser_callback_t& hear = nullptr) {
  try {
    return Json::parse(text, hear, true, true);
  } catch (const Json::exception& error) {
    // The parser's own text begins with its name and number in brackets.
    std::string_view what = error.what();
    throw BadData(std::string(what.substr(std::min(what.find("] ") + 2, what.size()))));
  }
}

}  // namespace

Json ParseJson(std::string_view text, const std::function<void(const std::string& key)>& repeated) {
  if (!repeated) return Parse(text);
  std::vector<std::set<std::string>> keys;
  return Parse(text, [&](int, Json::parse_event_t event, const Json& parsed) {
    using enum Json::parse_event_t;
    if (event == object_start) keys.emplace_back();
    if (event == object_end) keys.pop_back();
    if (event != key) return true;
    auto& name = parsed.get_ref<const std::string&>();
    if (!keys.back().insert(name).second) repeated(name);
    return true;
  });
}

Json ParseWireJson(std::string_view text) {
  if (auto decoded = DecodeWide(text)) return ParseWireJson(*decoded);
  text = text.substr(0, EndOfFirstValue(text));
  bool isEmpty = text.find_first_not_of(" \t\r\n\xEF\xBB\xBF") == text.npos;
  return isEmpty ? Json() : Parse(text);
}

std::string ToText(const Json& json) { return json.dump(-1, ' ', false, Json::error_handler_t::replace); }

}  // namespace engine
