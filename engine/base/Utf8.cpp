/*
 * Turns UTF-8 into code points and back. Decoding never fails: what breaks the rules costs one
 * byte and gives one replacement character, and reading goes on at the next byte. The whole-text
 * functions repeat the single steps until nothing is left.
 */
#include "engine/base/Utf8.h"

#include <cwctype>

namespace engine {

namespace {

constexpr char32_t Unreadable = 0xFFFD;

// The rules of letters don't depend on the machine's language.
locale_t UnicodeLocale() {
  static const locale_t locale = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
  return locale;
}

int LengthOf(uint8_t lead) {
  if (lead < 0x80) return 1;
  // C0 and C1 could only begin overlong forms, and from F5 on the code would exceed 10FFFF.
  if (lead >= 0xC2 && lead < 0xE0) return 2;
  if (lead >= 0xE0 && lead < 0xF0) return 3;
  if (lead >= 0xF0 && lead < 0xF5) return 4;
  return 0;
}

bool IsCodePoint(char32_t code, int length) {
  // By length: a smaller code has a shorter form, so E0 80 80 isn't read as zero.
  static constexpr char32_t Smallest[] = {0, 0, 0x80, 0x800, 0x10000};
  bool isSurrogate = code >= 0xD800 && code < 0xE000;
  return code >= Smallest[length] && code <= 0x10FFFF && !isSurrogate;
}

}  // namespace

char32_t TakeCodePoint(std::string_view& text) {
  // The text must not be empty.
  auto lead = uint8_t(text.front());
  int length = LengthOf(lead);
  if (length == 1 || length == 0 || size_t(length) > text.size()) {
    text.remove_prefix(1);
    return length == 1 ? lead : Unreadable;
  }

  // Keeps the lead's payload bits: for C3 A9, C3 & 1F is 3, and 3 << 6 | 29 gives E9.
  char32_t code = lead & (0x7F >> length);
  for (int i = 1; i < length; ++i) {
    auto next = uint8_t(text[i]);
    // A byte that breaks the sequence may begin the next one.
    if ((next & 0xC0) != 0x80) {
      text.remove_prefix(1);
      return Unreadable;
    }
    code = code << 6 | (next & 0x3F);
  }
  bool isReadable = IsCodePoint(code, length);
  text.remove_prefix(isReadable ? length : 1);
  return isReadable ? code : Unreadable;
}

void AppendCodePoint(std::string& text, char32_t code) {
  if (code < 0x80) {
    text += char(code);
    return;
  }
  int following = code < 0x800 ? 1 : code < 0x10000 ? 2 : 3;
  // The cast cuts off surplus high bits: E9 has one following byte, so F0 << 2 | 3 is 3C3, which
  // leaves C3.
  text += char(0xF0 << (3 - following) | code >> 6 * following);
  while (following-- > 0) text += char(0x80 | (code >> 6 * following & 0x3F));
}

std::u32string ToCodePoints(std::string_view text) {
  std::u32string codePoints;
  codePoints.reserve(text.size());
  while (!text.empty()) codePoints += TakeCodePoint(text);
  return codePoints;
}

std::string ToUtf8(std::u32string_view codePoints) {
  std::string text;
  text.reserve(codePoints.size());
  for (char32_t code : codePoints) AppendCodePoint(text, code);
  return text;
}

char32_t ToUpper(char32_t code) { return char32_t(towupper_l(wint_t(code), UnicodeLocale())); }
char32_t ToLower(char32_t code) { return char32_t(towlower_l(wint_t(code), UnicodeLocale())); }

std::string Excerpt(std::string_view text, size_t mostBytes) {
  if (text.size() <= mostBytes) return std::string(text);
  // Steps back to the start of a character: "aé" cut at 2 would split the é, so 1 byte stays.
  size_t end = mostBytes;
  while (end > 0 && (text[end] & 0xC0) == 0x80) --end;
  return fmt::format("{}… ({} bytes)", text.substr(0, end), text.size());
}

}  // namespace engine
