#pragma once

#include "engine/assets/Assets.h"
#include "engine/streams/Collection.h"
#include "game/content/TemplateContent.h"
#include "game/minigames/frame/screens/UiCoreEntity.h"
#include "game/minigames/frame/visit/CommonGameActions.h"
#include "game/minigames/frame/widgets/SharedWidgetId.h"

namespace minigames::frame {

// The screens of an arcade game. The game adds its own widgets and says for each moment of play which are to be seen:
//
//     _screens->Add<LevelProgressWidget>("Progress", "minigames/Progress", _ctx.LevelProgress);
//     _screens->Route({.WidgetsIds = {HelpButton, QuitButton, "Progress"}});
//
// The button for the help and the one for leaving are there already, with all that follows from them.
class GameScreens final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<engine::Camera> Camera;
    Ref<CommonGameActions> Actions;
    // Whether there is something to lose, so that the player is asked before leaving. Without an answer they are.
    std::function<bool()> IsPlaying;
    // Ends a level that is won already, whose win would be lost otherwise. Tells whether it did.
    std::function<bool()> EndWonLevel;
    // Where the templates of the help's pages are, below `assets/templates`, and their names there. The second may
    // change at any time.
    std::string HelpFolder;
    Ref<ReadOnlyCollection<std::string>> HelpPages;
    // Lets the help open on its last page once. May be missing.
    Ref<Property<bool>> ShowLastHelpPage;
    UiCoreEntity::Features Features;
  };

  explicit GameScreens(Ctx ctx);

  // Makes a widget of its kind, with a copy of a template as its view. The rest is for its constructor.
  template <class Widget, class... Args>
  Ref<Widget> Add(const std::string& id, std::string_view templateKey, Args&&... args) {
    auto view = The<Assets>().Load<typename Widget::ViewType>(templateKey);
    auto content = AddTo(this, content::AsTemplateContent(view, &UiCanvas()->GetTransform()));
    auto widget = AddTo(this, New<Widget>(content->Get(), std::forward<Args>(args)...));
    _widgets->Add(id, widget);
    return widget;
  }

  void Route(RouteState state);
  void Undo() { _undo->Execute(); }
  bool Shows(std::string_view id) const;

  const Ref<Canvas>& UiCanvas() const { return _core->UiCanvas(); }
  const Ref<Canvas>& SkyCanvas() const { return _core->SkyCanvas(); }

 private:
  void AddSharedWidgets();
  void FollowActions();
  // Over the game, which stands still until it is closed.
  void Interrupt(const std::string& widget);
  void Resume(std::string_view interruption);
  void Quit();
  void Leave();

  Ctx _ctx;
  Ref<WidgetTable> _widgets = AddTo(this, New<WidgetTable>());
  Ref<Command<RouteState>> _route = AddTo(this, New<Command<RouteState>>());
  Ref<Command<>> _undo = AddTo(this, New<Command<>>());
  Ref<Command<>> _leave = AddTo(this, New<Command<>>());
  Ref<UiCoreEntity> _core;
};

}  // namespace minigames::frame
