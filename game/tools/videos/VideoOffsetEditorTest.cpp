/*
 * Works the editor's scene as a developer would, by pressing buttons, choosing lines and writing
 * into fields, with fake servers that hold a clip and a catalog of two videos. The results are
 * read from the text fields, the pictures, the clipboard and the preferences. Parts are looked up
 * by name each time, so the helpers also work after the scene was opened again, but not before the
 * first `Open`.
 */
#include "engine/assets/SceneLoader.h"
#include "engine/canvas/RawImage.h"
#include "engine/device/Machine.h"
#include "engine/files/PersistentData.h"
#include "engine/files/Preferences.h"
#include "engine/host/Application.h"
#include "engine/scene/World.h"
#include "engine/test/FakeTransport.h"
#include "engine/test/TestGame.h"
#include "engine/test/TestVideo.h"
#include "engine/text/TextField.h"
#include "game/content/video/UrlVideoView.h"
#include "game/tools/controls/Dropdown.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools {

namespace {

struct VideoOffsetEditorTest : testing::Test {
  VideoOffsetEditorTest() {
    // Answers for any video; a test can give another answer for a single one later.
    Servers->Answer(".mp4", ClipOfColors({{240, 60, 50, 255}}));
    Servers->Answer("catalog.json", R"({"buildings": ["balloon", "rocket"]})");
  }

  void Open() {
    The<SceneLoader>().Load("widgets/VideoOffsets");
    Game.Run(0.2f);
  }

  template <class T>
  static Ref<T> Part(std::string_view name) {
    return The<World>().FindNamed(name)->GetComponent<T>();
  }
  void Press(const Ref<ui::quor::UiButton>& button) {
    PointerEvent click;
    button->OnPointerClick(click);
    Game.Run(0.2f);
  }
  void Choose(std::string_view list, std::string_view option) {
    // The list is opened first, so that its lines can be found in the world.
    Press(Part<Dropdown>(list)->Button);
    for (auto& line : The<World>().FindAll<OptionView>()) {
      if (line->Label->GetText() == option) return Press(line->Button);
    }
    FAIL() << option;
  }
  void Write(std::string_view field, std::string text) {
    auto line = Part<TextField>(field);
    // Emptied first, so that the text replaces the old one.
    line->SetText("");
    line->Begin();
    line->OnWritten(text);
    // The editor listens for finished input, so writing alone would change nothing.
    line->End();
    Game.Run(0.2f);
  }
  static std::string Framing() {
    return fmt::format("{} {} {}", Part<TextField>("X")->GetText(), Part<TextField>("Y")->GetText(),
                       Part<TextField>("Zoom")->GetText());
  }
  static const Ref<RawImage>& Frames(std::string_view card) {
    return Part<Transform>(card)->Find("Video")->Owner().GetComponent<content::UrlVideoView>()->Image;
  }
  static std::string Saved() { return The<Preferences>().Text("VideoOffsets"); }

  TestGame Game;
  Ref<FakeTransport> Servers = New<FakeTransport>();
};

}  // namespace

TEST_F(VideoOffsetEditorTest, AFramingIsSeenOnItsCardCopiedAndThereTheNextTime) {
  Open();
  Choose("Size", "large");
  Choose("Videos", "buildings/rocket");
  EXPECT_EQ(Part<TextField>("AssetName")->GetText(), "buildings/rocket");
  // A video that nobody has framed has no shift, but a zoom of 1.
  EXPECT_EQ(Framing(), "0 0 1");
  Write("Zoom", "1.2");
  Write("Y", "-8");
  EXPECT_EQ(Frames("Large")->GetTransform().LocalScale(), Vec3(1.2f));
  // Writing Y sends the zoom along, so both edits must hold together.
  EXPECT_EQ(Frames("Large")->GetTransform().LocalPosition(), Vec3(0, -8, 0));

  Press(Part<ui::quor::UiButton>("Copy"));
  std::string copied = The<Machine>().Clipboard();
  constexpr auto Untouched = R"({"offsetX": 0, "offsetY": 0, "zoom": 1})";
  // Only the large size was edited, yet the other sizes must be there too, untouched.
  EXPECT_EQ(ParseJson(copied), ParseJson(fmt::format(R"({{"buildings/rocket": {{"small": {0}, "medium": {0},
                                     "large": {{"offsetX": 0, "offsetY": -8, "zoom": 1.2}}, "extra": {0}}}}})",
                                                     Untouched)));
  // The number must look as it was written, without the further digits that a float shows when
  // widened to a double.
  EXPECT_THAT(copied, testing::HasSubstr("\"zoom\": 1.2\n"));

  // A pause stores the framings without closing the editor.
  The<Application>().SetPaused(true);
  Game.Frame();
  EXPECT_EQ(Saved(), copied);
  The<Application>().SetPaused(false);
  Write("Zoom", "-");
  // A lone "-" is no number and counts as 0, so the picture shrinks to nothing.
  EXPECT_EQ(Frames("Large")->GetTransform().LocalScale(), Vec3(0));
  Write("Zoom", "2");
  // There was no pause since the zoom became 2, so it must be stored by the end of the former
  // editor.
  Open();
  Choose("Videos", "buildings/rocket");
  // A new editor begins with the small size, which was never edited.
  EXPECT_EQ(Framing(), "0 0 1");
  Choose("Size", "large");
  EXPECT_EQ(Framing(), "0 -8 2");
}

TEST_F(VideoOffsetEditorTest, ASizeThatWasNeverStoredBeginsAnew) {
  // Must be there before `Open`, because the store reads the preferences when it is made. Only the
  // large size is in it, so the small one has to fall back to `Zero`.
  The<Preferences>().Set("VideoOffsets", R"({"buildings/rocket": {"large": {"offsetX": 3, "offsetY": 0, "zoom": 2}}})");
  Open();
  Choose("Videos", "buildings/rocket");
  EXPECT_EQ(Framing(), "0 0 1");
}

TEST_F(VideoOffsetEditorTest, WithoutAReadableCatalogNamesCanBeWritten) {
  Servers->Answer("catalog.json", "<html>");
  Game.ExpectError("parse error");
  Open();
  // Only the first line is left, which stands for no video.
  EXPECT_THAT(Part<Dropdown>("Videos")->Options, testing::ElementsAre("Select Asset"));
  Write("AssetName", "buildings/balloon");
  EXPECT_EQ(Framing(), "0 0 1");
}

TEST_F(VideoOffsetEditorTest, EachSizeKeepsItsFramingThoughItsVideoCannotBeShown) {
  Open();
  Choose("Videos", "buildings/rocket");
  Write("Zoom", "1.5");
  // Without this, the video could still come from the files already downloaded, and the server's
  // failure would not be noticed.
  std::filesystem::remove_all(The<PersistentData>().PathOf("downloads"));
  Servers->Answer("rocket.mp4", "", 500);
  Choose("Size", "medium");
  EXPECT_EQ(Framing(), "0 0 1");
  // Belongs to the medium size, though its video failed to load. The framing of the small one must
  // come back unchanged below.
  Write("X", "7");
  Choose("Size", "small");
  EXPECT_EQ(Framing(), "0 0 1.5");
  // The failed loads were logged as errors, which are expected here.
  Game.TakeErrors();
}

TEST_F(VideoOffsetEditorTest, AVideoThatIsStillOnItsWayComesToTheSizeChosenMeanwhile) {
  Open();
  // Holds the answer back, so that the size changes while the video is on its way.
  Servers->Stall("balloon.mp4");
  Choose("Videos", "buildings/balloon");
  Choose("Size", "medium");
  // Goes through a copy, as an answer may lead to new requests while the loop runs. The change of
  // size asks for the video again, so there can be more than one request to answer.
  for (auto& line : std::vector(Servers->Requests)) {
    if (line->Request().Url.ends_with("balloon.mp4")) line->Answer({.Body = ClipOfColors({{240, 60, 50, 255}})});
  }
  Game.Run(1);
  EXPECT_TRUE(Frames("Medium")->IsEnabled());
  EXPECT_EQ(Frames("Medium")->Alpha(), 1);
  EXPECT_EQ(Framing(), "0 0 1");
}

}  // namespace tools
