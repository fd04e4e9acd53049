#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Dictionary.h"
#include "engine/streams/SerialDisposable.h"
#include "engine/tasks/Task.h"
#include "game/legacy/config/features/FeaturesEntity.h"
#include "game/legacy/seasons/EventData.h"

namespace legacy {

// Keeps the list of the seasons that the backend announces, as long as their toggle is on.
class SeasonalEventsMonitor final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<ReadOnlyCommand<bool>> TovnikLoaded;
    // Asks for a fresh list.
    Ref<ReadOnlyCommand<>> UpdateDataCommand;
    FeatureEnabledFunc GetFeatureEnabled;
    Ref<ReadOnlyProperty<std::string>> UserId;
  };

  explicit SeasonalEventsMonitor(Ctx ctx);

  // Until there is an answer, all stays as it is known.
  void Update();

  // By their business ids. One that is announced as before stays, and is told as replaced by itself.
  Ref<ReadOnlyDictionary<std::string, Ref<EventData>>> SeasonalEvents() const { return _seasonalEvents; }
  // Whether the last list came and could be used; not while there is one on its way.
  Ref<ReadOnlyProperty<bool>> LastDataProcessResult() const { return _lastDataProcessResult; }

 private:
  void OnUserKnown(const std::string& userId);
  void OnTownLoaded(bool isLoaded);

  Task<> UpdateEvents();
  void SetEvents(const std::vector<data::Events>& events, double serverLead);
  void Remove(const std::string& seasonalBusinessId);

  const Ctx _ctx;
  const Ref<Dictionary<std::string, Ref<EventData>>> _seasonalEvents =
      AddTo(this, New<Dictionary<std::string, Ref<EventData>>>());
  const Ref<Property<bool>> _lastDataProcessResult = AddTo(this, New<Property<bool>>(false));
  Ref<ReadOnlyProperty<bool>> _isEnabled;
  bool _isTownLoaded = false;
  // Whose seasons these are.
  std::string _player;
  // Only the last one goes on.
  const Ref<SerialDisposable> _update = AddTo(this, New<SerialDisposable>());
};

}  // namespace legacy
