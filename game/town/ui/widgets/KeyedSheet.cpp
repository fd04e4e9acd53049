/*
 * Loads a sheet's content by key, puts it into the popup and slides the sheet in, then destroys
 * and unloads it when the sheet is disabled. `Prepare` sets the key and must come before the
 * router shows the sheet. Two guards keep late events out: `_turn` drops content that arrives
 * after a hide or a newer showing, and `_isLeft` lets one showing report one outcome at most.
 */
#include "game/town/ui/widgets/KeyedSheet.h"

#include "engine/canvas/RectTransform.h"
#include "engine/scene/Register.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/quor/popup/PopupEntity.h"
#include "game/ui/quor/popup/UiPopupView.h"

namespace town {

COMPONENT(KeyedSheetView)

void KeyedSheetView::Fields(engine::Fields& f) { f("Button", Button); }

// The base copies its parts out of `ctx` before `_ctx` moves it away, as bases are constructed
// ahead of members.
KeyedSheet::KeyedSheet(Ctx ctx)
    : RoutedSheet({
          .Template = ctx.PopupTemplate,
          .MountPoint = ctx.WidgetMountPoint,
          .Leave = [this] { Leave(Outcome::Closed); },
          .PlaySound = ctx.PlaySound,
      }),
      _ctx(std::move(ctx)) {
  ViewObject()->SetName(_ctx.Name);
}

Task<bool> KeyedSheet::Prepare(std::string key) {
  _viewKey = key;
  try {
    co_await content::LoadOrForget<KeyedSheetView>(_ctx.AssetLoader, key);
    co_return true;
  } catch (...) {
    if (!IsDisposed()) Log::Exception();
  }
  co_return false;
}

void KeyedSheet::PlayHide(Callback onComplete) {
  ++_turn;
  _isLeft = true;
  RoutedSheet::PlayHide(std::move(onComplete));
}

void KeyedSheet::Disable() {
  ReleaseContent();
  RoutedSheet::Disable();
  TryInvoke(_ctx.Gone);
}

Task<> KeyedSheet::Show(Callback onComplete) {
  int turn = ++_turn;
  _isLeft = false;
  ReleaseContent();
  // Kept apart from `_viewKey`, which a `Prepare` for the next showing may change while this key
  // still has to be unloaded.
  _loadedKey = _viewKey;
  Ref<KeyedSheetView> viewTemplate;
  try {
    viewTemplate = co_await _ctx.AssetLoader->LoadAssetAsync<KeyedSheetView>(_viewKey);
  } catch (...) {
    if (!IsDisposed()) Log::Exception();
  }
  // If the load began at turn 1 and a hide has made it 2, this showing ends here without calling
  // back.
  if (IsDisposed() || turn != _turn) co_return;

  if (viewTemplate) {
    PutContent(viewTemplate);
    RoutedSheet::PlayShow(std::move(onComplete));
  } else {
    // Completes the routing first, so that `Leave` routes away from a state that has been reached.
    TryInvoke(onComplete);
    Leave(Outcome::Missing);
  }
}

void KeyedSheet::PutContent(const Ref<KeyedSheetView>& viewTemplate) {
  _view = Instantiate(viewTemplate, Popup().View()->ContentRect.Get());
  FitTo(_view->GetRect());
  if (!_view->Button) return;
  AddTo(_view, _view->Button->Clicked().Subscribe(OnBehalfOf(this, [this] { Leave(Outcome::Button); })));
}

void KeyedSheet::ReleaseContent() {
  if (auto view = std::exchange(_view, nullptr)) view->Owner().Destroy();
  if (!_loadedKey.empty()) _ctx.AssetLoader->UnloadAsset(std::exchange(_loadedKey, ""));
}

void KeyedSheet::Leave(Outcome outcome) {
  // The flag is set before the call, so a `PlayHide` or a second tap that comes of it can't report
  // again.
  if (!std::exchange(_isLeft, true)) TryInvoke(_ctx.Leave, outcome);
}

}  // namespace town
