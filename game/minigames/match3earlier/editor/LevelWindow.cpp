/*
 * Keeps one button for each level of the two lists, and rebuilds them when the time of writing of
 * either list changes. Creating, deleting and moving change the lists through LevelFolder and then
 * call Refresh at once, without waiting for the timer. _levels stays in the order of the lists,
 * while sorting and searching only rearrange and hide the buttons. Which level is open is known to
 * LoadBoard alone, and the selection follows its Loaded.
 */
#include "game/minigames/match3earlier/editor/LevelWindow.h"

#include "engine/base/ParseNumber.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/streams/Timers.h"

namespace minigames::match3earlier {

COMPONENT(LevelWindow)

void LevelWindow::Fields(engine::Fields& f) {
  f("List", List);
  f("Buttons", Buttons);
  f("ButtonTemplate", ButtonTemplate);
  f("Search", Search);
  f("Sort", Sort);
  f("SortArrow", SortArrow);
  f("CreateLevel", CreateLevel);
  f("CreateTest", CreateTest);
  f("DeleteLevel", DeleteLevel);
  f("ConfirmDelete", ConfirmDelete);
  f("TransferFrom", TransferFrom);
  f("TransferTo", TransferTo);
  f("TransferType", TransferType);
  f("Transfer", Transfer);
  f("TransferTypeSign", TransferTypeSign);
}

void LevelWindow::Init(Ref<LoadBoard> board) {
  _board = std::move(board);
  auto on = [this](const Ref<ui::quor::UiButton>& button, auto act) { AddTo(this, button->Clicked().Subscribe(act)); };
  on(Sort, [this] { SortByNumber(); });
  on(CreateLevel, [this] { Create(LevelFolder::Levels); });
  on(CreateTest, [this] { Create(LevelFolder::TestLevels); });
  on(DeleteLevel, [this] { ConfirmDelete->Owner().SetActive(!ConfirmDelete->Owner().IsActive()); });
  on(ConfirmDelete, [this] { Delete(); });
  on(Transfer, [this] { MoveLevel(); });
  on(TransferType, [this] {
    bool isSwap = _transferType == LevelTransferType::Swap;
    // isSwap tells what the type was until now, so the sign after it shows the new one.
    _transferType = isSwap ? LevelTransferType::MoveAfterFromTo : LevelTransferType::Swap;
    TransferTypeSign->SetText(isSwap ? "→" : "⇄");
  });
  AddTo(this, Search->Changed().Subscribe([this] { Arrange(); }));
  AddTo(this, _board->Loaded().Subscribe([this] { ShowSelected(); }));

  constexpr double Pause = 0.5;
  AddTo(this, Interval(Pause, TimeKind::Real).Subscribe([this] { Refresh(); }));
  // Fills _levels, in which the level to open is looked for next.
  Refresh();
  // Where the designer was last, or else the first.
  auto last = std::ranges::find(_levels, LoadBoard::LastKey(), &LevelButton::Key);
  if (!_levels.empty()) Open(last == _levels.end() ? _levels.front().Key : last->Key);
}

void LevelWindow::Refresh() {
  auto& folder = _board->Folder();
  std::pair writtenAt(folder.WrittenAt(LevelFolder::Levels), folder.WrittenAt(LevelFolder::TestLevels));
  // The new times are kept before the lists are read. A list that can't be read is therefore not
  // tried twice a second, but only when one of the two files changes again.
  if (std::exchange(_writtenAt, writtenAt) == writtenAt) return;
  for (auto& level : std::exchange(_levels, {})) {
    level.View->Owner().SetActive(false);
    level.View->Owner().Destroy();
  }
  // One Try for each list, so that a broken one doesn't keep the other from being shown.
  for (auto* list : {LevelFolder::Levels, LevelFolder::TestLevels}) Try([&] { FillButtons(list); });
  // New buttons know nothing yet of the order, the search or the selection.
  Arrange();
  ShowSelected();
}

void LevelWindow::FillButtons(const std::string& list) {
  // Each list counts from 1, so a number alone doesn't tell a level from a test level.
  int number = 0;
  auto levels = _board->Folder().ReadList(list);
  for (auto& key : levels->Levels) {
    LevelButton level{key, ++number, list == LevelFolder::TestLevels, Instantiate(ButtonTemplate, Buttons.Get())};
    level.View->Sign->SetText(fmt::format("{}Level_{:02}", level.IsTest ? "test_" : "", number));
    // The key is copied, because the list it comes from is gone by the time of the click. The
    // subscription belongs to the button and ends with it.
    AddTo(level.View, level.View->Button->Clicked().Subscribe([this, key] { _board->Load(key); }));
    _levels.push_back(level);
  }
}

void LevelWindow::Arrange() {
  // A copy is sorted, since Delete finds the neighbour of a level by its place in _levels.
  auto shown = _levels;
  if (_lowToHigh) {
    // Equal numbers are decided by IsTest, which is not negated: with levels 1 and 2 and one test
    // level, high to low gives 2, 1, test 1.
    auto rank = [this](auto& level) { return std::pair(*_lowToHigh ? level.Number : -level.Number, level.IsTest); };
    std::ranges::sort(shown, {}, rank);
  }
  for (auto& level : shown) {
    // Sending them to the end one after the other leaves them in the order of the copy.
    level.View->GetTransform().MoveToLastSibling();
    level.View->Owner().SetActive(CanShow(level));
  }
}

// "test" shows those for tests, and "test3" those of them with a 3 in their number.
bool LevelWindow::CanShow(const LevelButton& button) const {
  std::string search = Search->GetText(), number = std::to_string(button.Number);
  // An empty search is found in any number and so shows all. "1" shows 1, 10 and 21.
  if (search.find("test") == std::string::npos) return number.find(search) != std::string::npos;
  std::erase_if(search, [](char letter) { return letter < '0' || letter > '9'; });
  return button.IsTest && number.find(search) != std::string::npos;
}

void LevelWindow::ShowSelected() {
  ConfirmDelete->Owner().SetActive(false);
  for (auto& level : _levels) level.View->SetSelected(level.Key == _board->Key());
}

void LevelWindow::Open(const std::string& key) {
  _board->Load(key);
  auto level = std::ranges::find(_levels, key, &LevelButton::Key);
  if (level == _levels.end()) return;
  // Buttons that were just made have no place until the layout is built, and the next lines
  // measure it.
  Buttons->RebuildLayout();
  // As far down the list as down its window, so that the first and the last are seen whole, too.
  auto& row = RectOf(*level->View);
  // down is how far the top of the row lies below the origin of the list.
  float height = row.Size().y, down = -row.LocalPosition().y - row.GetRect().Center().y - height / 2;
  // 1 is the top of the list. With a list of 1000, a row of 50 and 475 above it, this is 1 - 475 /
  // 950 = 0.5. The lower bound of 1 keeps a list with a single row from dividing by zero.
  List->SetNormalizedPosition(1 - down / std::max(Buttons->Size().y - height, 1.0f), AxisY);
}

void LevelWindow::SortByNumber() {
  constexpr float Down = 90, Up = 270;
  // The first click gives high to low, and later ones turn it round. The order of the lists
  // doesn't come back.
  _lowToHigh = !_lowToHigh.value_or(true);
  SortArrow->SetLocalAngles({0, 0, *_lowToHigh ? Up : Down});
  Arrange();
}

void LevelWindow::Create(const std::string& list) {
  Try([&] {
    auto key = _board->Folder().CreateLevel(list);
    // It would not be seen otherwise.
    Search->SetText("");
    // Open scrolls to the button of the new level, which must exist by then.
    Refresh();
    Open(key);
  });
}

void LevelWindow::Delete() {
  auto level = std::ranges::find(_levels, _board->Key(), &LevelButton::Key);
  if (level == _levels.end()) return;
  // Counted within its own list: the only test level has to stay, however many others there are.
  bool isLast = std::ranges::count(_levels, level->IsTest, &LevelButton::IsTest) == 1;
  if (isLast) return _board->Message->Set("The game needs one level at least");
  // Refresh replaces _levels, after which the iterator is no longer valid; the index is.
  size_t index = size_t(level - _levels.begin());
  Try([&] {
    _board->Folder().DeleteLevel(level->IsTest ? LevelFolder::TestLevels : LevelFolder::Levels, level->Key);
    Refresh();
    // The level that moved up into the gap is opened, or the new last one: of five, deleting index
    // 4 opens index 3.
    Open(_levels.at(std::min(index, _levels.size() - 1)).Key);
  });
}

void LevelWindow::MoveLevel() {
  // The first ones teach.
  constexpr int Fixed = 3;
  auto from = ParseNumber<int>(TransferFrom->GetText()), to = ParseNumber<int>(TransferTo->GetText());
  if (!from || !to) return _board->Message->Set("Write the numbers of two levels");
  TransferFrom->SetText("");
  TransferTo->SetText("");
  Try([&] {
    auto levels = _board->Folder().ReadList(LevelFolder::Levels);
    auto isFixed = [](int number) { return number >= 1 && number <= Fixed; };
    if (isFixed(*from) || isFixed(*to)) {
      return _board->Message->Set(fmt::format("You cannot change the sequence of the first {} levels", Fixed));
    }
    auto isThere = [&](int number) { return number >= 1 && number <= levels->Length(); };
    if (!isThere(*from) || !isThere(*to)) return _board->Message->Set("There is no such level");
    bool isSwap = _transferType == LevelTransferType::Swap;
    // Designers count from 1, the list from 0.
    isSwap ? levels->Swap(*from - 1, *to - 1) : levels->MoveAfter(*from - 1, *to - 1);
    _board->Folder().WriteList(LevelFolder::Levels, levels);
    Refresh();
  });
}

void LevelWindow::Try(const std::function<void()>& act) {
  try {
    act();
  } catch (const std::exception& failure) {
    _board->Message->Set(failure.what());
  }
}

}  // namespace minigames::match3earlier
