/*
 * Tests the library of assets with files that the tests write into the folder for persistent data,
 * which the fixture adds to the library. Small types that count their instances show when
 * something is really gone. A listener gathers what is logged, since a broken field is told there
 * while the rest of the asset still loads.
 */
#include "engine/assets/Assets.h"

#include "engine/assets/SceneLoader.h"
#include "engine/base/Log.h"
#include "engine/canvas/ListScroller.h"
#include "engine/files/File.h"
#include "engine/files/PersistentData.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

// Counts its instances, those in templates too, and can refer to another wheel, so that tests can
// build circles.
class Wheel : public Component {
 public:
  Wheel() { ++Count; }
  ~Wheel() override { --Count; }

  static inline int Count = 0;

  void Fields(engine::Fields& f) override {
    f("Spokes", Spokes);
    f("Rim", Rim);
    f("Opposite", Opposite);
  }

  int Spokes = 0;
  std::string Rim = "steel";
  Ref<Wheel> Opposite;
};
COMPONENT(Wheel)

// Counts how many of them there are.
class Sound : public Object {
 public:
  Sound() { ++Count; }
  ~Sound() override { --Count; }

  static inline int Count = 0;
};
// One key fails and one finds nothing, which the library must tell apart: the first passes its own
// failure on, the second becomes `MissingAsset`.
Ref<Sound> LoadSound(std::string_view key) {
  if (key == "noise") throw Failure("noise.ogg is broken");
  return key == "silence" ? nullptr : New<Sound>();
}
ASSET(Sound, LoadSound)

class Settings : public Object {
 public:
  void Fields(engine::Fields& f) {
    f("Speed", Speed);
    f("Fallback", Fallback);
    f("Horn", Horn);
  }

  float Speed = 1;
  Ref<Settings> Fallback;
  Ref<Sound> Horn;
};
RECORD(Settings)

struct AssetsTest : testing::Test {
  AssetsTest() { Library.AddFolder(The<PersistentData>().Folder()); }
  // The listener writes to `Messages`, so it is stopped before the members are destroyed.
  ~AssetsTest() override { Listening->Dispose(); }

  void Write(std::string_view path, std::string_view data) { WriteFile(The<PersistentData>().PathOf(path), data); }

  TestGame Game;
  Assets& Library = The<Assets>();
  std::vector<std::string> Messages;
  Ref<IDisposable> Listening = Log::Listen([this](const LogEntry& entry) { Messages.push_back(entry.Message); });
};

}  // namespace

TEST_F(AssetsTest, AreSharedWhileSomeoneRefersToThem) {
  auto horn = Library.Load<Sound>("horn");
  EXPECT_EQ(Library.Load<Sound>("horn"), horn);
  // Nobody keeps the bell, so only the library refers to it when the unused ones are unloaded.
  Library.Load<Sound>("bell");
  EXPECT_EQ(Sound::Count, 2);

  Library.UnloadUnused();
  EXPECT_EQ(Sound::Count, 1);

  EXPECT_FALSE(Library.Find<Sound>("silence"));
  EXPECT_THROW(Library.Load<Sound>("silence"), MissingAsset);
  EXPECT_THROW(Library.Load<Settings>("../secret"), ArgumentError);
}

TEST_F(AssetsTest, RecordsComeFromFiles) {
  Game.ExpectError("slow.json");
  Write("config/fast.json", R"({"Speed": 9, "Fallback": "config/slow"})");
  // Two fields are faulty here, a `Horn` that can't be loaded and an unknown `Sped`; each costs
  // one message, and `Speed` between them is still read.
  Write("config/slow.json", R"({"Horn": "noise", "Speed": 0.5, "Sped": 2})");

  auto fast = Library.Load<Settings>("config/fast");

  EXPECT_EQ(fast->Speed, 9);
  EXPECT_EQ(fast->Fallback->Speed, 0.5);
  EXPECT_THAT(Messages, testing::ElementsAre(testing::EndsWith("config/slow.json: Horn: noise.ogg is broken"),
                                             testing::EndsWith("config/slow.json: there is no field 'Sped'")));
}

TEST_F(AssetsTest, ACopyOfATemplateCanBeChangedWhereItIsUsed) {
  Write("templates/cart.json", R"({"name": "Cart", "children": [
    {"name": "Left", "Wheel": {"Spokes": 8, "Rim": "gold", "Opposite": "Right"}},
    {"name": "Right", "Wheel": {"Spokes": 8}}]})");
  // Children are matched by name: `Left` is there in the cart and gets changed, `Spare` is not and
  // comes third.
  Write("templates/bus.json", R"({"name": "Bus", "template": "cart", "children": [
    {"name": "Left", "active": false, "Wheel": {"Spokes": 5}},
    {"name": "Spare", "Wheel": {"Opposite": "Left"}}]})");

  auto bus = Library.Load<SceneObject>("bus");

  ASSERT_THAT(Messages, testing::IsEmpty());
  ASSERT_EQ(bus->GetTransform().ChildCount(), 3);
  auto wheel = [&](int index) { return bus->GetTransform().Child(index).Owner().GetComponent<Wheel>(); };
  EXPECT_EQ(wheel(0)->Spokes, 5);
  EXPECT_EQ(wheel(0)->Rim, "gold");
  // The reference leads to the bus's own right wheel, not to the one in the cart.
  EXPECT_EQ(wheel(0)->Opposite, wheel(1));
  EXPECT_FALSE(wheel(0)->Owner().IsActive());
  EXPECT_EQ(wheel(2)->Opposite, wheel(0));
  // Changing the copy has left the template itself at 8.
  EXPECT_EQ(Library.Load<SceneObject>("cart")->GetTransform().Child(0).Owner().GetComponent<Wheel>()->Spokes, 8);
}

TEST_F(AssetsTest, ATemplateThatIsReferredToCannotBeChangedThere) {
  Game.ExpectError("bus.json");
  Write("templates/spare.json", R"({"Wheel": {"Spokes": 8}})");
  // Here the template is only referred to, not copied, so a change would reach all who share it;
  // it is told as an error and `Spokes` stays 8.
  Write("templates/bus.json",
        R"({"name": "Bus", "Wheel": {"Opposite": {"template": "spare", "Wheel": {"Spokes": 5}}}})");

  auto bus = Library.Load<SceneObject>("bus");

  EXPECT_EQ(bus->GetComponent<Wheel>()->Opposite->Spokes, 8);
  EXPECT_THAT(Messages, testing::ElementsAre(testing::EndsWith(
                            "Bus: Wheel.Opposite: a template that is referred to can't be changed by 'Wheel'")));
}

TEST_F(AssetsTest, ATemplateStaysAsLongAsAPartOfItIsReferredTo) {
  Write("templates/cart.json", R"({"name": "Cart", "children": [
    {"name": "Left", "Wheel": {"Opposite": "Right"}}, {"name": "Right", "Wheel": {"Opposite": "Left"}}]})");
  // The wheels refer to each other, so their reference counts alone would never fall to zero.
  auto cart = Library.Load<SceneObject>("cart");
  auto wheel = cart->GetTransform().Child(1).Owner().GetComponent<Wheel>();
  // From here on only a wheel is held from outside, and that must keep the whole template.
  cart = nullptr;
  Library.UnloadUnused();
  ASSERT_TRUE(wheel);
  EXPECT_EQ(&wheel->GetTransform().Parent()->Owner(), Library.Load<SceneObject>("cart").Get());

  int parts = Wheel::Count;
  wheel = nullptr;
  Library.UnloadUnused();
  Game.Frame();
  EXPECT_EQ(Wheel::Count, parts - 2);
}

TEST_F(AssetsTest, BrokenOnesAreToldWithTheirFile) {
  Game.ExpectError("endless.json");
  Game.ExpectError("twice.json");
  // A comma is missing after the name. The parser notices it at the end of "active", which with
  // its quotes fills columns 3 to 10 of the third line.
  Write("templates/broken.json", "{\n  \"name\": \"Broken\"\n  \"active\": true\n}");
  // The child asks for the very template that is being loaded; that is told as an error, and the
  // template loads all the same.
  Write("templates/endless.json", R"({"name": "Endless", "children": [{"template": "endless"}]})");
  Write("templates/twice.json", R"({"name": "A", "Wheel": {"Rim": "gold"}, "children": [{"name": "B"}], "Wheel": {}})");

  try {
    Library.Load<SceneObject>("broken");
    FAIL();
  } catch (const BadData& failure) {
    EXPECT_THAT(failure.what(), testing::HasSubstr("templates/broken.json: parse error at line 3, column 10"));
  }
  EXPECT_TRUE(Library.Load<SceneObject>("endless"));
  EXPECT_TRUE(Library.Load<SceneObject>("twice"));
  EXPECT_THAT(Messages, testing::ElementsAre(testing::EndsWith("Endless: 'endless' is a part of itself"),
                                             testing::HasSubstr("templates/twice.json: 'Wheel' stands twice")));
}

TEST_F(AssetsTest, TheGameOutlivesHostileScenes) {
  std::string opening, closing;
  // Both strings grow in each pass, which gives 20,000 levels of children, far more than the 256
  // that are allowed.
  for (int i = 0; i < 20'000; ++i) opening += R"({"children": [)", closing += "]}";
  Write("scenes/abyss.json", opening + closing);
  Write("templates/list.json", R"({"name": "List", "ListScroller": {"Direction": 375}})");
  Game.ExpectError("ListScroller.Direction: one of AxisX, AxisY was expected, not 375");

  auto loading = The<SceneLoader>().Load("abyss");
  Game.Frame();

  EXPECT_THAT([&] { loading.Result(); },
              testing::ThrowsMessage<BadData>(testing::EndsWith("abyss.json: more than 256 levels")));
  // 375 names no axis, so it is told as an error and the list still loads.
  EXPECT_EQ(Library.Load<ListScroller>("list")->Direction, AxisY);
  EXPECT_FALSE(Library.FindFile(std::string(5000, 'x'))) << "no file can have such a name";
}

}  // namespace engine
