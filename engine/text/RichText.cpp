/*
 * Splits a text with tags into stretches of equal lettering. Parse walks from one "<" to the next,
 * adds the plain text before a tag in the current lettering, and lets Follow change that lettering
 * for what comes after. An opened tag is kept with the lettering from before it, from which Close
 * takes back what this kind of tag had changed. Thus tags may overlap without being nested. What
 * can't be understood as a tag stays in the text as it was written.
 */
#include "engine/text/RichText.h"

#include "engine/base/ParseNumber.h"
#include "engine/text/Fonts.h"

namespace engine {

// What a tag does to the letters behind it, and what ends with it.
struct TagKind {
  std::string_view Name;
  // Answers false when the value makes no sense.
  bool (*Open)(Lettering& now, std::string_view value, float textSize);
  void (*Close)(Lettering& now, const Lettering& before);
};

namespace {

// A length as a part of the text's size.
std::optional<float> ParseLength(std::string_view text, float textSize) {
  std::string_view unit = text;
  auto number = TakeNumber<float>(unit);
  if (!number || !std::isfinite(*number)) return {};

  // In a text of size 48, "24px", "0.5em" and "50%" all give 0.5. A bare number counts as pixels.
  if (unit.empty() || unit == "px") return *number / textSize;
  if (unit == "em") return *number;
  if (unit == "%") return *number / 100;
  return {};
}

std::optional<Color> ParseColor(std::string_view text) {
  static const std::unordered_map<std::string_view, Color> names{
      {"white", {1, 1, 1}}, {"black", {0, 0, 0}},      {"red", {1, 0, 0}},       {"green", {0, 1, 0}},
      {"blue", {0, 0, 1}},  {"yellow", {1, 0.92f, 0}}, {"orange", {1, 0.5f, 0}}, {"purple", {0.63f, 0.13f, 0.94f}},
  };
  auto named = names.find(text);
  return named == names.end() ? Color::Parse(text) : named->second;
}

template <FontStyle style>
constexpr TagKind StyleTag(std::string_view name) {
  return {name,
          [](Lettering& now, std::string_view value, float) {
            // These take no value: "<b=1>" is refused and shown as text.
            if (value.empty()) now.Style = now.Style | style;
            return value.empty();
          },
          [](Lettering& now, const Lettering& before) {
            // The style stays if it was on before the tag, as in a text that is bold anyway.
            if (!Has(before.Style, style)) now.Style = FontStyle(int(now.Style) & ~int(style));
          }};
}

const TagKind Tags[] = {
    StyleTag<FontStyle::Bold>("b"),
    StyleTag<FontStyle::Italic>("i"),
    StyleTag<FontStyle::Underline>("u"),
    StyleTag<FontStyle::Strikethrough>("s"),
    {"color",
     [](Lettering& now, std::string_view value, float) {
       auto color = ParseColor(value);
       if (!color) return false;
       // Colour and opacity are kept apart, so that an alpha tag can change one without the other.
       now.Ink = color->WithAlpha(1);
       now.Opacity = color->A;
       return true;
     },
     [](Lettering& now, const Lettering& before) {
       now.Ink = before.Ink;
       now.Opacity = before.Opacity;
     }},
    {"alpha",
     [](Lettering& now, std::string_view value, float) {
       // The value is a sign and two digits: "#80" is read as the colour "#00000080", of which the
       // alpha counts.
       auto color = value.size() == 3 ? Color::Parse(fmt::format("#000000{}", value.substr(1))) : std::nullopt;
       if (color) now.Opacity = color->A;
       return color.has_value();
     },
     [](Lettering& now, const Lettering& before) { now.Opacity = before.Opacity; }},
    {"font",
     [](Lettering& now, std::string_view value, float) {
       // An unknown font leaves the face as it is, yet the tag is accepted and doesn't show up in
       // the text.
       if (auto font = The<Fonts>().Find(value)) now.Face = font.Get();
       return true;
     },
     [](Lettering& now, const Lettering& before) { now.Face = before.Face; }},
    {"size",
     [](Lettering& now, std::string_view value, float textSize) {
       auto size = ParseLength(value, textSize);
       if (size) now.Size = std::max(0.0f, *size);
       return size.has_value();
     },
     [](Lettering& now, const Lettering& before) { now.Size = before.Size; }},
    {"voffset",
     [](Lettering& now, std::string_view value, float textSize) {
       auto raise = ParseLength(value, textSize);
       if (raise) now.Raise = *raise;
       return raise.has_value();
     },
     [](Lettering& now, const Lettering& before) { now.Raise = before.Raise; }},
    {"line-height",
     [](Lettering& now, std::string_view value, float textSize) {
       auto height = ParseLength(value, textSize);
       if (height) now.LineHeight = *height;
       return height.has_value();
     },
     [](Lettering& now, const Lettering& before) { now.LineHeight = before.LineHeight; }},
};

}  // namespace

void RichText::Parse(std::string_view text, const TextStyle& style) {
  _stretches.clear();
  _open.clear();
  _now = {.Face = &*style.Font, .Style = style.Style};

  // Text before `done` has been dealt with; `start` is the "<" being looked at.
  size_t done = 0;
  size_t start = style.HasTags ? text.find('<') : text.npos;
  while (start != text.npos) {
    // Another "<" before any ">" shows that the first was plain text. In "1 < 2 <b>x" the one at 2
    // is passed over, the tag at 6 is followed, and the stretches are "1 < 2 " and a bold "x".
    size_t end = text.find_first_of("<>", start + 1);
    if (end == text.npos) break;
    if (text[end] == '>') {
      // This has to come before Follow, which changes the lettering.
      Add(text.substr(done, start - done));
      // After a refusal `done` stays at the "<", so the would-be tag goes out with the text behind
      // it.
      done = Follow(text.substr(start + 1, end - start - 1), style.Size) ? end + 1 : start;
    }
    start = text.find('<', end);
  }
  Add(text.substr(done));
}

// Answers false for what is no tag.
bool RichText::Follow(std::string_view tag, float textSize) {
  if (tag == "br") {
    Add("\n");
    return true;
  }

  bool isClosing = tag.starts_with('/');
  if (isClosing) tag.remove_prefix(1);
  // Without "=" the name is the whole tag and the value is empty.
  size_t nameEnd = std::min(tag.find('='), tag.size());
  auto kind = std::ranges::find(Tags, tag.substr(0, nameEnd), &TagKind::Name);
  if (kind == std::end(Tags)) return false;
  // A closing tag of a known kind disappears even when nothing of its kind is open.
  if (isClosing) {
    Close(*kind);
    return true;
  }

  std::string_view value = tag.substr(std::min(nameEnd + 1, tag.size()));
  if (value.size() >= 2 && value.starts_with('"') && value.ends_with('"')) value = value.substr(1, value.size() - 2);
  Lettering before = _now;
  // The openers leave the lettering alone when they refuse, so there is nothing to undo.
  if (!kind->Open(_now, value, textSize)) return false;
  _open.push_back({&*kind, before});
  return true;
}

void RichText::Close(const TagKind& kind) {
  // The latest opened tag of this kind, even if others were opened after it. In "<b><i>x</b>y</i>"
  // the y is still italic, as closing "b" gives back boldness alone.
  auto opened = std::find_if(_open.rbegin(), _open.rend(), [&](const OpenTag& tag) { return tag.Kind == &kind; });
  if (opened == _open.rend()) return;
  kind.Close(_now, opened->Before);
  // A reverse iterator's base is one element further on, hence the step. Tags opened later stay
  // open.
  _open.erase(std::next(opened).base());
}

void RichText::Add(std::string_view text) {
  // Tags side by side have no text between them and leave no empty stretch.
  if (!text.empty()) _stretches.push_back({text, _now});
}

}  // namespace engine
