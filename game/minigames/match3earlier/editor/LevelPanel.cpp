/*
 * Shows the open level's size, gravity, difficulty and faults, and changes them through
 * LoadBoard::Edit. An edit makes the board send Updated, which calls Refresh, so the fields and
 * arrows follow the level and are not set by the handlers themselves. The text that an edit
 * answers comes back through the board's Message. Play can be clicked only while FaultsOf finds
 * nothing.
 */
#include "game/minigames/match3earlier/editor/LevelPanel.h"

#include "engine/assets/SceneLoader.h"
#include "engine/base/ParseNumber.h"
#include "engine/scene/Register.h"
#include "game/minigames/match3earlier/editor/EditorBrush.h"
#include "game/minigames/match3earlier/editor/FillRandom.h"
#include "game/minigames/match3earlier/editor/NumberField.h"
#include "game/minigames/match3earlier/levels/FaultsOf.h"

namespace minigames::match3earlier {

COMPONENT(LevelPanel)

void LevelPanel::Fields(engine::Fields& f) {
  f("FileName", FileName);
  f("Width", Width);
  f("Height", Height);
  f("Gravity", Gravity);
  f("GravityArrow", GravityArrow);
  f("HardLevel", HardLevel);
  f("HardLevelSwitch", HardLevelSwitch);
  f("FillRandom", FillRandom);
  f("Message", Message);
  f("Faults", Faults);
  f("Play", Play);
  f("PlayGroup", PlayGroup);
  f("TrialScene", TrialScene);
}

void LevelPanel::Init(Ref<LoadBoard> board) {
  _board = std::move(board);
  // Either field applies both sizes, so finishing one of them is enough.
  for (auto& field : {Width, Height}) AddTo(this, field->Finished().Subscribe([this] { ApplySize(); }));
  AddTo(this, Gravity->Clicked().Subscribe([this] { TurnGravity(); }));
  AddTo(this, HardLevel->Clicked().Subscribe([this] {
    _board->Edit([](auto& level) {
      level.IsHardLevel = !level.IsHardLevel;
      return "";
    });
  }));
  AddTo(this, FillRandom->Clicked().Subscribe([this] { FillBoard(); }));
  AddTo(this, Play->Clicked().Subscribe([this] { PlayLevel(); }));
  AddTo(this, _board->Message->Subscribe([this](auto& message) { Message->SetText(message); }));
  AddTo(this, _board->Updated().Subscribe([this] { Refresh(); }));
}

void LevelPanel::Refresh() {
  FileName->SetText(_board->Key());
  ShowFaults();
  // The name and the faults are shown even without a level; the rest keeps what it showed last.
  if (!_board->IsLoaded()) return;
  auto& level = *_board->Level();
  ShowIn(Width, std::to_string(level.Width()));
  ShowIn(Height, std::to_string(level.Height()));
  // It points down by itself.
  GravityArrow->SetLocalAngles({0, 0, match3::DirectionToFloat(level.Gravity)});
  HardLevelSwitch->PlayValue(level.IsHardLevel);
}

void LevelPanel::ShowFaults() {
  // Having no level counts as a fault, too, which keeps Play switched off.
  auto faults = _board->IsLoaded() ? FaultsOf(*_board->Level()) : std::vector<std::string>{"no level is open"};
  for (auto& fault : faults) fault[0] = char(std::toupper(fault[0]));
  Faults->SetText(fmt::format("{}", fmt::join(faults, "\n")));
  constexpr float Faint = 0.4f;
  Play->SetInteractable(faults.empty());
  PlayGroup->Alpha = faults.empty() ? 1 : Faint;
}

void LevelPanel::ApplySize() {
  constexpr int Most = 20;
  auto width = ParseNumber<int>(Width->GetText()), height = ParseNumber<int>(Height->GetText());
  auto fits = [](std::optional<int> size) { return size && *size >= 1 && *size <= Most; };
  _board->Edit([&](BoardSettingsStaticData& level) -> std::string_view {
    // Refused before anything is changed, so 0, 21 or a text that is no number leaves the level as
    // it was. Edit still sends Updated, and Refresh puts the old size back into a field that is
    // not being written in.
    if (!fits(width) || !fits(height)) return "A board has 1 to 20 rows and columns";
    Resize(level, {*width, *height});
    // Edit drops only locked cells that the new board lacks. Here the others go as well.
    _board->Locked.clear();
    return "";
  });
}

void LevelPanel::TurnGravity() {
  _board->Edit([](BoardSettingsStaticData& level) -> std::string_view {
    const IntVec2 directions[] = {Directions::Down, Directions::Left, Directions::Up, Directions::Right};
    auto now = std::ranges::find(directions, level.Gravity) - directions;
    // Right is at 3, and (3 + 1) % 4 leads back to Down at 0. A gravity that is none of the four
    // is found at 4, so it turns to Left.
    level.Gravity = directions[(now + 1) % std::size(directions)];
    return level.Gravity == Directions::Down ? "" : "It is only kept in the file: pieces fall down all the same";
  });
}

void LevelPanel::FillBoard() {
  // The namespace is needed, since FillRandom alone means the button in this class.
  _board->Edit([this](auto& level) { return match3earlier::FillRandom(level, _board->Locked); });
}

void LevelPanel::PlayLevel() {
  // The trial loads the level by its key and not from this board, so the last changes must be in
  // the file first.
  _board->Save();
  The<SceneLoader>().Load(TrialScene);
}

}  // namespace minigames::match3earlier
