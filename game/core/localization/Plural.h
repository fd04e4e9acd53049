#pragma once

#include "engine/text/StringTables.h"

namespace core {

// How the key of a text ends that tells of so many things, in the selected language: "one", "few" or "many".
inline std::string_view PluralForm(int count) {
  if (The<StringTables>().Locale() != "ru") return count == 1 ? "one" : "many";
  int ones = count % 10, tens = count / 10 % 10;
  if (tens == 1 || ones == 0 || ones > 4) return "many";
  return ones == 1 ? "one" : "few";
}

}  // namespace core
