/*
 * Reads a shader's text line by line: declarations become properties, blending and order, and
 * everything else goes to the body. Each line of the text leaves exactly one line in the body, so
 * faults found later carry the right number. Programs are made from the body when first asked for
 * and kept for each kind and vertex stage. Property names are numbered in one table for the whole
 * process, which makes comparing ids cheap.
 */
#include "engine/draw/Shader.h"

#include "engine/draw/ShaderParts.h"
#include "engine/draw/ShaderProgram.h"

namespace engine {

namespace {

// Every name that was ever asked for, in the process: the same name is the same number for all.
struct PropertyNames {
  std::unordered_map<std::string, int> Indices;
  // The place of a name here is its number in `Indices`. A deque doesn't move its entries as it
  // grows, so references given out by `PropertyId::Name` stay good.
  std::deque<std::string> Names;
};

PropertyNames& Names() {
  // Made at the first call, so ids that are static constants in other files can be made before
  // `main`.
  static PropertyNames names;
  return names;
}

constexpr std::string_view Blanks = " \t\r";

std::string_view Trim(std::string_view text) {
  auto first = text.find_first_not_of(Blanks);
  return first == text.npos ? std::string_view() : text.substr(first, text.find_last_not_of(Blanks) - first + 1);
}

// Cuts the first word off the text.
std::string_view TakeWord(std::string_view& text) {
  text = Trim(text);
  auto word = text.substr(0, text.find_first_of(Blanks));
  text = Trim(text.substr(word.size()));
  return word;
}

template <class T>
T Choose(std::string_view word, std::initializer_list<std::pair<std::string_view, T>> choices) {
  for (auto& [name, value] : choices) {
    if (name == word) return value;
  }
  // The constructor of `Shader` catches this and adds the shader's name and the line.
  throw ShaderError(fmt::format("'{}' is unknown", word));
}

// Takes one to four numbers with commas between them and leaves the rest at 0: "1, 0.5" gives (1,
// 0.5, 0, 0). An empty text or a comma with no number after it throws.
Vec4 ParseNumbers(std::string_view text) {
  Vec4 numbers{0};
  std::istringstream stream{std::string(text)};
  for (int i = 0; i < 4; ++i) {
    if (i > 0 && !(stream >> std::ws && stream.get() == ',')) break;
    if (!(stream >> numbers[i])) throw ShaderError(fmt::format("'{}' is no list of numbers", text));
  }
  return numbers;
}

}  // namespace

PropertyId::PropertyId(std::string_view name) {
  auto& names = Names();
  // A new name gets the count of names so far, which is where the next line puts it.
  auto [entry, isNew] = names.Indices.try_emplace(std::string(name), int(names.Names.size()));
  if (isNew) names.Names.emplace_back(name);
  _index = entry->second;
}

const std::string& PropertyId::Name() const { return Names().Names[_index]; }

Shader::Shader(std::string name, std::string_view text) : _name(std::move(name)) {
  std::istringstream lines{std::string(text)};
  std::string line;
  for (int number = 1; std::getline(lines, line); ++number) {
    try {
      Take(line);
      // Also after a declaration, which adds no text of its own; this keeps the lines of the body
      // in step.
      _body += '\n';
    } catch (const ShaderError& error) {
      throw ShaderError(fmt::format("{}, line {}: {}", _name, number, error.what()));
    }
  }
}

void Shader::Take(std::string_view line) {
  std::string_view statement = line.substr(0, line.find(';'));
  auto keyword = TakeWord(statement);
  if (keyword == "property") {
    auto kind = TakeWord(statement);
    auto equals = statement.find('=');
    auto value = equals == statement.npos ? std::string_view() : Trim(statement.substr(equals + 1));
    // "property float _Time;" has no equals sign, so the whole rest is the name and the empty
    // value becomes a default of 0.
    DeclareProperty(kind, Trim(statement.substr(0, equals)), value);
  } else if (keyword == "blending") {
    _blending = Choose<Blending>(
        statement, {{"opaque", Blending::Opaque}, {"over", Blending::Over}, {"additive", Blending::Additive}});
  } else if (keyword == "order") {
    _order = int(ParseNumbers(statement).x);
  } else if (keyword == "include") {
    // All on one line, so that the graphics card names the right one when it finds a fault.
    for (auto part : std::views::split(ShaderPart(statement), '\n')) Take({part.begin(), part.end()});
  } else {
    _body += line;
  }
}

void Shader::DeclareProperty(std::string_view kind, std::string_view name, std::string_view value) {
  _properties.push_back({
      .Id = name,
      .Kind = Choose<PropertyKind>(kind, {{"float", PropertyKind::Float},
                                          {"color", PropertyKind::Color},
                                          {"vector", PropertyKind::Vector},
                                          {"texture", PropertyKind::Texture}}),
      .Default = value.empty() ? Vec4(0) : ParseNumbers(value),
  });
}

// The pointer stays good as long as the shader, since properties are added only while it is
// constructed.
const Shader::Property* Shader::Find(PropertyId id) const {
  auto found = std::ranges::find(_properties, id, &Property::Id);
  return found == _properties.end() ? nullptr : &*found;
}

const ShaderProgram& Shader::ProgramFor(ProgramKind kind, const VertexStage& stage) const {
  // When the first program is no longer on the card, all are dropped and made anew as they are
  // needed.
  if (!_programs.empty() && !_programs.front()->IsOnCard()) _programs.clear();
  for (auto& program : _programs) {
    if (program->IsFor(kind, stage)) return *program;
  }
  return *_programs.emplace_back(New<ShaderProgram>(*this, kind, stage));
}

const Shader::Property* Shader::FindFirst(PropertyKind kind) const {
  auto found = std::ranges::find(_properties, kind, &Property::Kind);
  return found == _properties.end() ? nullptr : &*found;
}

}  // namespace engine
