/*
 * Tests the inspector, the field values behind it and the dropdown, all on a loaded scene that is
 * moved on frame by frame. `Row` finds a row by its label, while `Write` and `Press` stand in for
 * the user. The checks look both at the inspected component and at what the row shows afterwards.
 */
#include "game/tools/controls/Inspector.h"

#include "engine/assets/SceneLoader.h"
#include "engine/canvas/Image.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "engine/text/TextField.h"
#include "game/tools/controls/Dropdown.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools {

struct InspectorTest : testing::Test {
  InspectorTest() {
    The<SceneLoader>().Load("widgets/Inspector");
    game.Frame();
    game.Frame();
  }

  Ref<InspectorRow> Row(std::string_view name) {
    for (auto& row : The<World>().FindAll<InspectorRow>()) {
      if (row->Label->GetText() == name) return row;
    }
    return {};
  }

  // The row listens to `Finished`, so writing has to be begun and ended around the text. The frame
  // after it lets `Show` bring back the value that the field really has.
  void Write(const Ref<InspectorRow>& row, std::string_view text) {
    row->Field->Begin();
    row->Field->OnWritten(std::string(text));
    row->Field->End();
    game.Frame();
  }

  static void Press(const Ref<ui::quor::UiButton>& button) {
    PointerEvent click;
    button->OnPointerClick(click);
  }

  TestGame game;
};

TEST_F(InspectorTest, WhatIsWrittenIsThereAndWhatChangesIsSeen) {
  auto radius = Row("CornerRadius");
  auto inspector = The<World>().Find<Inspector>();
  auto sign = inspector->On->GetComponent<Image>();
  EXPECT_EQ(radius->Field->GetText(), "24");
  Write(radius, "0");
  EXPECT_EQ(radius->Field->GetText(), "0");
  // "x" is refused and `_shown` is cleared, so the next `Show` puts "0" back into the line.
  Write(radius, "x");
  EXPECT_EQ(radius->Field->GetText(), "0") << "What is no number must change nothing";

  auto touched = Row("IsRaycastTarget");
  Press(touched->Button);
  // No frame is needed between, as the click writes to the component directly.
  EXPECT_FALSE(sign->IsRaycastTarget);

  // Whatever becomes of this text, the row must still follow the colour that is set by code
  // afterwards.
  Write(Row("Color"), "zz");
  sign->SetColor({1, 0, 0, 1});
  game.Frame();
  EXPECT_TRUE(Row("Color")->Field->GetText().starts_with("#FF0000")) << Row("Color")->Field->GetText();
}

TEST_F(InspectorTest, APointIsWrittenAsItsNumbers) {
  auto object = New<SceneObject>("Thing");
  object->GetTransform().SetLocalPosition({1, 2.5f, 3});
  for (auto& value : FieldValue::Of(&object->GetTransform())) {
    if (value.Name() != "Position") continue;
    EXPECT_EQ(value.Text(), "1, 2.5, 3");
    EXPECT_TRUE(value.Set("4, 5, 6.5"));
    // Two numbers do not fit three parts and are refused before anything is written, so the check
    // below still finds 4, 5, 6.5.
    EXPECT_FALSE(value.Set("4, 5"));
  }
  EXPECT_EQ(object->GetTransform().LocalPosition(), Vec3(4, 5, 6.5f));
}

TEST_F(InspectorTest, ADropdownTellsWhatWasChosenOnce) {
  auto dropdown = The<World>().Find<Dropdown>();
  std::vector<int> chosen;
  auto listening = dropdown->Changed().Subscribe([&](int index) { chosen.push_back(index); });
  auto choose = [&](size_t index) {
    Press(dropdown->Button);
    game.Frame();
    auto options = The<World>().FindAll<OptionView>();
    Press(options.at(index)->Button);
    game.Frame();
    EXPECT_FALSE(The<World>().Find<OptionsView>());
  };
  choose(2);
  // The same choice again is no change: two choices of 2 must leave a single 2 in `chosen`.
  choose(2);
  EXPECT_EQ(chosen, std::vector{2});
  EXPECT_EQ(dropdown->Label->GetText(), dropdown->Options[2]);
  listening->Dispose();
}

}  // namespace tools
