/*
 * Reads a script's text into a tree of lines. `LineCutter` yields the words of one line at a time,
 * `ReadLine` turns them into fields with parsed formulas, and `Script::Parse` hangs the line into
 * the tree by its indent. What goes wrong on the way is thrown through `Line::Refuse`, which puts
 * file, line and word in front.
 */
#include "workshop/script/Script.h"

namespace workshop {

using namespace engine;

namespace {

// Cuts a text into lines and those into words. Blanks in quotes and brackets cut nothing, and a line goes on as long as
// a bracket is open.
class LineCutter {
 public:
  struct Cut {
    int Number = 0;
    size_t Indent = 0;
    std::vector<std::string> Words;
  };

  explicit LineCutter(std::string_view text) : _rest(text) {}

  std::optional<Cut> Next() {
    while (!_rest.empty()) {
      // Number and indent are taken before any word is read, since a word with an open bracket can
      // run over several lines.
      Cut cut{.Number = _number, .Indent = _rest.find_first_not_of(' ')};
      while (!_rest.empty() && _rest.front() != '\n') {
        // A blank where a word would begin gives an empty word, so runs of blanks and the indent
        // vanish here.
        if (std::string word = Word(); !word.empty()) cut.Words.push_back(std::move(word));
      }
      Skip();
      if (!cut.Words.empty()) return cut;
    }
    return std::nullopt;
  }

 private:
  std::string Word() {
    std::string word;
    int depth = 0;
    bool isQuoted = false;
    for (; !_rest.empty(); Skip()) {
      // Stops before the line break, so that the break still ends the line or, inside brackets, is
      // counted and becomes a blank.
      if (!isQuoted && _rest.starts_with("//")) _rest.remove_prefix(std::min(_rest.find('\n'), _rest.size()));
      if (_rest.empty() || (_rest.front() == '\n' && depth <= 0)) break;
      char c = std::isspace(uint8_t(_rest.front())) ? ' ' : _rest.front();
      if (c == ' ' && !isQuoted && depth <= 0) {
        Skip();
        break;
      }
      isQuoted ^= c == '"';
      // Brackets inside quotes don't count, so a text like "(" leaves no bracket open.
      if (!isQuoted) depth += (c == '(' || c == '[') - (c == ')' || c == ']');
      word += c;
    }
    return word;
  }

  void Skip() {
    if (_rest.empty()) return;
    _number += _rest.front() == '\n';
    _rest.remove_prefix(1);
  }

  std::string_view _rest;
  int _number = 1;
};

// `@` is short for `at=`.
Line::Field SplitField(const std::string& word) {
  if (word.starts_with('@')) return {.Name = "at", .Text = word.substr(1)};
  // `turn=45` is split into name and text. `count==1` stays whole as a field without a name, as
  // does whatever doesn't begin with a letter.
  auto end = std::ranges::find_if_not(word, [](unsigned char c) { return std::isalnum(c) || c == '.'; });
  std::string_view rest(end, word.end());
  if (!std::isalpha(uint8_t(word.front())) || !rest.starts_with('=') || rest.starts_with("==")) return {.Text = word};
  return {.Name = {word.begin(), end}, .Text = std::string(rest.substr(1))};
}

Line ReadLine(const std::string& path, const LineCutter::Cut& cut) {
  Line line{.Place = fmt::format("{}:{}", path, cut.Number), .Word = cut.Words.front()};
  for (auto& word : std::span(cut.Words).subspan(1)) {
    Line::Field field = SplitField(word);
    if (!field.Name.empty() && line.Find(field.Name)) line.Refuse(field.Name, "it is given twice");
    try {
      field.Formula = ParseFormula(field.Text);
    } catch (const BadData& failure) {
      // Formula errors know nothing of files, so they are thrown anew with the place. A field
      // without a name is told by its text.
      line.Refuse(field.Name.empty() ? field.Text : field.Name, failure.what());
    }
    line.Fields.push_back(std::move(field));
  }
  return line;
}

}  // namespace

const Line::Field* Line::Find(std::string_view name) const {
  auto found = std::ranges::find(Fields, name, &Field::Name);
  return found == Fields.end() ? nullptr : &*found;
}

const std::string& Line::Subject() const {
  if (Fields.empty() || !Fields.front().Name.empty()) Refuse("name", "it is missing");
  return Fields.front().Text;
}

void Line::Refuse(std::string_view field, std::string_view what) const {
  throw ScriptError(fmt::format("{}: {}: {}{}{}", Place, Word, field, field.empty() ? "" : ": ", what));
}

Script Script::Parse(std::string path, std::string_view text) {
  constexpr size_t Indent = 2;
  Script script{.Path = std::move(path)};
  LineCutter cutter(text);
  while (auto cut = cutter.Next()) {
    Line line = ReadLine(script.Path, *cut);
    if (cut->Indent % Indent != 0) line.Refuse("", "lines are indented by two blanks at a time");
    std::vector<Line>* block = &script.Lines;
    // Goes down through the last line of each level. Four blanks right below a line without
    // children find an empty block at the second step and are refused. The walk starts afresh for
    // each line, because adding lines may move earlier ones.
    for (size_t level = 0; level < cut->Indent / Indent; ++level) {
      if (block->empty()) line.Refuse("", "it is indented too far");
      block = &block->back().Children;
    }
    block->push_back(std::move(line));
  }
  return script;
}

}  // namespace workshop
