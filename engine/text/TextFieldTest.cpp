/*
 * Drives two text fields with taps, letters and keys, and checks their texts and what Finished
 * tells. The fixture plays a frame once the scene is built, and Write and Press play one after
 * their input. Heard collects what Name ends with; Count takes digits.
 */
#include "engine/text/TextField.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

struct TextFieldTest : testing::Test {
  TextFieldTest() {
    auto screen = New<SceneObject>("Screen", New<RectTransform>());
    screen->AddComponent<Canvas>();
    PutIntoScene(screen);
    for (Ref<TextField>* field : {&Name, &Count}) {
      *field = Instantiate(The<Assets>().Load<TextField>("ui/TextField"), &screen->GetTransform());
      // They stand apart, so that a tap on one is a touch elsewhere for the other.
      RectOf(**field).SetAnchoredPosition({0, field == &Name ? 100 : -100});
    }
    Count->Letters = "0123456789";
    AddTo(Game, Name->Finished().Subscribe([this](const std::string& text) { Heard.push_back(text); }));
    Game.Frame();
  }

  void TapOn(const Ref<TextField>& field) { Game.Tap(Vec2(field->GetTransform().Position())); }
  void Write(std::string text) {
    The<Typing>().Write(std::move(text));
    Game.Frame();
  }
  void Press(std::initializer_list<EditKey> keys) {
    for (EditKey key : keys) The<Typing>().Press(key);
    Game.Frame();
  }

  TestGame Game;
  Ref<TextField> Name, Count;
  std::vector<std::string> Heard;
};

}  // namespace

TEST_F(TextFieldTest, TakesWhatIsWrittenOnceItWasTapped) {
  using enum EditKey;
  // No field has begun yet, so this goes nowhere.
  Write("lost");
  TapOn(Name);
  // The line break is dropped. Two steps left put the caret at 2, Backspace leaves "Қла", and the
  // new letter makes it "Қала" again. Home and Delete leave "ала", and End puts the sign behind
  // it.
  Write("Қала\n");
  Press({Left, Left, Backspace});
  Write("а");
  Press({Home, Delete, EditKey::End});
  Write("!");
  EXPECT_TRUE(Heard.empty());
  Press({Enter});
  Write("?");
  EXPECT_EQ(Name->GetText(), "ала!");
  EXPECT_EQ(Name->Label->GetText(), "ала!");
  EXPECT_EQ(Heard, std::vector<std::string>{"ала!"});

  TapOn(Name);
  // Escape brings both letters back, and Finished isn't told a second time.
  Press({Backspace, Backspace, Escape});
  EXPECT_EQ(Name->GetText(), "ала!");
  EXPECT_EQ(Heard.size(), 1);
}

TEST_F(TextFieldTest, OneThatIsWrittenAnewLosesWhatWasThereToTheFirstKey) {
  Count->IsWrittenAnew = true;
  Count->SetText("12");
  TapOn(Count);
  Write("3");
  Write("4");
  EXPECT_EQ(Count->GetText(), "34");

  Press({EditKey::Enter});
  TapOn(Count);
  // Left ends the untouched state, so Backspace takes the 3 before the caret and not the whole 34.
  Press({EditKey::Left, EditKey::Backspace});
  EXPECT_EQ(Count->GetText(), "4") << "who goes to a letter means that one";
  Press({EditKey::Enter});
  TapOn(Count);
  Press({EditKey::Backspace});
  EXPECT_EQ(Count->GetText(), "");
}

TEST_F(TextFieldTest, OnlyOneIsWrittenToAndATouchElsewhereEndsIt) {
  TapOn(Name);
  Write("a");
  // This ends Name, which tells its "a". Of "b2", Count then takes the digit.
  TapOn(Count);
  Write("b2");
  EXPECT_EQ(Heard, std::vector<std::string>{"a"});
  EXPECT_EQ(Count->GetText(), "2");

  // Touches neither field, so the typing has nobody left.
  Game.Tap({5, 5});
  Write("3");
  EXPECT_EQ(Count->GetText(), "2");
  EXPECT_FALSE(The<Typing>().IsActive());
}

TEST_F(TextFieldTest, TheCaretStandsAtTheNextLetter) {
  Name->SetText("il m");
  Name->Begin();
  auto place = [this](std::initializer_list<EditKey> keys) {
    Press(keys);
    return Name->Caret->GetTransform().LocalPosition().x;
  };
  // The caret goes from 4 to 3, before the m, and to 2, before the space, which must have a place
  // of its own.
  float end = place({}), beforeM = place({EditKey::Left}), beforeSpace = place({EditKey::Left});
  EXPECT_GT(end, beforeM);
  EXPECT_GT(beforeM, beforeSpace);
  EXPECT_GT(beforeSpace, place({EditKey::Home}));
}

}  // namespace engine
