/*
 * Runs the pedometer without a real host. The entity sends its requests as JSON to Walker, which
 * replies through a command that the entity also holds as its native callback. A timer makes the
 * steps, and they travel back through that same command.
 */
#include "game/tools/widgets/PedometerPage.h"

#include "engine/scene/Register.h"
#include "engine/streams/Timers.h"
#include "game/legacy/pedometer/PedometerCanvasView.h"
#include "game/legacy/pedometer/PedometerEntity.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools::widgets {

COMPONENT(PedometerPage)

namespace {

// Steps count once tracking has been requested, and are reported while updates are enabled.
class Walker final : public BaseDisposable, public host::INativeBridge {
 public:
  explicit Walker(Ref<Command<host::INativeResponse>> answers) : _answers(std::move(answers)) {
    constexpr float SecondsPerStep = 0.5f;
    AddTo(this, Interval(SecondsPerStep).Subscribe([this] { Step(); }));
  }

 private:
  // Answers go out through _answers before Send returns; the callback isn't used.
  void Send(const std::string& message, const host::INativeResponse&, Callback) override {
    Json request = ParseJson(message);
    std::string type = request.at("type");
    if (type == "START_STEPS_TRACKING_REQUEST") {
      _isCounting = true;
      _answers->Execute(host::StartStepsTrackingResponse{host::ResultStartStepsTracking::success});
    } else if (type == "SYNC_STEPS_REQUEST") {
      using enum host::ResultSyncSteps;
      _answers->Execute(host::SyncStepsResponse{_isCounting ? success : fail});
    } else {
      // Any other type is taken as the switch for updates, and at() throws if it has no isEnabled.
      _isTelling = request.at("isEnabled");
    }
  }

  void Step() {
    if (!_isCounting) return;
    // Counts on while updates are off: if 10 was told last and six steps go by in silence, the
    // next update says 17.
    ++_steps;
    if (_isTelling) _answers->Execute(host::StepsUpdateResponse{_steps});
  }

  Ref<Command<host::INativeResponse>> _answers;
  int _steps = 0;
  bool _isCounting = false, _isTelling = false;
};

}  // namespace

void PedometerPage::Fields(engine::Fields& f) {
  f("Pedometer", Pedometer);
  f("Open", Open);
}

void PedometerPage::OnStart() {
  auto answers = New<Command<host::INativeResponse>>();
  // The walker is made with the command that the entity gets, or its answers would reach nobody.
  auto pedometer = AddTo(this, New<legacy::PedometerEntity>({
                                   .PedometerCanvasView = Pedometer,
                                   .MountPoint = &GetTransform(),
                                   .NativeCallback = answers,
                                   .NativeBridge = AddTo(this, New<Walker>(answers)),
                               }));
  AddTo(this, Open->Clicked().Subscribe([pedometer] { pedometer->Show(); }));
  pedometer->Show();
}

}  // namespace tools::widgets
