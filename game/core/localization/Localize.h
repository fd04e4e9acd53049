#pragma once

namespace core {

// A text in which "{@key}" stands for an entry of a string table. It is looked up anew each time, so the text follows
// the selected locale. A line can hold one such key: the last one counts, any other stays as it is written.
class Localize {
 public:
  explicit Localize(std::string text) : _value(std::move(text)) {}
  static Localize FromString(std::string text) { return Localize(std::move(text)); }

  operator std::string() const { return ToString(); }
  static std::string ToLocalizedString(const Localize& text) { return text.ToString(); }

  // An entry that is missing shows its key; with `allowEmptyString` it shows nothing.
  std::string ToString(bool allowEmptyString = false) const;

  // The same with these values in the places that the text has for them: "{0}", "{1}". An entry can have a form for
  // each way of counting, by the first value: `ui_days` is then `ui_days_0` (one day), `_1` (a few) and `_2` (many).
  template <class First, class... Others>
  std::string With(const First& first, const Others&... others) const {
    std::optional<int64_t> count;
    if constexpr (std::is_integral_v<First>) count = first;
    return Fill(count, std::array{fmt::format("{}", first), fmt::format("{}", others)...});
  }

  struct Result {
    std::string Text;
    // The last one that was found, or nothing.
    std::string Key;
  };
  Result GetLocalizedString() const { return Find(std::nullopt); }

 private:
  std::string Fill(std::optional<int64_t> count, std::span<const std::string> values) const;
  Result Find(std::optional<int64_t> count) const;

  std::string _value;
};

}  // namespace core
