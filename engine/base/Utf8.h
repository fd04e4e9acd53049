#pragma once

namespace engine {

// Texts are UTF-8. What counts, cuts or compares characters works on code points.

// Takes the first code point off `text`. Bytes that are no UTF-8 read as U+FFFD, one at a time.
char32_t TakeCodePoint(std::string_view& text);

void AppendCodePoint(std::string& text, char32_t code);

std::u32string ToCodePoints(std::string_view text);
std::string ToUtf8(std::u32string_view codePoints);

// The other case of a letter of any alphabet; everything else stays as it is.
char32_t ToUpper(char32_t code);
char32_t ToLower(char32_t code);

// For messages that quote what came from outside: the beginning of a text that is too long, and how long it was.
std::string Excerpt(std::string_view text, size_t mostBytes = 200);

}  // namespace engine
