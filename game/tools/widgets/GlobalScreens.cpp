/*
 * Puts the global screens of the older town behind buttons. The error screens are initialized
 * before they get their callbacks, and each of them hides itself again. The clouds are shown once
 * at the start, and then at each click.
 */
#include "game/tools/widgets/GlobalScreens.h"

#include "game/legacy/global/GlobalUI.h"
#include "game/legacy/global/WelcomeScreen.h"
#include "game/legacy/global/errors/ErrorUI.h"
#include "game/legacy/global/loading/LoadingUI.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools::widgets {

COMPONENT(GlobalScreens)

using legacy::ErrorScreenType;
using legacy::GlobalUI;

void GlobalScreens::Fields(engine::Fields& f) {
  f("Clouds", Clouds);
  f("Welcome", Welcome);
  f("Errors", Errors);
}

void GlobalScreens::OnStart() {
  // These commands are made just for this call, and nothing on this page listens to them.
  GlobalUI::Error()->Initialize({
      .Reload = New<Command<>>(),
      .UseNative = New<Property<bool>>(false),
      .NativeCallback = New<Command<host::INativeResponse>>(),
  });
  AddTo(this, Clouds->Clicked().Subscribe([this] { ShowClouds(); }));
  AddTo(this, Welcome->Clicked().Subscribe([] {
    auto welcome = GlobalUI::WelcomeScreen();
    welcome->SetEnterAction([welcome] { welcome->Disable(); });
    welcome->Enable();
  }));
  for (size_t i = 0; i < Errors.size(); ++i) {
    // A button's place in the list is its error type, so button 0 opens the type of value 0. The
    // list mustn't be longer than there are types.
    auto type = ErrorScreenType(i);
    GlobalUI::Error()->SetButtonCallback(type, [type] { GlobalUI::Error()->HideScreen(type); });
    AddTo(this, Errors[i]->Clicked().Subscribe([type] { GlobalUI::Error()->ShowScreen(type); }));
  }
  ShowClouds();
}

Task<> GlobalScreens::ShowClouds() {
  auto loading = GlobalUI::Loading();
  co_await loading->Show();
  co_await Delay(3);
  // The page may have ended during the three seconds, so the clouds are hidden only if it still
  // lasts.
  if (!HasEnded()) co_await loading->Hide();
}

}  // namespace tools::widgets
