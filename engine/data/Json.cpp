#include "engine/data/Json.h"

#include "engine/base/Utf8.h"
#include "engine/data/FieldType.h"

namespace engine {

namespace {

// Whatever walks through data does so by recursion, so its depth has a limit. A scene takes two levels for each object.
constexpr size_t MostWireLevels = 64, MostFileLevels = 256;

using KeyListener = std::function<void(const std::string& key)>;

// Makes the value of what the parser finds. The library's own builder knows no limit of depth, and takes quadratic time
// for the keys of an object.
class JsonBuilder final : public nlohmann::json_sax<Json> {
 public:
  JsonBuilder(size_t mostLevels, KeyListener repeated) : _mostLevels(mostLevels), _repeated(std::move(repeated)) {}

  Json TakeResult() { return std::move(_result); }

  bool null() override { return Add(nullptr); }
  bool boolean(bool value) override { return Add(value); }
  bool number_integer(int64_t value) override { return Add(value); }
  bool number_unsigned(uint64_t value) override { return Add(value); }
  bool number_float(double value, const std::string&) override { return Add(value); }
  bool string(std::string& value) override { return Add(std::move(value)); }
  bool binary(Json::binary_t&) override { return false; }

  bool start_array(size_t) override { return Open(); }
  bool end_array() override { return Add(Close().Values); }

  bool start_object(size_t) override { return Open(); }
  bool key(std::string& name) override {
    _levels.back().Keys.push_back(std::move(name));
    return true;
  }
  bool end_object() override { return Add(ObjectOf(Close())); }

  bool parse_error(size_t, const std::string&, const Json::exception& error) override {
    // The parser's own text begins with its name and number in brackets. It may end with a piece of the input, which
    // could be a secret.
    std::string_view what = error.what();
    what.remove_prefix(std::min(what.find("] ") + 2, what.size()));
    throw BadData(Excerpt(what.substr(0, what.find("; last read"))));
  }

 private:
  struct Level {
    std::vector<std::string> Keys;
    Json::array_t Values;
  };

  bool Open() {
    if (_levels.size() == _mostLevels) throw BadData(fmt::format("more than {} levels", _mostLevels));
    _levels.emplace_back();
    return true;
  }

  Level Close() {
    Level level = std::move(_levels.back());
    _levels.pop_back();
    return level;
  }

  bool Add(Json value) {
    (_levels.empty() ? _result : _levels.back().Values.emplace_back()) = std::move(value);
    return true;
  }

  Json::object_t ObjectOf(Level level) const {
    Json::object_t object;
    object.reserve(level.Keys.size());
    std::map<std::string_view, Json*> places;
    for (size_t i = 0; i < level.Keys.size(); ++i) {
      Json*& place = places[level.Keys[i]];
      if (place && _repeated) _repeated(level.Keys[i]);
      if (!place) place = &object.emplace_back(level.Keys[i], nullptr).second;
      *place = std::move(level.Values[i]);
    }
    return object;
  }

  size_t _mostLevels;
  KeyListener _repeated;
  std::vector<Level> _levels;
  Json _result;
};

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

enum class TextAfterValue { Refused, Ignored };

Json ParseValue(std::string_view text, JsonBuilder builder, TextAfterValue after) {
  constexpr bool allowComments = true;
  Json::sax_parse(text, &builder, Json::input_format_t::json, after == TextAfterValue::Refused, allowComments);
  return builder.TakeResult();
}

}  // namespace

Json ParseJson(std::string_view text, const KeyListener& repeated) {
  return ParseValue(text, {MostFileLevels, repeated}, TextAfterValue::Refused);
}

Json ParseWireJson(std::string_view text) {
  // In memory, values can take twenty times the space of their text.
  constexpr size_t mostBytes = 16 << 20;
  if (text.size() > mostBytes) throw BadData(fmt::format("{} bytes are too many for a message", text.size()));
  auto decoded = DecodeWide(text);
  if (decoded) text = *decoded;
  bool isEmpty = text.find_first_not_of(" \t\r\n\xEF\xBB\xBF") == text.npos;
  return isEmpty ? Json() : ParseValue(text, {MostWireLevels, nullptr}, TextAfterValue::Ignored);
}

std::string ToText(const Json& json) { return json.dump(-1, ' ', false, Json::error_handler_t::replace); }

}  // namespace engine
