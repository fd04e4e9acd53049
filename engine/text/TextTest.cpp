/*
 * Checks a text as a component of an object in a scene: the room it asks for, its characters and
 * their way into the mesh, its colours and its translation. Each test starts with the word "раз"
 * in the fixture's label and changes it through the component, then reads back sizes, corners or
 * colours.
 */
#include "engine/text/Text.h"

#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "engine/text/StringTables.h"

namespace engine {

namespace {

struct TextTest : testing::Test {
  TextTest() {
    The<World>().ActiveScene().Add(Object);
    Label->SetText("раз");
  }

  // The order matters: the label is made from the object, and the game stands before both.
  TestGame Game;
  Ref<SceneObject> Object = New<SceneObject>("label", New<RectTransform>());
  Ref<Text> Label = Object->AddComponent<Text>();
};

}  // namespace

TEST_F(TextTest, AsksForTheRoomThatItTakes) {
  Vec2 oneLine = Label->PreferredSize();
  EXPECT_EQ(Label->Needs(AxisX).Preferred, oneLine.x);

  Label->SetText("раз раз");
  // Only one word fits into this width. The preferred width still is that of a single line, with
  // the space in it, while the height counts two lines.
  RectOf(*Object).SetSize({oneLine.x, 10});
  EXPECT_GT(Label->Needs(AxisX).Preferred, oneLine.x * 2);
  EXPECT_EQ(Label->Needs(AxisY).Preferred, oneLine.y * 2);
  EXPECT_EQ(Label->Bounds().Size, oneLine * Vec2(1, 2));

  Label->SetText("");
  EXPECT_EQ(Label->Bounds().Size, Vec2(0));
}

TEST_F(TextTest, CharactersCanBeMovedUntilTheTextIsLaidOutAnew) {
  auto& first = Label->Characters()[0];
  // A copy of the corner, since the original is moved below.
  Vec3 place = first.Corners[0];
  uint32_t version = Label->LayoutVersion();
  float before = Label->Mesh().Vertices[0].Position.y;

  for (Vec3& corner : first.Corners) corner.y += 5;
  Label->ShowCharacters();
  // A new opacity only paints the text again, so the moved corners and the layout's version stay.
  Label->SetAlpha(0.5f);
  EXPECT_FLOAT_EQ(Label->Mesh().Vertices[0].Position.y, before + 5);
  EXPECT_EQ(Label->LayoutVersion(), version);

  // The first letter is the same as before, so its old place can be compared.
  Label->SetText("рад");
  EXPECT_EQ(Label->Characters()[0].Corners[0].y, place.y);
  EXPECT_NE(Label->LayoutVersion(), version);
}

TEST_F(TextTest, GradientsTintEachCharacterFromCornerToCorner) {
  Color red{1, 0, 0}, blue{0, 0, 1};
  Label->SetColor({1, 1, 1, 0.5f});
  Label->SetGradient(TextGradient{.TopLeft = red, .TopRight = red, .BottomLeft = blue, .BottomRight = blue});
  for (auto& character : Label->Characters()) {
    // Corner 1 is the upper left and corner 3 the lower right. The label's opacity of 0.5 becomes
    // 128.
    EXPECT_EQ(character.Colors[1], ByteColor(255, 0, 0, 128));
    EXPECT_EQ(character.Colors[3], ByteColor(0, 0, 255, 128));
  }
}

TEST_F(TextTest, OnlyTextsOfScenesAreTranslated) {
  auto& tables = The<StringTables>();
  // This translation appends the locale's name, so three letters and a name of two make five
  // characters. SetText shows its text as it is, which leaves three.
  tables.Translate = [&](const std::string& written) { return written + tables.Locale(); };
  Label->OnFieldsSet();
  EXPECT_EQ(Label->Characters().size(), 5u);

  float english = Label->PreferredSize().x;
  tables.SelectLocale("kk");
  EXPECT_NE(Label->PreferredSize().x, english);

  Label->SetText("раз");
  EXPECT_EQ(Label->Characters().size(), 3u);
}

}  // namespace engine
