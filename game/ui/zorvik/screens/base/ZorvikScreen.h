#pragma once

#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

namespace ui::zorvik {

class ZorvikSnapshot;
class ZorvikUnderlayImage;

// What else happens when a screen comes. One that comes over the town wants all of it: `PlayShowAnimation({}, ...)`.
struct ShowOptions {
  // Stays locked until the caller unlocks it.
  bool LockInput = true;
  bool FadeInBackplate = true;
  bool TakeSnapshot = true;
  bool LoadContent = true;
};

// What else happens when it goes. One that goes back to the town wants all of it.
struct HideOptions {
  bool LockInput = true;
  bool FadeOutBackplate = true;
  bool DisableSnapshot = true;
};

// How a menu comes and goes: its movement, the still picture behind it, the tint over that, the lock of the input, its
// sounds. What it shows is up to the `ZorvikScreenUI` beside it. The states of the menus call it:
//
//     void GamesShowState::OnEnter() {
//       State::OnEnter();
//       _screen->PlayShowAnimation({}, OnBehalfOf(this, [this] { _screen->SettleIn("games_idle"); }));
//     }
//
// A screen that is in the scene when that begins switches itself off.
class ZorvikScreen : public zorvik::UIElement {
 public:
  using Callback = std::function<void()>;

  // Which picture is taken for it, and what there is to be seen again when it goes.
  enum class SnapshotType {
    OverScene,           // it stands over the town
    OverUI,              // it stands over other screens, whose picture it keeps behind itself
    OverAllBackToScene,  // over both, and leads back to the town
    OverAllBackToUI,     // over both, and leads back to the other screens
  };
  BOOST_DESCRIBE_NESTED_ENUM(SnapshotType, OverScene, OverUI, OverAllBackToScene, OverAllBackToUI)

  // Whether it takes a picture at all.
  bool UseSnapshot = false;
  SnapshotType SnapshotPreset = SnapshotType::OverScene;
  // Whether its object is switched on when it comes, and off when it has gone.
  bool AutoEnableOnShow = false;
  bool AutoDisableOnHide = false;
  // What `OnClose` calls, once.
  Callback CloseCallback;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void Init() override;

  // Call back when the screen has arrived, or is gone.
  virtual void PlayShowAnimation(ShowOptions options = {}, Callback onComplete = {}) = 0;
  virtual void PlayHideAnimation(HideOptions options = {}, Callback onComplete = {}) = 0;

  void SetCloseCallback(Callback onClose) { CloseCallback = std::move(onClose); }
  virtual void OnClose();

  // What the states do once a screen has arrived: the input is back, closing leads where the menu says, and the machine
  // goes on to the state in which the screen is used.
  virtual void SettleIn(const std::string& idleStateId);

  // The one beside it, if it has no other; there may be none.
  const Ref<ZorvikScreenUI>& UI() const;
  template <class T>
  Ref<T> GetUI() const {
    return AsKind<T>(UI());
  }

  // Those of all menus; nothing where there are none.
  static Ref<ZorvikUnderlayImage> Underlay();
  static Ref<ZorvikSnapshot> Snapshot();

  // Keep all touches from the menus and from what is behind them. Not counted: one `UnlockInput` ends every lock.
  static void LockInput();
  static void UnlockInput();
  // By anybody: something is coming or going.
  static bool IsInputLocked();
  // The same for events that guide the player, independent of the other.
  static void KostylLockInput();
  static void KostylUnlockInput();

  // So many seconds of game time later, whatever happens meanwhile.
  static void DelayedAction(float delay, Callback action);

 protected:
  bool UsesDeferredShow() const { return _useDeferredShow; }

  // It comes now, so it won't switch itself off any more.
  void KeepEnabled() { _isWanted = true; }
  // Not before its object was active for the first time.
  bool IsReady() const { return _isReady; }

  // The steps of coming and going, in the order in which they are taken.
  void LoadContent(bool loadContent);
  void EnableSnapshot(bool takeSnapshot);
  void ShowUnderlay();
  void PlayShowEvent() { PlaySound(_showEvent); }
  void ShowLoadedContent();
  void HideUnderlay();
  void PlayHideEvent() { PlaySound(_hideEvent); }
  void DisableSnapshot();

 private:
  bool LeadsBackToUI() const {
    return SnapshotPreset == SnapshotType::OverUI || SnapshotPreset == SnapshotType::OverAllBackToUI;
  }
  Task<> DisableLater();
  void OnContentLoaded(int loadingId);
  void EnableUIAfterLoad();
  void PlaySound(const std::string& event);

  int _delayedDisableTicks = 3;
  mutable Ref<ZorvikScreenUI> _ui;
  bool _useDeferredShow = true;
  bool _useDelayedLoading = false;
  Ref<SceneObject> _loadPlaceholderObject;
  bool _playAudio = true;
  std::string _showEvent, _hideEvent;

  Ref<ILoadPlaceholder> _loadPlaceholder;
  bool _isReady = false, _isWanted = false;
  // The load that counts: that of the last show.
  int _dataLoadingId = 0;
  bool _hasLoaded = false;
  // Whether the content waits for the screen to arrive, and whether it is on its way into sight.
  bool _waitsForScreen = false;
  bool _isShowingContent = false;
  // Content that was there at once is not faded in.
  bool _showsContentAtOnce = true;
};

// The town's own menu, which is always there. It neither comes nor goes, and never calls back.
class ZorvikMainScreen final : public ZorvikScreen {
 public:
  void PlayShowAnimation(ShowOptions, Callback) override {}
  void PlayHideAnimation(HideOptions, Callback) override {}
};

}  // namespace ui::zorvik
