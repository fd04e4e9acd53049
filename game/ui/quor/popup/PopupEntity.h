#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/ui/quor/common/IInteractable.h"

namespace engine {
class Tween;
}

namespace ui::quor {

class SnapLogic;
class UiPopupView;
struct TweenEase;

// A sheet that slides up from the bottom of the screen. The player closes it by swiping or dragging it down or by
// tapping beside it; code opens and closes it.
//
//     _popup = AddTo(this, New<PopupEntity>(view));
//     AddTo(this, _popup->Closed().Subscribe([this](auto reason) {
//       if (reason != PopupEntity::CloseReason::MethodCall) TryInvoke(_ctx.Leave);
//     }));
//     _popup->PlayShow();
//
// It starts closed.
class PopupEntity final : public BaseDisposable, public IInteractable {
 public:
  enum class CloseReason : uint8_t { Swipe, Snap, Button, MethodCall };
  BOOST_DESCRIBE_NESTED_ENUM(CloseReason, Swipe, Snap, Button, MethodCall)
  enum class SnappedDirection : uint8_t { Left, Right };
  BOOST_DESCRIBE_NESTED_ENUM(SnappedDirection, Left, Right)
  using Callback = std::function<void()>;

  explicit PopupEntity(Ref<UiPopupView> view);

  const Ref<UiPopupView>& View() const { return _view; }
  // How far the sheet is open, from 0 to 1.
  Ref<ReadOnlyProperty<float>> NormalizedPosition() const { return _verticalPosition; }
  // Tells why, when the sheet begins to close or is closed at once.
  Observable<CloseReason> Closed() const { return _closed; }
  // Tells when the player swipes the sheet sideways. It stays open.
  Observable<SnappedDirection> Snapped() const { return _snapped; }

  // Whether the sheet's object is active.
  bool IsEnabled() const;
  void SetEnabled(bool enabled);
  // Whether it can be touched.
  bool Interactable() const override;
  void SetInteractable(bool interactable) override;

  // At once. Whoever still waited for the sheet to arrive isn't called.
  void Show();
  void Hide();
  // These call back when the sheet has arrived, or when something else has taken it elsewhere.
  void PlayShow(Callback completed = {});
  void PlayHide(Callback completed = {}) { PlayHide(CloseReason::MethodCall, std::move(completed)); }
  void PlayHide(CloseReason reason, Callback completed = {});
  // Takes the sheet where it is going. Without callbacks, those who wait are called the next time that it gets there.
  void CompleteAnimation(bool withCallbacks);

 protected:
  void OnDispose() override;

 private:
  // The sheet on its way up or down, and who waits for the end of it.
  struct Movement {
    Ref<Tween> Running;
    std::vector<Callback> Completed;

    void CallBack();
    // These leave the sheet where it is, and call those who wait, or forget them.
    void Interrupt();
    void Drop();
  };

  // Answers whether a finger may have the sheet. It can't hold back one that leaves.
  bool TakeHold();
  void FollowScreen();
  void Start(Movement& movement, int key, float duration, const TweenEase& ease);
  void PutTo(int key);

  Ref<UiPopupView> _view;
  Ref<Property<float>> _verticalPosition;
  Ref<Command<CloseReason>> _closed;
  Ref<Command<SnappedDirection>> _snapped;
  Ref<SnapLogic> _snap;
  Movement _show, _hide;
};

}  // namespace ui::quor
