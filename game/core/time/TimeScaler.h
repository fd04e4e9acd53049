#pragma once

#include "engine/base/Runtime.h"
#include "engine/streams/Subject.h"

namespace core {

// The pace of the first generation's scenes: its menus pause what moves behind them without stopping the game's own
// time. Calls of `Pause` don't add up, one `Play` ends them all.
class TimeScaler final : public Module {
 public:
  enum class TimeStatus { Playing, Paused };
  BOOST_DESCRIBE_NESTED_ENUM(TimeStatus, Playing, Paused)

  TimeStatus Status() const { return _status; }
  // Tells of every call, also when nothing changed by it.
  Observable<> StatusChanged() const { return _statusChanged; }

  float TimeScale() const { return _status == TimeStatus::Playing ? _scale : 0; }
  // Of the current frame.
  float DeltaTime() const;

  void Play() { Change(TimeStatus::Playing); }
  void Pause() { Change(TimeStatus::Paused); }

  void SetScale(float scale) { _scale = scale; }
  // Whether the game's own time follows.
  bool ModifyEngineTimeScale() const { return _modifiesEngineTimeScale; }
  void SetModifyEngineTimeScale(bool modifies) { _modifiesEngineTimeScale = modifies; }

 private:
  void Change(TimeStatus status);

  TimeStatus _status = TimeStatus::Playing;
  float _scale = 1;
  bool _modifiesEngineTimeScale = false;
  Subject<> _statusChanged;
};

}  // namespace core
