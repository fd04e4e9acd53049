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

  struct Result {
    std::string Text;
    // The last one that was found, or nothing.
    std::string Key;
  };
  Result GetLocalizedString() const;

 private:
  std::string _value;
};

}  // namespace core
