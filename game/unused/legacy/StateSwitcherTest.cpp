/*
 * Follows the switcher through a log that its pages write to. Each maker creates a new Page, so
 * the order of making, entering and leaving can be read from one string.
 */
#include "game/unused/legacy/StateSwitcher.h"

#include "engine/test/TestGame.h"
#include "game/legacy/maps/UserInterfaceContent.h"

namespace legacy {

namespace {

struct Page final : IState {
  Page(std::string name, std::string& log) : Name(std::move(name)), Log(log) {}
  void Init(const Ref<UserInterfaceContent>&, StateSwitcher&) override { Log += Name + " made, "; }
  void OnEnter() override { Log += Name + " entered, "; }
  void OnExit() override { Log += Name + " left, "; }

  std::string Name;
  std::string& Log;
};

}  // namespace

TEST(StateSwitcher, LeavesAStateForANewOneAndStaysWhereThereIsNone) {
  TestGame game;
  std::string log;
  // The log is captured by reference and must outlive the pages, the name by value as it belongs
  // to this call.
  auto page = [&](const char* name) { return [&log, name]() -> Ref<IState> { return New<Page>(name, log); }; };
  auto map = AddTo(game, New<StateMap>(std::vector<std::pair<std::string, StateMap::StateType>>{{"a", page("a")}}));
  auto setState = New<Command<std::string>>();
  AddTo(game, New<StateSwitcher>(
                  {.GetStateType = [map](auto& id) { return map->GetStateType(id); }, .OnSetState = setState}));
  setState->Execute("a");
  // The lookup throws before OnExit, so the log shows nothing of "b". Asking for "a" again then
  // leaves the old page and makes a new one.
  EXPECT_ANY_THROW(setState->Execute("b"));
  setState->Execute("a");
  EXPECT_EQ(log, "a made, a entered, a left, a made, a entered, ");
  EXPECT_ANY_THROW((StateMap({{"a", page("a")}, {"a", page("b")}})));
}

}  // namespace legacy
