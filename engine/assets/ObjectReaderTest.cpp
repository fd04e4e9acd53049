/*
 * Checks that objects read from JSON text get the fields, references and rectangles the data asks
 * for, that a mistake gives one message while the rest is still built, and that copies refer to
 * their own parts. The fixture reads under the name "town.json", puts the result into the active
 * scene and collects log messages. Two small components supply the fields, among them references
 * to a component, an object and a transform.
 */
#include "engine/assets/ObjectReader.h"

#include "engine/assets/Theme.h"
#include "engine/base/Log.h"
#include "engine/canvas/RectTransform.h"
#include "engine/math/Color.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

class Lamp : public Component {
 public:
  void Fields(engine::Fields& f) override {
    f("Light", Light);
    f("Power", Power);
    f("Neighbours", Neighbours);
  }
  // Counting shows that this comes once for a component, not once for each field: the lamp that is
  // given both a colour and neighbours ends at 1.
  void OnFieldsSet() override { ++TimesSet; }

  Color Light;
  float Power = 2;
  std::vector<Ref<Lamp>> Neighbours;
  int TimesSet = 0;
};
COMPONENT(Lamp)

class Street : public Component {
 public:
  void Fields(engine::Fields& f) override {
    f("First", First);
    f("Sign", Sign);
    f("Place", Place);
  }

  Ref<Lamp> First;
  Ref<SceneObject> Sign;
  Ref<Transform> Place;
};
COMPONENT(Street)

struct ObjectReaderTest : testing::Test {
  // The callback writes to `Messages` through `this`, so it has to stop before the members are
  // destroyed, and the body of a destructor runs before that.
  ~ObjectReaderTest() override { Listening->Dispose(); }

  std::vector<Ref<SceneObject>> Read(std::string_view data) {
    auto objects = ObjectReader("town.json").Read(ParseJson(data));
    The<World>().ActiveScene().Add(objects);
    return objects;
  }

  TestGame Game;
  std::vector<std::string> Messages;
  Ref<IDisposable> Listening = Log::Listen([this](const LogEntry& entry) { Messages.push_back(entry.Message); });
};

}  // namespace

TEST_F(ObjectReaderTest, BuildsWhatTheDataDescribes) {
  // Set before reading, as "$Glow" is looked up while the fields are read.
  The<Theme>().Set("Glow", "#FF0000");

  auto objects = Read(R"([
    // The street and its lamps.
    {"name": "Street", "tag": "Main", "layer": "Road",
     "Transform": {"Position": [1, 2, 3], "Angles": [0, 90, 0]},
     "Street": {"First": "Old/Lamp", "Sign": "Sign", "Place": "."},
     "children": [
       {"name": "Lamp", "Lamp": {"Power": 1}},
       {"name": "Old", "active": false, "children": [
         {"name": "Lamp", "Lamp": {"Light": "$Glow", "Neighbours": ["Lamp", null, "Far"], "enabled": false}}]}]},
    {"name": "Sign"},
    {"name": "Far", "Lamp": {}}
  ])");

  ASSERT_THAT(Messages, testing::IsEmpty());
  ASSERT_EQ(objects.size(), 3);
  auto& street = *objects[0];
  auto view = street.GetComponent<Street>();
  auto oldLamp = street.GetTransform().Find("Old/Lamp")->Owner().GetComponent<Lamp>();
  EXPECT_EQ(street.Tag(), "Main");
  EXPECT_EQ(street.Layer(), The<Layers>().Find("Road"));
  EXPECT_EQ(street.GetTransform().LocalPosition(), Vec3(1, 2, 3));
  // The street has two lamps. The path picks the one below `Old`, not the direct child that comes
  // first.
  EXPECT_EQ(view->First, oldLamp);
  // The sign stands beside the street, not below it, and comes later in the data. So the search
  // has to go upwards, and only after all objects exist.
  EXPECT_EQ(view->Sign, objects[1]);
  EXPECT_EQ(view->Place.Get(), &street.GetTransform());
  EXPECT_EQ(oldLamp->Light, (Color{1, 0, 0, 1}));
  EXPECT_EQ(oldLamp->Power, 2) << "what the data leaves out keeps its default";
  EXPECT_EQ(oldLamp->Neighbours[0], oldLamp) << "the search begins with the own object";
  EXPECT_FALSE(oldLamp->Neighbours[1]);
  EXPECT_EQ(oldLamp->Neighbours[2], objects[2]->GetComponent<Lamp>());
  EXPECT_FALSE(oldLamp->IsEnabled());
  // The lamp's object is not switched off itself; that its parent `Old` is suffices.
  EXPECT_FALSE(oldLamp->Owner().IsActiveInScene());
  EXPECT_EQ(oldLamp->TimesSet, 1);
}

TEST_F(ObjectReaderTest, NamesWhatIsWrongAndGoesOnWithoutIt) {
  Game.ExpectError("town.json: A/B");
  struct Case {
    std::string_view Data, Message;
  };
  // Each case becomes the child `B` of `A`, hence the path A/B in the messages. An object `A` does
  // exist when a lamp of that name is looked for, but it has no `Lamp` component, so the search
  // finds nothing.
  for (auto [data, message] : std::initializer_list<Case>{
           {R"({"Lampp": {}})", "A/B: there is no component 'Lampp'"},
           {R"({"Lamp": {"Colour": 1}})", "A/B: Lamp: there is no field 'Colour'"},
           {R"({"Lamp": {"Power": "much"}})", R"(A/B: Lamp.Power: a number was expected, not "much")"},
           {R"({"Lamp": {"Light": "$Glow"}})", "A/B: Lamp.Light: the theme has no 'Glow'"},
           {R"({"Lamp": {"Neighbours": ["Nobody"]}})", R"(A/B: Lamp.Neighbours[0]: there is no Lamp "Nobody")"},
           {R"({"Lamp": {"Neighbours": ["A"]}})", R"(A/B: Lamp.Neighbours[0]: there is no Lamp "A")"},
           {R"({"Lamp": true})", "A/B: Lamp: an object was expected, not true"},
           {R"({"activ": true})", "A/B: there is no field 'activ'"},
           {R"({"active": 1})", "A/B.active: true or false was expected, not 1"},
           {R"({"children": {}})", "A/B: a list of objects was expected, not {}"},
           {R"({"children": [5]})", "A/B: an object was expected, not 5"},
           {R"({"children": [{"template": "none/such"}]})", "A/B: there is no template \"none/such\""},
       }) {
    Messages.clear();
    Json child = ParseJson(data);
    child["name"] = "B";
    // Braces become an object when each item in them is a pair that begins with a string,
    // otherwise a list. `child` is an object itself, so the children form a list.
    auto objects = Read(ToText(Json::array({{{"name", "A"}, {"children", {child, {{"name", "C"}}}}}})));

    // Exactly one message: a mistake must not cause others.
    EXPECT_THAT(Messages, testing::ElementsAre(fmt::format("town.json: {}", message)));
    // `C` comes after the child with the mistake, so finding it shows that reading went on.
    EXPECT_TRUE(objects.at(0)->GetTransform().Find("C")) << data;
  }
}

TEST_F(ObjectReaderTest, WhatNeedsARectangleHasOne) {
  // The canvas and the image need a rectangle themselves, `Below` takes after its parent, and the
  // lamp has no reason for one and gets a plain transform.
  auto objects = Read(R"([{"Canvas": {}, "children": [{"name": "Below"}]}, {"Image": {}}, {"Lamp": {}}])");

  EXPECT_NO_THROW(RectOf(*objects[0]));
  EXPECT_NO_THROW(RectOf(objects[0]->GetTransform().Child(0)));
  EXPECT_NO_THROW(RectOf(*objects[1]));
  EXPECT_THROW(RectOf(*objects[2]), InvalidOperation);
}

TEST_F(ObjectReaderTest, CopiesHaveTheirReferencesAmongThemselves) {
  auto original = Read(R"([{"name": "Street", "Street": {"First": "Lamp", "Sign": "Sign"}, "children": [
    {"name": "Lamp", "tag": "x", "layer": "Road", "active": false, "Lamp": {"Power": 5, "enabled": false}}]},
    {"name": "Sign"}])");

  auto copy = Instantiate(original[0]->GetComponent<Street>());

  ASSERT_TRUE(copy->First);
  // `First` lay within what was copied, so it points to the copied lamp and not to the original.
  EXPECT_EQ(copy->First.Get(), copy->GetTransform().Child(0).Owner().GetComponent<Lamp>().Get());
  EXPECT_EQ(copy->First->Power, 5);
  EXPECT_FALSE(copy->First->IsEnabled());
  EXPECT_FALSE(copy->First->Owner().IsActive());
  EXPECT_EQ(copy->First->Owner().Tag(), "x");
  EXPECT_EQ(copy->Sign, original[1]) << "what was not copied stays shared";
  EXPECT_EQ(copy->Owner().GetScene(), &The<World>().ActiveScene());
}

}  // namespace engine
