#pragma once

#include "engine/data/Fields.h"
#include "engine/streams/Property.h"

namespace legacy {

// How far a player is on the way to a target. The backend only knows which targets are reached.
struct TargetProgress {
  void Fields(engine::Fields& f);

  int Target = -1;
  int Progress = -1;
  int Level = -1;
};

// Keeps it on the device, for each season and player.
class EventTargetPref {
 public:
  EventTargetPref(std::string_view eventId, Ref<ReadOnlyProperty<std::string>> userId);

  std::optional<TargetProgress> Load() const;
  void Save(const TargetProgress& progress) const;

 private:
  // By the players' ids.
  std::map<std::string, TargetProgress> Read() const;

  const std::string _key;
  const Ref<ReadOnlyProperty<std::string>> _userId;
};

}  // namespace legacy
