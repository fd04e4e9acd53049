#pragma once

#include "game/core/view/UiComponent.h"
#include "game/town/ui/widgets/RoutedSheet.h"

namespace content {
class KeyedAssetLoader;
}
namespace ui::quor {
class UiButton;
}

namespace town {

// What such a sheet shows: anything at all, and one button. The sheet is as high as this is.
class KeyedSheetView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  Ref<ui::quor::UiButton> Button;
};

// A sheet whose content the server chooses. That is loaded by its key before the sheet is shown, and let go afterwards.
class KeyedSheet final : public RoutedSheet {
 public:
  enum class Outcome {
    Button,
    // By a swipe, or a tap beside it.
    Closed,
    // There is no such content. The routing is complete, with nothing to see.
    Missing,
  };

  struct Ctx {
    std::string Name;
    Ref<Component> PopupTemplate;
    Ref<Transform> WidgetMountPoint;
    Ref<content::KeyedAssetLoader> AssetLoader;
    Ref<Command<SoundType>> PlaySound;
    // Has to route away from it. It is called once for each showing, or not at all when others route away first.
    std::function<void(Outcome)> Leave;
    // When it is off the screen, for whatever reason. May be missing.
    std::function<void()> Gone;
  };

  explicit KeyedSheet(Ctx ctx);

  // Loads what the next showing is of, so that the router needn't wait for that with the input locked. When it can't be
  // had, there is nothing to route to.
  Task<bool> Prepare(std::string key);

  void PlayShow(Callback onComplete) override { Show(std::move(onComplete)); }
  void PlayHide(Callback onComplete) override;
  void Disable() override;

 private:
  Task<> Show(Callback onComplete);
  void PutContent(const Ref<KeyedSheetView>& viewTemplate);
  void ReleaseContent();
  void Leave(Outcome outcome);

  Ctx _ctx;
  std::string _viewKey, _loadedKey;
  Ref<KeyedSheetView> _view;
  // Grows with each showing and hiding, so that late content is dropped.
  int _turn = 0;
  bool _isLeft = true;
};

}  // namespace town
