/*
 * Runs the lines of a recipe and gathers what they say in one Toy. Build teaches the interpreter
 * the words for shapes and those for cards, pieces, markers, facts and settings, the latter bound
 * to methods of the builder. Lines nest, so `_piece` and `_object` tell what the current line
 * stands in: AddPiece and AddObject set them, run the children and put the old value back. Shapes
 * and cards go to the current piece, components and routes to the current object.
 */
#include "workshop/models/ToyBuilder.h"

#include "workshop/models/Painting.h"
#include "workshop/models/ShapeWords.h"
#include "workshop/script/Interpreter.h"

namespace workshop {

using namespace engine;

namespace {

constexpr std::string_view Styles = "glow=none ground=no occludes=none detail=1 step=.3";

// The same for a model on every machine, so that its luck is.
uint32_t SeedOf(std::string_view key) {
  // Taken as unsigned bytes, since `char` is signed on some machines, and overflow wraps. "ab"
  // gives 97 * 31 + 98 = 3105.
  return std::accumulate(key.begin(), key.end(), 0u, [](uint32_t seed, uint8_t c) { return seed * 31 + c; });
}

Json JsonOf(const Value& value) { return value.ToJson(); }

// "Style.Rate" is the field Rate of the record Style.
void SetField(Json& record, std::string_view path, const Value& value) {
  size_t dot = path.find('.');
  // Splits at the first dot only, so "A.B.C" goes down through two records, which are made if they
  // aren't there yet.
  if (dot != path.npos) return SetField(record[path.substr(0, dot)], path.substr(dot + 1), value);
  record[path] = value.ToJson();
}

class ToyBuilder {
 public:
  Toy Build(const Recipe& recipe, float fine, float slack) {
    _toy.Key = recipe.Key;
    _toy.Objects.front().Name = std::filesystem::path(recipe.Key).filename();
    // `_piece` is read when a shape is made, not now, so the shape lands in the piece whose
    // children are running.
    auto words =
        ShapeWords([this](const Call& call, const Shape& shape) { Paint(shape, call, _piece, _toy.Sculpture); });
    auto teach = [&](std::string_view declaration, void (ToyBuilder::*run)(const Call&)) {
      words.push_back({declaration, std::bind_front(run, this)});
    };
    teach("card picture width tint=#FFFFFF", &ToyBuilder::AddCard);
    teach("pool radius=1.6 tint=#FFC86E", &ToyBuilder::AddPool);
    teach("piece name axis=none spin=0 swing=0 slide=0 period=4 phase=0", &ToyBuilder::AddPiece);
    teach("marker name below=none others", &ToyBuilder::AddMarker);
    teach("among component list", &ToyBuilder::AddToList);
    teach("route component field path round=0 smooth=0", &ToyBuilder::AddRoute);
    teach("with component others", &ToyBuilder::AddComponent);
    teach("facts others", &ToyBuilder::AddFacts);
    teach("listed list others", &ToyBuilder::AddListedFacts);
    teach(
        "settings catalog=none turns=none floor=none shadow=none standIn=none tappable=none shop=none pose=none "
        "clip=none budget=none cells=none lightmap=none points=none",
        &ToyBuilder::ChangeSettings);
    std::string styles = fmt::format(R"({} fine={} slack={} self="{}")", Styles, fine, slack, recipe.Key);
    Interpreter(*recipe.Parts, std::move(words), styles, SeedOf(recipe.Key)).Run(recipe.Lines);
    // The toy is moved out, so a builder is good for one Build.
    return std::move(_toy);
  }

 private:
  void AddCard(const Call& call) {
    // The length of the x axis is the scale, so a card in a group twice as large is twice as wide.
    float width = call.Number("width") * glm::length(Vec3(call.Place[0]));
    _toy.Cards.push_back(
        {call.Text("picture"), call.Place[3], width, _piece, ToBytes(call.Read("tint", &Value::Color))});
  }

  void AddPool(const Call& call) {
    _toy.Lamps.push_back({call.Place[3], call.Number("radius"), ToBytes(call.Read("tint", &Value::Color))});
  }

  void AddPiece(const Call& call) {
    Toy::Piece piece{.Part = {call.Text("name"), _piece, call.Place[3]}};
    // `_piece` is a byte with 0 taken by the model, so MostParts can't go beyond 255.
    if (_toy.Pieces.size() == ModelData::MostParts) call.Line.Refuse("", "the model has too many");
    // Movements name their piece by its path, so two with the same parent must differ. Below
    // another parent a name may come again.
    auto isTwin = [&](auto& other) { return other.Part.Parent == _piece && other.Part.Name == piece.Part.Name; };
    if (std::ranges::any_of(_toy.Pieces, isTwin)) {
      call.Line.Refuse("name", fmt::format("the one beside it is named '{}', too", piece.Part.Name));
    }
    if (call.Is("axis")) piece.Axis = AxisOf(call);
    if (call.Is("spin") || call.Is("swing") || call.Is("slide")) AddMovement(call, piece);
    _toy.Pieces.push_back(piece);

    // Pieces count from 1, as 0 is the model itself. The size of the list after the push is the
    // number of the new one.
    uint8_t outer = std::exchange(_piece, _toy.Pieces.size());
    // The index that AddObject is about to fill. It is noted before the children run, as pieces
    // among them look up their parent here.
    _objectsOfPieces.push_back(_toy.Objects.size());
    // Only moved to its pivot and not turned, so its axis and slide are told in the model's
    // directions. Its parent is the outer piece, even when a marker stands between them.
    AddObject(call, {piece.Part.Name, _objectsOfPieces[outer], glm::translate(Mat4(1), piece.Part.Pivot)});
    _piece = outer;
  }

  static Vec3 AxisOf(const Call& call) {
    Vec3 axis = glm::mat3(call.Place) * call.Read("axis", &Value::Triple);
    if (axis == Vec3(0)) call.Line.Refuse("axis", "it has no direction");
    // What is mirrored turns the other way round.
    return glm::normalize(axis) * glm::sign(glm::determinant(call.Place));
  }

  std::string PathOf(const ModelPart& part) const {
    return part.Parent ? PathOf(_toy.Pieces[part.Parent - 1].Part) + "/" + part.Name : part.Name;
  }

  void AddMovement(const Call& call, const Toy::Piece& piece) {
    // What only slides needs no axis and gets the upward one below.
    if (!piece.Axis && (call.Is("spin") || call.Is("swing"))) call.Line.Refuse("axis", "it is missing");
    _toy.Objects.front().Data["Clockwork"]["Movements"].push_back({
        {"Part", PathOf(piece.Part)},
        {"Axis", JsonOf(piece.Axis.value_or(Vec3(0, 1, 0)))},
        {"Spin", JsonOf(call.Number("spin"))},
        {"Swing", JsonOf(call.Number("swing"))},
        {"Slide", JsonOf(glm::mat3(call.Place) * call.Read("slide", &Value::Point))},
        {"Period", JsonOf(call.Number("period"))},
        {"Phase", JsonOf(call.Number("phase"))},
    });
  }

  void AddMarker(const Call& call) {
    Toy::Object marker{call.Text("name"), call.Is("below") ? ObjectBelow(call) : _object, call.Place};
    for (auto& [name, value] : call.Others) SetField(marker.Data, name, value);
    AddObject(call, std::move(marker));
  }

  int ObjectBelow(const Call& call) const {
    // Finds the first of that name, with pieces and the model itself included. A marker that was
    // listed has its number by then: "Lane1", not "Lane".
    auto found = std::ranges::find(_toy.Objects, call.Text("below"), &Toy::Object::Name);
    if (found == _toy.Objects.end()) call.Line.Refuse("below", "no marker before it has this name");
    return found - _toy.Objects.begin();
  }

  // References go by name, so markers that are listed get a number each.
  void AddToList(const Call& call) {
    if (_object == 0) call.Line.Refuse("", "it can only stand below a marker");
    std::string& name = _toy.Objects[_object].Name;
    // Counts by the name without its number, and only the first time, so a marker in two lists
    // keeps one name. Two "Lane" markers become "Lane1" and "Lane2".
    if (_numbered.insert(_object).second) name += std::to_string(++_namesakes[name]);
    _toy.Objects.front().Data[call.Text("component")][call.Text("list")].push_back(name);
  }

  void AddRoute(const Call& call) {
    Json& points = _toy.Objects[_object].Data[call.Text("component")][call.Text("field")];
    for (Vec3 point : PointsAlongPath(call)) points.push_back(JsonOf(point));
  }

  void AddObject(const Call& call, Toy::Object object) {
    _toy.Objects.push_back(std::move(object));
    // Kept as an index, as the children may add objects and so move the whole list in memory.
    int outer = std::exchange(_object, _toy.Objects.size() - 1);
    call.RunChildren();
    _object = outer;
  }

  void AddComponent(const Call& call) {
    Json& component = _toy.Objects[_object].Data[call.Text("component")];
    // A component without fields must still show up in the template.
    if (component.is_null()) component = Json::object();
    for (auto& [name, value] : call.Others) SetField(component, name, value);
  }

  void AddFacts(const Call& call) {
    for (auto& [name, value] : call.Others) SetField(_toy.Facts, name, value);
  }

  void AddListedFacts(const Call& call) {
    Json record = Json::object();
    for (auto& [name, value] : call.Others) SetField(record, name, value);
    _toy.Facts[call.Text("list")].push_back(std::move(record));
  }

  void ChangeSettings(const Call& call) {
    auto change = [&](std::string_view field, auto& setting, auto reader) {
      // What a line leaves out stays as it was, so several `settings` lines add up.
      if (!call[field].IsNone()) setting = call.Read(field, reader);
    };
    change("catalog", _toy.Wanted.Catalog, &Value::Text);
    change("turns", _toy.Wanted.Turns, &Value::IsTrue);
    change("floor", _toy.Wanted.Floor, &Value::Number);
    change("shadow", _toy.Wanted.Shadow, &Value::Count);
    change("standIn", _toy.Wanted.HasStandIn, &Value::IsTrue);
    change("tappable", _toy.Wanted.IsTappable, &Value::IsTrue);
    change("shop", _toy.Wanted.IsInShop, &Value::IsTrue);
    change("clip", _toy.Wanted.Clip, &Value::Color);
    change("pose", _toy.Wanted.Pose, &Value::Number);
    change("cells", _toy.Wanted.Cells, &Value::Pair);
    change("lightmap", _toy.Wanted.Lightmap, &Value::Number);
    change("points", _toy.Wanted.Points, &Value::Number);
    change("budget", _toy.Wanted.MostTriangles, &Value::Count);
  }

  Toy _toy;
  uint8_t _piece = 0;
  int _object = 0;
  // The index of the object of each piece, by the piece's number. Entry 0 is the model.
  std::vector<int> _objectsOfPieces{0};
  std::set<int> _numbered;
  std::map<std::string, int> _namesakes;
};

}  // namespace

Toy BuildToy(const Recipe& recipe, float fine, float slack) { return ToyBuilder().Build(recipe, fine, slack); }

}  // namespace workshop
