/*
 * Runs the lines of a script by walking down their tree. `RunBlock` handles variables, conditions
 * and loops itself and gives any other line to `RunCopies`, which runs it once for each copy
 * through `RunOnce`, as a taught word, a part or the children of a part's caller. A `Spot` goes
 * along and holds what a line can see: the names written around it, the styles handed down, its
 * place, and the line that called the part. The scopes and spots live on the stack and point to
 * those further up, so they hold only during the call.
 */
#include "workshop/script/Interpreter.h"

#include "workshop/script/Copies.h"

namespace workshop {

using namespace engine;

namespace {

// Each part inside another adds one to the depth. `RunPart` stops here with a message, before
// endless recursion uses up the stack.
constexpr int DeepestPart = 40;

Line Declare(std::string_view declaration) { return Script::Parse("the workshop", declaration).Lines.front(); }

// A field that must be given is declared by its bare name.
const std::string& NameOf(const Line::Field& declared) { return declared.Name.empty() ? declared.Text : declared.Name; }

bool PlacesChildren(const Line& line) {
  return line.Word == "children" || std::ranges::any_of(line.Children, PlacesChildren);
}

std::string NamesOf(std::span<const Line::Field> declared) {
  std::string names;
  for (auto& field : declared) names += (names.empty() ? "" : ", ") + NameOf(field);
  return names.empty() ? "none" : names;
}

}  // namespace

Interpreter::Interpreter(const Library& library, std::vector<Word> words, std::string_view styles, uint32_t seed)
    : _library(library), _styles(Declare(fmt::format("styles {}", styles))), _luck(seed) {
  // Added last, so it replaces a given word that is declared as `group`.
  words.push_back({"group", [](const Call& call) { call.RunChildren(); }});
  for (auto& word : words) {
    Line declaration = Declare(word.Declaration);
    _words[declaration.Word] = {declaration, std::move(word.Run)};
  }
}

void Interpreter::Run(std::span<const Line> lines) {
  Scope styles;
  Spot top{.Written = &_shared, .HandedDown = &styles, .Place = Mat4(1)};
  for (auto& style : _styles.Fields) styles.Set(style.Name, style.Formula(Around(top)));
  // The values are set one after the other in the scope that `top` reads from, so each can use
  // those before it.
  for (const Line* value : _library.Values()) _shared.Set(value->Subject(), Only(*value, 1, top));
  RunBlock(lines, top);
}

// The last field of a line that has no others to name.
Value Interpreter::Only(const Line& line, size_t position, const Spot& spot) {
  // Position 1 asks for exactly two fields, as in `let w 2`, and position 0 for one, as in `if w`.
  if (line.Fields.size() != position + 1 || !line.Fields.back().Name.empty()) {
    line.Refuse("", position == 0 ? "it takes one value" : "it takes a name and a value");
  }
  return ReadField(line, line.Fields.back(), Around(spot));
}

bool Interpreter::IsCommon(std::string_view field) const {
  return field == "if" || Copies::Knows(field) || _styles.Find(field);
}

void Interpreter::RunBlock(std::span<const Line> lines, Spot spot) {
  // A block has a scope of its own, so what `let` sets in it ends with it. The spot is a copy,
  // which leaves the caller's one pointing to the outer scope.
  Scope scope(spot.Written);
  spot.Written = &scope;
  std::optional<bool> lastCondition;
  for (auto& line : lines) {
    // Clears the condition on each line, so that an `else` counts only directly after its `if`. A
    // line in between, or a second `else`, is refused.
    std::optional<bool> before = std::exchange(lastCondition, std::nullopt);
    if (line.Word == "let") {
      scope.Set(line.Subject(), Only(line, 1, spot));
    } else if (line.Word == "if") {
      lastCondition = Only(line, 0, spot).IsTrue();
      if (*lastCondition) RunBlock(line.Children, spot);
    } else if (line.Word == "else") {
      if (!before || !line.Fields.empty()) line.Refuse("", "it stands alone, after an 'if'");
      if (!*before) RunBlock(line.Children, spot);
    } else if (line.Word == "for") {
      RunFor(line, spot);
    } else {
      RunCopies(line, spot);
    }
  }
}

void Interpreter::RunFor(const Line& line, const Spot& spot) {
  Value list = Only(line, 1, spot);
  for (float index = 0; auto& item : list.Items()) {
    // A new scope for each item keeps what one turn sets from reaching the next.
    Scope scope(spot.Written);
    scope.Set("i", index++);
    scope.Set(line.Subject(), item);
    Spot inner = spot;
    inner.Written = &scope;
    RunBlock(line.Children, inner);
  }
}

void Interpreter::RunCopies(const Line& line, const Spot& spot) {
  // The repeats are worked out before there is a copy, so an `i` in them means that of a loop or
  // line further out.
  Copies copies(line, Around(spot));
  for (int copy = 0; copy < copies.Count(); ++copy) {
    Scope written(spot.Written), handedDown(spot.HandedDown);
    // Only a repeated line sets `i`. Otherwise a plain line in a `for` would hide the index of the
    // loop.
    if (copies.AreMany()) written.Set("i", float(copy));
    Spot own = spot;
    own.Written = &written;
    // Checked before the place and the styles, so that a copy left out works out neither. The
    // others keep their numbers, and a gap stays where it was.
    if (auto condition = line.Find("if"); condition && !ReadField(line, *condition, Around(own)).IsTrue()) continue;

    own.Place *= copies.PlaceOf(copy, Around(own));
    for (auto& field : line.Fields) {
      bool isHandedDown = _styles.Find(field.Name) || (line.Word == "children" && !IsCommon(field.Name));
      // `own` still has the styles from above until the loop is over, so a style can be derived
      // from its inherited value, and the order of the fields in the line doesn't matter.
      if (isHandedDown) handedDown.Set(field.Name, ReadField(line, field, Around(own)));
    }
    own.HandedDown = &handedDown;
    RunOnce(line, own);
  }
}

void Interpreter::RunOnce(const Line& line, const Spot& spot) {
  if (line.Word == "children") return RunChildrenOfCaller(line, spot);
  // Words are looked up first, so a part of the same name can't be reached.
  if (auto word = _words.find(line.Word); word != _words.end()) return RunWord(line, word->second, spot);
  if (const Line* part = _library.FindPart(line.Word)) return RunPart(line, *part, spot);
  line.Refuse("", line.Word == "part" ? "parts are declared at the top level" : "there is no such shape or part");
}

void Interpreter::RunChildrenOfCaller(const Line& line, const Spot& spot) {
  if (!spot.Caller) line.Refuse("", "it can only stand in a part");
  // The children see the names of the place where they were written, not those inside the part,
  // but take position and styles from the `children` line. As the spot brings its own caller, a
  // `children` line among them leads one part further out.
  Spot there = *spot.CallerSpot;
  there.HandedDown = spot.HandedDown;
  there.Place = spot.Place;
  RunBlock(spot.Caller->Children, there);
}

void Interpreter::RunPart(const Line& line, const Line& part, const Spot& spot) {
  if (spot.Depth == DeepestPart) line.Refuse("", "the part uses itself without end");
  // The first field is the name of the part, so the rest are bound. Their scope leads only to the
  // shared values, so the part can't see its caller's variables except through its fields.
  Scope fields = Bind(line, std::span(part.Fields).subspan(1), spot);
  try {
    RunBlock(part.Children, {&fields, spot.HandedDown, spot.Place, &line, &spot, spot.Depth + 1});
  } catch (const ScriptError& failure) {
    // Each part on the way out adds a line, so the message lists the calls from the innermost to
    // the outermost.
    throw ScriptError(fmt::format("{}\n  in '{}' at {}", failure.what(), line.Word, line.Place));
  }
  // A part that never mentions `children` gets them beside it. One that mentions them under a
  // condition decides alone, even if the condition is false.
  if (!line.Children.empty() && !PlacesChildren(part)) RunBlock(line.Children, spot);
}

void Interpreter::RunWord(const Line& line, const Taught& word, const Spot& spot) {
  std::span declared = word.Declaration.Fields;
  bool takesOthers = !declared.empty() && declared.back().Text == "others";
  NamedValues others;
  // The marker `others` is no field itself, so it is cut off: `takesOthers` counts as 1 in the
  // subtraction.
  Scope fields = Bind(line, declared.first(declared.size() - takesOthers), spot, takesOthers ? &others : nullptr);
  bool hasRunChildren = false;
  auto runChildren = [&] {
    // The word may run the children at a moment that suits it. The flag is set before they run,
    // and the call at the end covers words that never did, so they run once in either case.
    if (!std::exchange(hasRunChildren, true)) RunBlock(line.Children, spot);
  };
  word.Run({line, fields, *spot.HandedDown, others, spot.Place, runChildren});
  runChildren();
}

// Gives each declared field its value: the one in its position, the one with its name, or its default.
Scope Interpreter::Bind(const Line& line, std::span<const Line::Field> declared, const Spot& spot,
                        NamedValues* others) {
  std::vector<const Line::Field*> given(declared.size());
  for (size_t position = 0; auto& field : line.Fields) {
    // Only unnamed fields move the position on. For `box size paint round=.06`, the line `box 2
    // round=.1 Red` gives 2 to `size` and Red to `paint`. A name that isn't declared yields an
    // index past the end.
    size_t index = field.Name.empty() ? position++ : std::ranges::find(declared, field.Name, NameOf) - declared.begin();
    if (index < declared.size()) {
      if (std::exchange(given[index], &field)) line.Refuse(NameOf(declared[index]), "it is given twice");
    } else if (IsCommon(field.Name)) {
      continue;
    } else if (others && !field.Name.empty()) {
      others->emplace_back(field.Name, ReadField(line, field, Around(spot)));
    } else {
      line.Refuse(NameOf(field), fmt::format("there is no such field; it has {}", NamesOf(declared)));
    }
  }

  Scope fields(&_shared);
  for (size_t i = 0; i < declared.size(); ++i) {
    const std::string& name = NameOf(declared[i]);
    if (!given[i] && declared[i].Name.empty()) line.Refuse(name, "it is missing");
    try {
      // A given value is worked out where the line stands, but a default sees only the shared
      // values and the fields before it. So `h=w*2` works if `w` is declared earlier.
      fields.Set(name,
                 given[i] ? given[i]->Formula(Around(spot)) : declared[i].Formula({fields, *spot.HandedDown, _luck}));
    } catch (const BadData& failure) {
      line.Refuse(name, failure.what());
    }
  }
  return fields;
}

}  // namespace workshop
