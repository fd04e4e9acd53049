/*
 * Reads a colour by looking for its name first, then by widening short hexadecimal forms, and
 * leaves the rest to Color::Parse.
 */
#include "game/core/ext/HtmlColor.h"

namespace core {

std::optional<Color> ParseHtmlColor(std::string_view text) {
  static const std::map<std::string_view, std::string_view> Named{
      {"aqua", "#00FFFF"},    {"black", "#000000"},  {"blue", "#0000FF"},   {"brown", "#A52A2A"}, {"cyan", "#00FFFF"},
      {"fuchsia", "#FF00FF"}, {"gray", "#808080"},   {"green", "#008000"},  {"grey", "#808080"},  {"lime", "#00FF00"},
      {"magenta", "#FF00FF"}, {"maroon", "#800000"}, {"navy", "#000080"},   {"olive", "#808000"}, {"orange", "#FFA500"},
      {"purple", "#800080"},  {"red", "#FF0000"},    {"silver", "#C0C0C0"}, {"teal", "#008080"},  {"white", "#FFFFFF"},
      {"yellow", "#FFFF00"}};
  // Names go first because many, such as "blue" or "green", are as long as a short form. They
  // match in small letters only.
  auto named = Named.find(text);
  if (named != Named.end()) return Color::Parse(named->second);
  if (text.size() != 4 && text.size() != 5) return Color::Parse(text);

  // Each digit is doubled: "#F80" becomes "#FF8800", and a fourth digit gives the alpha part. The
  // first character is skipped here and checked at the end.
  std::string twice = "#";
  for (char digit : text.substr(1)) twice.append(2, digit);
  return text[0] == '#' ? Color::Parse(twice) : std::nullopt;
}

}  // namespace core
